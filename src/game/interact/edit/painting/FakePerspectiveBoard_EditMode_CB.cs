using System.Numerics;
using static QuorrinWorld.Interact.FakePaintBoardManager;

namespace QuorrinWorld.Interact;

/// <summary>A wall or floor of a room that can be furnished. It takes paint only while the room is being edited.</summary>
public sealed class FakePerspectiveBoard_EditMode_CB(ITazuUnit inner, int behaviourId)
    : FakePerspectiveBoard_CB(inner, behaviourId), ITazuEdit
{
    public override bool CheckCurBoard(Vector2 place, EBoardType type) => InEditState && base.CheckCurBoard(place, type);

    /// <summary>A second finger can end edit mode while the first one still holds paint.</summary>
    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        if (!InEditState) FakePaintBoardManager.Instance.TakeOff(this);
    }
}
