using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    public enum EMapGroupType
    {
        [MapInfo(typeof(BgMapGroup), "bg")]
        BG = 0,

        [MapInfo(typeof(DynamicGroup), "dynamic")]
        Dynamic = 1,
    }

    /// <summary>One of the two layers of the town.</summary>
    public abstract class AbsMapGroup : IDisposable
    {
        protected AbsMapGroup(EMapGroupType type, Node root)
        {
            (GroupType, Root) = (type, root);
            OnContructor();
        }

        public EMapGroupType GroupType { get; }

        public Node Root { get; }

        /// <summary>Handles a tap, if the hit belongs to a piece of this group.</summary>
        public abstract void TriggerAtPos(RayHit hit);

        public virtual void Dispose() { }

        /// <summary>Builds the group's pieces. Called by the constructor.</summary>
        protected virtual void OnContructor() { }
    }

    /// <summary>Sky, hills and street, from the farthest to the nearest, each season its own.</summary>
    public sealed class BgMapGroup(EMapGroupType type, Node root) : AbsMapGroup(type, root)
    {
        readonly List<BgItem> AllBgs = [];

        public override void TriggerAtPos(RayHit hit) { }

        public override void Dispose() => AllBgs.ContainerClear();

        protected override void OnContructor()
        {
            var order = 0;
            foreach (var node in Root.Children)
            {
                node.Active = IsOfSeason(node);
                if (!node.Active) continue;
                var strip = new BgItem(node);
                AllBgs.Add(strip);
                order = strip.ReorderUnit(order);
            }
        }

        public sealed class BgItem(Node root) : MapItem(root);
    }
}
