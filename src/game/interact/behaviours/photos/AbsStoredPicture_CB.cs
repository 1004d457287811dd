using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the things that show a picture of the photo store, and find it again at every visit.</summary>
/// <param name="frame">The node that shows the picture.</param>
/// <param name="made">The event by which a new thing gets its picture.</param>
public abstract class AbsStoredPicture_CB(
    ITazuUnit inner, int behaviourId, string frame, GameEvent<DKValue<TazuIndex, CaptureManager.CaptureItem>> made)
    : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The picture that is shown; null while there is none, and when its file is gone.</summary>
    public CaptureManager.CaptureItem? CaptureData { get; private set; }

    /// <summary>The field of the record that holds the picture's id in the photo store.</summary>
    protected abstract ref string? SavedId { get; }

    public override void InitBehaviour()
    {
        OnMine(made, CreateNewPhtoHandle);
        On(Events.ROLLBACK_CAMERA_PHOTO, ClearPhotoHandle);
        if (CaptureManager.Instance.TryGetCaptureData(SavedId, out var stored)) Show(stored);
        AtEnd(() => CaptureData?.Dispose());    // frees the pixels; the file stays
    }

    void CreateNewPhtoHandle(CaptureManager.CaptureItem taken)
    {
        Show(taken);
        SavedId = taken.ID;
        Save();
    }

    /// <summary>This thing is deleted for good, and nothing else shows its picture.</summary>
    void ClearPhotoHandle(int insId)
    {
        if (insId == UnitIndex.InsId && CaptureData != null) CaptureManager.Instance.ClearLocalCapture(CaptureData);
    }

    protected virtual void Show(CaptureManager.CaptureItem stored)
    {
        CaptureData = stored;
        if (stored.TexSprite is { } picture) Find(frame).Get<Sprite>()!.Picture = picture;
    }
}
