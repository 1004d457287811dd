using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A photo.</summary>
[Needs(Frame)]
[Needs<Sprite>(Frame)]
public sealed class CameraPhoto_CB(ITazuUnit inner, int behaviourId)
    : AbsStoredPicture_CB(inner, behaviourId, Frame, Events.CREATE_NEW_PHOTO)
{
    const string Frame = "photo";

    protected override ref string? SavedId => ref State<PhotoCustomDirty>().id;
}

/// <summary>The id under which the photo store has the picture. It is never used as a path.</summary>
public class PhotoCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public string? id;
}
