using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A globe: a tap turns it half round. Its map is a flat picture that slides past behind the mask of the ball.</summary>
[Needs("ball/global"), Needs<SpriteMask>("ball")]
public sealed class GlobalCircle_School_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float ACCE_DURATION = 0.3f;

    /// <summary>The step of one tap, in widths and heights of the map.</summary>
    static readonly Vector2 SrollOffset = new(0.5f, 0);

    Sprite global = null!;
    Vector2 offset;
    Tween? animTweener;

    public override void InitBehaviour()
    {
        global = Find("ball/global").GetOrAdd<Sprite>();
        offset = global.Material.Settings.Offset(MaterialSettings.Texture);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        animTweener?.Kill();
        animTweener = Tween.Value(View, offset.X, offset.X + SrollOffset.X, ACCE_DURATION, ShiftMap).SetEase(Ease.InQuad);
    }

    void ShiftMap(float x)
    {
        offset.X = x;
        global.Overrides.SetOffset(MaterialSettings.Texture, offset);
    }
}
