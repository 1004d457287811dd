using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// An ice cream machine: a drag on its stack of cones pulls a new one out. Each touch shape below "cream" is a spout, named
/// like the picture of the ice cream that it gives.
/// </summary>
[Needs(StackNode, "cream")]
[Needs<TouchShape>(StackNode)]
public class IcecreamMacineCinema_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Unit] public const int CONE_UNIT_ID = 13005;

    protected const string StackNode = "cone";

    List<TouchShape> creams = [];

    /// <summary>The machines of both kinds.</summary>
    public static List<IcecreamMacineCinema_CB> AllCraemMachines => Living<IcecreamMacineCinema_CB>.All;

    public override void InitBehaviour()
    {
        AtEnd(Living<IcecreamMacineCinema_CB>.Add(this));
        InitView();
        FollowFinger(start: OnBeginDragHandle);
    }

    protected virtual void InitView() => creams = Find("cream").GetAllBelow<TouchShape>();

    protected virtual int GetGenUnitId() => CONE_UNIT_ID;

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape?.Node == Find(StackNode);

    public bool IfCoverOnCreamHole(TouchShape tarCollider, [NotNullWhen(true)] out string? creamName)
    {
        creamName = creams.Contains(tarCollider) ? tarCollider.Node.Name : null;
        return creamName != null;
    }

    void OnBeginDragHandle(TazuGesture gesture)
    {
        var finger = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos) with { Z = View.Position.Z };
        Stars(finger);
        if (TazuInteractUtils.Instance.GenerateSceneUnit(GetGenUnitId(), UnitInScene) is not { } cone) return;
        cone.UnitView.TrsTazu.Position = finger;
        HandDragTo(cone, gesture);
    }
}
