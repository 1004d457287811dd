using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A postcard: it shows what the child has printed on it.</summary>
[Needs(Cover)]
[Needs<Sprite>(Cover)]
public sealed class GenPostcardUnit_CB(ITazuUnit inner, int behaviourId)
    : AbsStoredPicture_CB(inner, behaviourId, Cover, Events.GEN_NEW_POSTCARD_TEX)
{
    /// <summary>The size in pixels at which every picture is shown, whatever the screen on which it was made.</summary>
    public static readonly Vector2 StdTexSize = new(138.9f, 94.7f);

    const string Cover = "cover";

    protected override ref string? SavedId => ref State<GenPostcardCustomDirty>().CaptureIndex;

    protected override void Show(CaptureManager.CaptureItem stored)
    {
        base.Show(stored);
        if (stored.TexSprite is { } picture) Find(Cover).LocalScale = new Vector3(StdTexSize / picture.Size, 1);
    }
}

/// <summary>The id under which the photo store has the picture.</summary>
public class GenPostcardCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public string? CaptureIndex;
}
