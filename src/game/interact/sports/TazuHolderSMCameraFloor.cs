using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A floor with film cameras: the children of "cams", which a finger pushes about within their fence. They stand among the things on
/// the floor, and are back in their old places at the next visit.
/// </summary>
[Needs("cams")]
[Reads("fence", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class TazuHolderSMCameraFloor(ITazuUnit inner, int behaviourId) : TazuHolderDropperCatcherBase(inner, behaviourId)
{
    CamItem[] AllCams = [];
    CamItem? CurCam;

    protected override void InitHolderNodes() => AllCams = [.. Find("cams").Children.Select(cam => new CamItem(cam))];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.REGISTER_CONTRAINT_AREA, FenceIn);
        foreach (var cam in AllCams)
        {
            FollowFinger(
                down: _ => TouchStartHandle(cam),
                drag: finger => cam.RedirectPos(finger.WorldPos),
                up: _ => TouchUpHandle(cam),
                on: cam.Collider.Node);
        }
    }

    void FenceIn(CommonPolygonArea_CB fence)
    {
        if (fence.TazuUnitCfg.id != Row.relatedIntVal) return;
        foreach (var cam in AllCams) cam.ConstraintArea = fence.area;
    }

    /// <summary>Touches pass through the floor itself to the things on it.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        AllCams.Any(cam => cam.Collider == hit.value.Shape);

    void TouchStartHandle(CamItem cam)
    {
        const int AboveAll = 20;
        CurCam = cam;
        cam.SetActiveState(true);
        cam.ReOrder(UnitInScene!.RenderOrder.OrderMax + AboveAll, ifSaveOrder: true);
    }

    void TouchUpHandle(CamItem cam)
    {
        cam.SetActiveState(false);
        if (CurCam == cam) CurCam = null;    // a second finger may have taken the other camera
        ReorderScene();
    }

    // Draw order

    protected override bool ReorderTraverseFilterCondition(Node child) =>
        child == Find("cams") || base.ReorderTraverseFilterCondition(child);

    protected override int ReOrderHoldedUnits(int baseOrder)
    {
        var units = HeldUnits.Select(unit => (Sorter: (ITazuSorter)unit, Height: SortHeightOf(unit)));
        var cams = AllCams.Where(cam => cam != CurCam).Select(cam => (Sorter: (ITazuSorter)cam, Height: cam.OrderCondition()));
        foreach (var (sorter, _) in units.Concat(cams).OrderByDescending(each => each.Height))
        {
            sorter.ReOrder(baseOrder, ifSaveOrder: true);
            baseOrder = sorter.RenderOrder.OrderMax;
        }
        return baseOrder;
    }

    /// <summary>A film camera. Its 0,0 is where a finger holds it, and "sortpoint" its wheels.</summary>
    public sealed class CamItem(Node root) : ITazuSorter
    {
        const string IDLE_ANIM_NAME = "idle", FLASH_ANIM_NAME = "flash";

        /// <summary>A finger this near to the fence counts as inside.</summary>
        const float Tolerance = 0.02f;

        readonly Animator animator = root.GetBelow<Animator>(inactiveToo: true)!;
        readonly Node sortpoint = root.Find("sortpoint")!, bounds = root.Find("bounds")!;
        Vector2 prePos = root.Position.AsVector2();

        public TouchShape Collider { get; } = root.Find("collider")!.Get<TouchShape>()!;

        /// <summary>Null until the scene is ready; so long the camera stays where it is.</summary>
        public PolygonShape? ConstraintArea { get; set; }

        public TazuRenderOrder RenderOrder { get; set; }

        public void SetActiveState(bool isFilming) => animator.SetTrigger(isFilming ? FLASH_ANIM_NAME : IDLE_ANIM_NAME);

        /// <summary>
        /// Follows the finger inside the fence. Outside, the camera slides along where the way from the fence's middle to the finger
        /// crosses it.
        /// </summary>
        public void RedirectPos(Vector2 finger)
        {
            if (ConstraintArea is not { Paths: [var path, ..] }) return;
            var outline = Array.ConvertAll(path, corner => ConstraintArea.Node.PointToWorld(corner + ConstraintArea.Offset));
            var target = prePos;
            if (TazuInteractUtils.CheckPointFitInPolygon(finger, outline, Tolerance)) target = prePos = finger;
            else if (TazuInteractUtils.FindPoint2PolygonCenterInterPoint(ConstraintArea.Bounds.Center, outline, finger, out var crossing))
                target = crossing - bounds.LocalPosition.AsVector2();
            root.LocalPosition = new Vector3(root.Parent!.PointToLocal(target), 0);
        }

        public float OrderCondition() => sortpoint.Position.Y;

        public void ReOrder(int baseOrder, bool ifSaveOrder)
        {
            var order = baseOrder + 1;
            foreach (var renderer in root.GetAllBelow<Renderer>(inactiveToo: true)) renderer.Order = ++order;
            if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
        }
    }
}
