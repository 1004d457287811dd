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
        /// <summary>Handles a tap, if the hit belongs to a piece of this group.</summary>
        public abstract void TriggerAtPos(RayHit hit);

        /// <summary>Wraps and orders the group's pieces. Called once a tick, after the town has scrolled.</summary>
        public abstract void Update(float cameraX, float mapX, float halfViewWidth);

        public virtual void Dispose() { }
    }

    /// <summary>Sky, hills and street, from the farthest to the nearest, each season its own.</summary>
    public sealed class BgMapGroup : AbsMapGroup
    {
        readonly List<BgItem> AllBgs = [];

        public BgMapGroup(Node root)
        {
            foreach (var strip in root.Children)
            {
                strip.Active = IsOfSeason(strip);
                if (strip.Active) AllBgs.Add(new BgItem(strip));
            }
        }

        public override void TriggerAtPos(RayHit hit) { }

        public override void Update(float cameraX, float mapX, float halfViewWidth)
        {
            foreach (var strip in AllBgs) strip.UpdateItem(cameraX, mapX, halfViewWidth);
        }

        public sealed class BgItem(Node root) : MapItem(root);
    }
}
