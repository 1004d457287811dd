using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public sealed partial class DynamicGroup
    {
        /// <summary>Things with another look by night. The number in front of a name says how they change.</summary>
        public sealed class DayNight_DynamicGroup(Node root) : AbsDynamicUnitGroup(root, Make)
        {
            enum EDayNightType
            {
                [MapInfo(typeof(SpDayNightItem))]
                SpriteChange = 1,

                [MapInfo(typeof(DBDayNightItem))]
                DBAnimChange = 2,
            }

            static AbsDNItem Make(Node piece)
            {
                var kind = Enum.Parse<EDayNightType>(piece.Name.Split('_')[0]);
                return (AbsDNItem)Activator.CreateInstance(kind.GetSpecificAttrFromEnum<MapInfoAttribute>()!.GroupType, piece)!;
            }

            public abstract class AbsDNItem(Node root) : DynamicItem(root);

            /// <summary>One of two pictures is shown.</summary>
            public sealed class SpDayNightItem(Node root) : AbsDNItem(root)
            {
                public Node? day { get; } = root.Find("day");
                public Node? night { get; } = root.Find("night");
            }

            /// <summary>It moves differently.</summary>
            public sealed class DBDayNightItem(Node root) : AbsDNItem(root)
            {
                public Armature? dbTarget { get; } = root.Find("DBdaynight")?.Get<Armature>();
            }
        }
    }
}
