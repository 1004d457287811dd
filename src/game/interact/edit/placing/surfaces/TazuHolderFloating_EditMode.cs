using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The tray for furniture that fits nowhere: the piece bobs where it was let go, at the same place of the screen, until the child
/// takes it again. There is room for one. When the child stops furnishing, the piece is thrown away.
/// </summary>
public class TazuHolderFloating_EditMode : TazuHolderNormal, ITazuEdit
{
    const float FLOATING_OFFSET = 0.3f;
    const float FLOATING_UNIT_DURATION = 0.7f;

    /// <summary>The width in which the bubble is drawn.</summary>
    const float BubbleWidth = 3.8f;

    public TazuHolderFloating_EditMode(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) =>
        AtEnd(Living<TazuHolderFloating_EditMode>.Add(this));

    /// <summary>The tray of the room that is shown; null in a room without one.</summary>
    public static TazuHolderFloating_EditMode? CurFloatingHolder => Living<TazuHolderFloating_EditMode>.All.LastOrDefault();

    /// <summary>How far each piece floats to the right of the camera.</summary>
    public Dictionary<TazuIndex, float> ScreenUnitDict { get; } = [];

    /// <summary>The soap bubble around the piece; null in a drawing without one.</summary>
    Node? Bubble => field ??= View.Find("bubble");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        EachLateTick(UpdateHandle);
        On(Events.CHANGE_EDIT_SCENE_MODE_FINISH, OnEditStateChangeFinishHandle);
    }

    /// <summary>Only a placer that has found no other place puts a piece here.</summary>
    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = HoldId.None;
        return false;
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (HeldUnits.FirstOrDefault() is { } before && before.UnitIndex != placer.UnitIndex) ThrowAway(before.UnitIndex);
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately)
    {
        var view = placer.UnitView.TrsTazu;
        view.LocalPosition = new Vector3(holdRoot.PointToLocal(worldpos.AsVector2()), 0);
        var rise = view.MoveLocalY(view.LocalPosition.Y + FLOATING_OFFSET, FLOATING_UNIT_DURATION).SetEase(Ease.OutQuad);
        TazuInteractManager.Instance.AddTweenAtUnit(placer.UnitIndex, rise).Endless(Loop.Yoyo);
        ScreenUnitDict[placer.UnitIndex] = view.Position.X - CameraX;
    }

    static float CameraX => TazuInteractManager.Instance.TazuCam.Node.Position.X;

    void UpdateHandle()
    {
        foreach (var (index, offset) in ScreenUnitDict)
        {
            var piece = TazuInteractManager.Instance.AllUnitDict[index];
            var view = piece.UnitView.TrsTazu;
            view.Position = view.Position with { X = CameraX + offset };
            if (piece.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider is { } shape) BlowBubbleAround(shape);
        }
    }

    void BlowBubbleAround(TouchShape shape)
    {
        if (Bubble is not { } bubble) return;
        bubble.Active = true;
        bubble.Position = new Vector3(shape.Bounds.Center, bubble.Position.Z);
        bubble.LocalScale = new Vector3(shape.Bounds.Size.Length() / BubbleWidth);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        TazuInteractManager.Instance.ClearUnitTween(placer.UnitIndex, ifFinish: false);
        ScreenUnitDict.Remove(placer.UnitIndex);
        Bubble?.Active = false;
        Send(Events.UPDATE_EDIT_BORDER_STATE, new(placer.UnitIndex, GenEditBorder_CB.EBorderState.Normal));
    }

    void OnEditStateChangeFinishHandle()
    {
        if (!InEditState) ThrowAway();
    }

    /// <summary>The room may have been left while it was being furnished.</summary>
    protected override void OnSceneLoadedExtraHandle() => ThrowAway();

    void ThrowAway()
    {
        foreach (var piece in ContainedUnits.Keys.ToArray()) ThrowAway(piece);
    }

    /// <summary>What a child has put into the piece stays in the room.</summary>
    static void ThrowAway(TazuIndex piece)
    {
        Send(Events.START_MOVE_DRAGGER, piece);
        Send(Events.BEGIN_TO_DELETE_EDIT_UNIT, piece);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, piece);
    }
}

public class FloatingAreaEditModeHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
