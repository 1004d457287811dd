using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>
    /// Base of the town's pieces. Each exists once, and jumps by whole town widths to stay near the view, so the town has no end.
    /// The parts of a piece are drawn in the order of its tree.
    /// </summary>
    public abstract class MapItem : IDisposable
    {
        /// <summary>The margin on a piece's size, so that the piece is in place before it is seen.</summary>
        protected const float SIZE_FACTOR = 1.01f;

        /// <summary>The width of the town, in world units.</summary>
        const float SCENE_WIDTH = 135.84f;

        /// <summary>Canvas pixels per world unit.</summary>
        const float SCENE_UI_SCALE_FACTOR = 100;

        const float WidthInPixels = SCENE_WIDTH * SCENE_UI_SCALE_FACTOR;

        readonly Vector3 OriRootLocalPos;

        /// <summary>The copy of the town in which the piece stands now.</summary>
        int realCircle;

        protected MapItem(Node root)
        {
            Root = root;
            OriRootLocalPos = root.LocalPosition;
            InitCenterRoot();
        }

        public Node Root { get; }

        /// <summary>The piece's centre in copy 0, in the parent's space.</summary>
        protected virtual Vector2 ItemCenter { get; set; }

        /// <summary>In world units, with the margin.</summary>
        protected Vector2 ItemSize { get; set; }

        /// <summary>Moves the piece into the copy of the town that the camera sees.</summary>
        public virtual void UpdateItem(float cameraX, float mapX, float halfViewWidth)
        {
            var copy = (int)((cameraX - mapX) / SCENE_WIDTH);
            if (cameraX - halfViewWidth < MiddleIn(copy - 1) + ItemSize.X / 2) copy--;
            else if (cameraX + halfViewWidth > MiddleIn(copy + 1) - ItemSize.X / 2) copy++;
            if (copy == realCircle) return;
            realCircle = copy;
            Root.LocalPosition = OriRootLocalPos with { X = OriRootLocalPos.X + copy * WidthInPixels };
        }

        public virtual void Dispose() { }

        /// <summary>Measures the piece: by default the box around all its sprites. Called by the constructor.</summary>
        protected virtual void InitCenterRoot()
        {
            var boxes = Root.GetAllBelow<Sprite>(inactiveToo: true).Select(sprite => sprite.Bounds);
            var point = Box.Around(Root.Position.AsVector2(), Vector2.Zero);
            SetBounds(boxes.DefaultIfEmpty(point).Aggregate((all, box) => all.Union(box)));
        }

        protected void SetBounds(Box inWorld)
        {
            ItemCenter = Root.Parent!.PointToLocal(inWorld.Center);
            ItemSize = inWorld.Size * SIZE_FACTOR;
        }

        /// <summary>The world x of the piece's centre in a copy of the town.</summary>
        float MiddleIn(int copy) => Root.Parent!.PointToWorld(new Vector2(ItemCenter.X + copy * WidthInPixels, 0)).X;
    }

    /// <summary>A piece that stands on the ground. Pieces that stand lower on the screen are drawn in front.</summary>
    public abstract class DynamicItem : MapItem
    {
        const float OrdersPerUnit = 100;

        readonly SortingGroup SgRoot;
        readonly Node SortNode;

        protected DynamicItem(Node root) : base(root)
        {
            SgRoot = root.GetOrAdd<SortingGroup>();
            SortNode = root.Find("sort") ?? root;
        }

        /// <summary>The sort key: a greater one is drawn in front.</summary>
        protected virtual float GetOrderCond() => -SortNode.Position.Y;

        public void Reorder() => SgRoot.Order = (int)(GetOrderCond() * OrdersPerUnit) + 1;
    }
}
