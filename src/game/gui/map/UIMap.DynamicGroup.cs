using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>Everything that stands or moves on the ground.</summary>
    public sealed partial class DynamicGroup(Node root) : AbsMapGroup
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

        public OrderedDictionary<EDynamicType, AbsDynamicUnitGroup> GroupDict { get; } =
            MapInfoAttribute.MakeAll<EDynamicType, AbsDynamicUnitGroup>(root);

        public Building_DynamicGroup? Buildings => GroupDict.GetValueOrDefault(EDynamicType.Building) as Building_DynamicGroup;

        public override void TriggerAtPos(RayHit hit) => Buildings?.TriggerAtPos(hit);

        public override void Update(float cameraX, float mapX, float halfViewWidth)
        {
            foreach (var (_, group) in GroupDict)
            {
                foreach (var item in group.AllUnits)
                {
                    item.UpdateItem(cameraX, mapX, halfViewWidth);
                    item.Reorder();
                }
            }
        }

        public override void Dispose() => GroupDict.ContainerClear();
    }

    /// <summary>Pieces of one kind: one for each child of their node.</summary>
    public abstract class AbsDynamicUnitGroup(Node root, Func<Node, DynamicItem> make) : IDisposable
    {
        public List<DynamicItem> AllUnits { get; } = [.. root.Children.Select(make)];

        public virtual void Dispose() => AllUnits.ContainerClear();
    }

    public sealed partial class DynamicGroup
    {
        /// <summary>Gardens, trees, stands: what makes a street.</summary>
        public sealed class Custom_DynamicGroup(Node root) : AbsDynamicUnitGroup(root, piece => new CustomItem(piece))
        {
            public sealed class CustomItem(Node root) : DynamicItem(root);
        }
    }
}
