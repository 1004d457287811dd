/*
 * Builds the pieces on the ground, sorted into groups by kind, and passes taps on to the
 * buildings. MakeAll creates a group for each enum member whose node exists, and each group's
 * constructor fills its list from the children of that node. Disposal goes down the same way, from
 * the layer to its groups and on to their pieces.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>Everything that stands or moves on the ground.</summary>
    public sealed partial class DynamicGroup(EMapGroupType type, Node root) : AbsMapGroup(type, root)
    {
        public enum EDynamicType
        {
            [MapInfo(typeof(Building_DynamicGroup), "building")]
            Building = 0,

            [MapInfo(typeof(Custom_DynamicGroup), "custom")]
            Custom = 1,

            [MapInfo(typeof(DayNight_DynamicGroup), "daynight")]
            DayNight = 2,

            [MapInfo(typeof(NavRole_DynamicGroup), "navrole")]
            NavRole = 3,

            [MapInfo(typeof(NavVehicle_DynamicGroup), "navvehicle")]
            NavVehicle = 4,
        }

        /// <summary>
        /// Initializers run before the base constructor, so Root is not set yet and the
        /// constructor's parameter is used instead. A new enum member needs a MapInfo attribute,
        /// and its class a constructor taking the type and the node.
        /// </summary>
        public OrderedDictionary<EDynamicType, AbsDynamicUnitGroup> GroupDict { get; } =
            MapInfoAttribute.MakeAll<EDynamicType, AbsDynamicUnitGroup>(root);

        /// <summary>
        /// Null when the town has no "building" node; taps on this layer then do nothing.
        /// </summary>
        public Building_DynamicGroup? Buildings => GroupDict.GetValueOrDefault(EDynamicType.Building) as Building_DynamicGroup;

        public override void TriggerAtPos(RayHit hit) => Buildings?.TriggerAtPos(hit);

        public override void Dispose() => GroupDict.ContainerClear();
    }

    /// <summary>Pieces of one kind: one for each child of their node.</summary>
    public abstract class AbsDynamicUnitGroup : IDisposable
    {
        protected AbsDynamicUnitGroup(DynamicGroup.EDynamicType type, Node root)
        {
            (DynamicType, Root) = (type, root);
            // Must follow the assignment above, as the overrides read Root. Constructor bodies of
            // derived classes haven't run yet, so an override can't rely on what they set.
            InitUnits();
        }

        public DynamicGroup.EDynamicType DynamicType { get; }

        public Node Root { get; }

        public List<DynamicItem> AllUnits { get; } = [];

        public virtual void Dispose() => AllUnits.ContainerClear();

        /// <summary>Fills <see cref="AllUnits"/>. Called by the constructor.</summary>
        protected abstract void InitUnits();
    }

    public sealed partial class DynamicGroup
    {
        /// <summary>Gardens, trees, stands: what makes a street.</summary>
        public sealed class Custom_DynamicGroup(EDynamicType type, Node root) : AbsDynamicUnitGroup(type, root)
        {
            protected override void InitUnits() => AllUnits.AddRange(Root.Children.Select(piece => new CustomItem(piece)));

            public sealed class CustomItem(Node root) : DynamicItem(root);
        }
    }
}
