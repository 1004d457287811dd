using QuorrinWorld.Interact;

namespace QuorrinWorld;

// Cameras and their photos, and the postcards.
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

    /// <summary>
    /// From the page on which postcards are printed, to the card that it has just made: that unit and its stored picture. Heard by
    /// <see cref="GenPostcardUnit_CB"/>.
    /// </summary>
    public static readonly GameEvent<DKValue<TazuIndex, CaptureManager.CaptureItem>> GEN_NEW_POSTCARD_TEX =
        new(ZRGameEvent.GEN_NEW_POSTCARD_TEX);

    /// <summary>From the same page, after that: the card. Heard by <see cref="PostcardMakerWindow_CB"/>.</summary>
    public static readonly GameEvent<ITazuUnit> POSTCARD_GENERATED = new(ZRGameEvent.POSTCARD_GENERATED);
}
