using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>
    /// A piece of the town. There is only one of each: where the child looks past the end of the town, the pieces of
    /// its beginning have already gone round to meet them.
    /// </summary>
    public abstract class MapItem : IDisposable
    {
        /// <summary>Once round the town, in units.</summary>
        const float SCENE_WIDTH = 135.84f;

        /// <summary>The town hangs on a canvas, where a hundred pixels are a unit.</summary>
        const float SCENE_UI_SCALE_FACTOR = 100;

        /// <summary>Pieces come a little before they are seen.</summary>
        const float SIZE_FACTOR = 1.01f;

        readonly Vector3 OriRootLocalPos;
        int realCircle;

        protected MapItem(Node root)
        {
            Root = root;
            OriRootLocalPos = root.LocalPosition;
            if (Measure() is not { } place) return;
            ItemCenterX = root.Parent!.PointToLocal(place.Center).X;
            ItemWidth = place.Size.X * SIZE_FACTOR;
        }

        public Node Root { get; }

        /// <summary>Its middle on the first round, at the parent.</summary>
        protected virtual float ItemCenterX { get; }

        /// <summary>In units.</summary>
        protected virtual float ItemWidth { get; }

        /// <summary>What it covers in the world; null when nothing of it is seen.</summary>
        protected virtual Box? Measure() => Around(Root);

        protected static Box? Around(Node node)
        {
            var shown = node.GetAllBelow<Sprite>(inactiveToo: true).ConvertAll(sprite => sprite.Bounds);
            return shown.Count == 0 ? null : shown.Aggregate((all, box) => all.Union(box));
        }

        public void UpdateItem(float cameraX, float mapX, float halfViewWidth)
        {
            var round = (int)((cameraX - mapX) / SCENE_WIDTH);
            if (cameraX - halfViewWidth < MiddleIn(round - 1) + ItemWidth / 2) round--;
            else if (cameraX + halfViewWidth > MiddleIn(round + 1) - ItemWidth / 2) round++;
            if (round == realCircle) return;
            realCircle = round;
            Root.LocalPosition = OriRootLocalPos with { X = OriRootLocalPos.X + round * SCENE_WIDTH * SCENE_UI_SCALE_FACTOR };
        }

        /// <summary>Where in the world its middle would be on another round.</summary>
        float MiddleIn(int round) =>
            Root.Parent!.PointToWorld(new Vector2(ItemCenterX + round * SCENE_WIDTH * SCENE_UI_SCALE_FACTOR, 0)).X;

        public virtual void Dispose() { }
    }

    /// <summary>A piece that stands on the ground: what stands lower on the screen is nearer and hides what is behind it.</summary>
    public abstract class DynamicItem : MapItem
    {
        readonly SortingGroup SgRoot;
        readonly Node SortNode;

        protected DynamicItem(Node root) : base(root)
        {
            SgRoot = root.GetOrAdd<SortingGroup>();
            SortNode = root.Find("sort") ?? root;
        }

        /// <summary>The greater, the nearer.</summary>
        protected virtual float GetOrderCond() => -SortNode.Position.Y;

        public void Reorder() => SgRoot.Order = (int)(GetOrderCond() * 100) + 1;
    }
}
