using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>Pieces with another look by night. The number in front of a node's name selects the item class.</summary>
        public sealed class DayNight_DynamicGroup(EDynamicType type, Node root) : AbsDynamicUnitGroup(type, root)
        {
            public enum EDayNightType
            {
                [MapInfo(typeof(SpDayNightItem))]
                SpriteChange = 1,

                [MapInfo(typeof(DBDayNightItem))]
                DBAnimChange = 2,
            }

            protected override void InitUnits() => AllUnits.AddRange(Root.Children.Select(Make));

            static AbsDNItem Make(Node piece)
            {
                var kind = Enum.Parse<EDayNightType>(piece.Name.Split('_')[0]);
                return (AbsDNItem)Activator.CreateInstance(kind.GetSpecificAttrFromEnum<MapInfoAttribute>()!.groupType, piece)!;
            }

            public abstract class AbsDNItem(Node root) : DynamicItem(root);

            /// <summary>Has a picture for the day and one for the night.</summary>
            public sealed class SpDayNightItem(Node root) : AbsDNItem(root)
            {
                public Node? day { get; } = root.Find("day");
                public Node? night { get; } = root.Find("night");
            }

            /// <summary>Has an animation for the day and one for the night.</summary>
            public sealed class DBDayNightItem(Node root) : AbsDNItem(root)
            {
                const string TAR_DB_NODE_NAME = "DBdaynight";

                public Armature? dbTarget { get; } = root.Find(TAR_DB_NODE_NAME)?.Get<Armature>();
            }
        }
    }
}
