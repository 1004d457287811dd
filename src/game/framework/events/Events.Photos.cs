using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Cameras and their photos.
public static partial class Events
{
    /// <summary>From a camera whose scene has loaded, to its cover: its unit id. Heard by <see cref="PhotographCover_CB"/>.</summary>
    public static readonly GameEvent<int> INIT_PHOTOGRAPH_STATE = new(ZRGameEvent.INIT_PHOTOGRAPH_STATE);

    /// <summary>From a camera that takes a photo, to its cover: its unit id. Heard by <see cref="PhotographCover_CB"/>.</summary>
    public static readonly GameEvent<int> TRIGGER_PHOTOGRAPH = new(ZRGameEvent.TRIGGER_PHOTOGRAPH);

    /// <summary>
    /// From a camera, to the photo that it has just made: that unit and its stored picture. Heard by
    /// <see cref="CameraPhoto_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, CaptureManager.CaptureItem>> CREATE_NEW_PHOTO = new(ZRGameEvent.CREATE_NEW_PHOTO);
}
