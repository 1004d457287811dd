namespace QuorrinWorld.Interact;

/// <summary>A photo, whose picture goes with it.</summary>
public sealed class TazuRollbackCameraPhoto(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override void DeleteUnitExtraHandle() => Send(Events.ROLLBACK_CAMERA_PHOTO, UnitIndex.InsId);
}
