using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A photo: it shows a picture of the photo store, and has that deleted when it is thrown away.</summary>
[Needs("photo")]
[Needs<Sprite>("photo")]
public sealed class CameraPhoto_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The picture that is shown; null while there is none, and when its file is gone.</summary>
    public CaptureManager.CaptureItem? CaptureData { get; private set; }

    public override void InitBehaviour()
    {
        OnMine(Events.CREATE_NEW_PHOTO, CreateNewPhtoHandle);
        On(Events.ROLLBACK_CAMERA_PHOTO, ClearPhotoHandle);
        if (CaptureManager.Instance.TryGetCaptureData(State<PhotoCustomDirty>().id, out var stored)) Show(stored);
        AtEnd(() => CaptureData?.Dispose());    // frees the pixels; the file stays
    }

    void CreateNewPhtoHandle(CaptureManager.CaptureItem taken)
    {
        Show(taken);
        State<PhotoCustomDirty>().id = taken.ID;
        Save();
    }

    void Show(CaptureManager.CaptureItem stored)
    {
        CaptureData = stored;
        if (stored.TexSprite is { } picture) Find("photo").Get<Sprite>()!.Picture = picture;
    }

    void ClearPhotoHandle(int insId)
    {
        if (insId == UnitIndex.InsId && CaptureData != null) CaptureManager.Instance.ClearLocalCapture(CaptureData);
    }
}

/// <summary>The id under which the photo store has the picture. It is never used as a path.</summary>
public class PhotoCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public string? id;
}
