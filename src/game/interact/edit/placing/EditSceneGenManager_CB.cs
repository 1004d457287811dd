using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Makes the furniture that a child pulls out of the panel. The finger belongs to the panel, so the piece is carried with a gesture that
/// follows the panel's events.
/// </summary>
public sealed class EditSceneGenManager_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>No finger in the room has this number, so none can take the piece out of the panel's hand.</summary>
    const int PanelFinger = -1;

    TazuGesture? gesture;
    TazuDraggerDecorator? draggerins;

    public override void InitBehaviour()
    {
        On(Events.GEN_FURNITURE_AT_SCREEN, OnGenEditFurnitureHandle);
        On(Events.GEN_FURNITURE_DRAGGING, OnFurnitureDraggingHandle);
        On(Events.GEN_FURNITURE_DRAG_END, OnFurnitureDragEndHandle);
    }

    void OnGenEditFurnitureHandle(int scene, int unitRow, Vector2 finger)
    {
        if (UnitInScene is not { } room || room.TazuSceneCfg.id != scene) return;
        if (room is not IEditScene { InEditMode: true }) return;    // another finger has ended edit mode
        if (gesture != null) OnFurnitureDragEndHandle(gesture.ScreenPos);
        if (AbsTazuDirty.GenerateTazuUnitWithDirty(unitRow, room) is not { } piece) return;

        piece.LoadDefUnitRotAndScaleData();
        Send(Events.EDIT_FURNITURE_ON_GENERATED, piece.UnitIndex);
        Send(Events.CHANGE_EDIT_SCENE_EDIT_MODE, room);
        HangUnderFinger(piece, finger);
        draggerins = piece.GetTargetBehaviourDecorator<TazuDraggerDecorator>();
        if (draggerins?.DragCollider is { } handle) PickUp(draggerins, handle, finger);
    }

    /// <summary>The finger holds the piece by the point that will rest on the floor, the wall or the rail.</summary>
    void HangUnderFinger(ITazuUnit piece, Vector2 finger)
    {
        var view = piece.UnitView.TrsTazu;
        view.Position = TazuInteractManager.Instance.TazuCam.ScreenToWorld(finger) with { Z = View.Position.Z };
        view.Position += view.Position - piece.GetDragEndValidatePos();
    }

    void PickUp(TazuDraggerDecorator dragger, TouchShape handle, Vector2 finger)
    {
        gesture = new TazuGesture();
        gesture.Begin(PanelFinger, finger, [new(dragger.UnitIndex, new RayHit(handle, Vector2.Zero, 0))], handle);
        gesture.HasDragged = true;
        dragger.OnTouchStartUnit(gesture);
        dragger.OnBeginDragUnit(gesture);
    }

    void OnFurnitureDraggingHandle(Vector2 finger)
    {
        if (gesture == null) return;
        gesture.ScreenPos = finger;
        draggerins?.DeliverDrag(gesture);
    }

    void OnFurnitureDragEndHandle(Vector2 finger)
    {
        if (gesture is not { } held || draggerins is not { } dragger) return;
        (gesture, draggerins) = (null, null);
        held.ScreenPos = finger;
        held.IsLifted = true;
        Send(Events.GEN_EDIT_FURNITURE_PLACED, dragger.UnitIndex);
        dragger.DeliverDragEnd(held);
        dragger.DeliverTouchUp(held);
    }
}
