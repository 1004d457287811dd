using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UIMap
{
    /// <summary>
    /// Base of the town's pieces. Each exists once, and jumps by whole town widths to stay near the view, so the town has no end.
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
            AllMapUnits.Add(this);
        }

        /// <summary>Every piece that is not disposed.</summary>
        internal static List<MapItem> AllMapUnits { get; } = [];

        public Node Root { get; }

        /// <summary>The piece's centre in copy 0, in the parent's space.</summary>
        protected virtual Vector2 ItemCenter { get; set; }

        /// <summary>In world units, with the margin.</summary>
        protected Vector2 ItemSize { get; set; }

        /// <summary>Moves the piece into the copy of the town that the camera sees.</summary>
        /// <param name="halfratio">Half the view's width and height, in world units.</param>
        public virtual void UpdateItem(Camera camera, Node mapRoot, Vector2 halfratio)
        {
            var cameraX = camera.Node.Position.X;
            var copy = (int)((cameraX - mapRoot.Position.X) / SCENE_WIDTH);
            if (cameraX - halfratio.X < MiddleIn(copy - 1) + ItemSize.X / 2) copy--;
            else if (cameraX + halfratio.X > MiddleIn(copy + 1) - ItemSize.X / 2) copy++;
            if (copy == realCircle) return;
            realCircle = copy;
            Root.LocalPosition = OriRootLocalPos with { X = OriRootLocalPos.X + copy * WidthInPixels };
        }

        /// <summary>Gives the piece's parts the draw orders after <paramref name="order"/>, in tree order, and returns the last.</summary>
        public int ReorderUnit(int order) => ReorderParts(Root, order);

        public virtual void Dispose() => AllMapUnits.Remove(this);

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

        /// <summary>An armature counts as one part, together with its node's own picture and all below it.</summary>
        static int ReorderParts(Node node, int order)
        {
            if (node.DB() is { } armature) return armature.Order = order + 1;
            if (node.Get<Renderer>() is { } renderer and not SortingGroup) renderer.Order = ++order;
            foreach (var child in node.Children) order = ReorderParts(child, order);
            return order;
        }

        /// <summary>The world x of the piece's centre in a copy of the town.</summary>
        float MiddleIn(int copy) => Root.Parent!.PointToWorld(new Vector2(ItemCenter.X + copy * WidthInPixels, 0)).X;
    }

    /// <summary>A piece that stands on the ground. Pieces that stand lower on the screen are drawn in front.</summary>
    public abstract class DynamicItem : MapItem
    {
        readonly SortingGroup SgRoot;
        readonly Node SortNode;

        protected DynamicItem(Node root) : base(root)
        {
            ReorderUnit(0);
            SgRoot = root.GetOrAdd<SortingGroup>();
            SortNode = root.Find("sort") ?? root;
            AllDynamics.Add(this);
        }

        /// <summary>Every piece on the ground that is not disposed.</summary>
        internal static List<DynamicItem> AllDynamics { get; } = [];

        /// <summary>The sort key: a greater one is drawn in front.</summary>
        public virtual float GetOrderCond() => -SortNode.Position.Y;

        /// <summary>Gives the whole piece the draw order after <paramref name="cond"/>, and returns that order.</summary>
        public virtual int Reorder(int cond) => SgRoot.Order = cond + 1;

        public override void Dispose()
        {
            base.Dispose();
            AllDynamics.Remove(this);
        }
    }
}
