namespace QuorrinWorld.Interact;

/// <summary>A photo. Its deletion is announced, so that its picture file can be deleted too.</summary>
public sealed class TazuRollbackCameraPhoto(ITazuUnit inner, int behaviourId) : TazuRollbackDefault(inner, behaviourId)
{
    public override void DeleteUnitExtraHandle() => Send(Events.ROLLBACK_CAMERA_PHOTO, UnitIndex.InsId);
}
