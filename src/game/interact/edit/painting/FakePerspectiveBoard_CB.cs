using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.FakePaintBoardManager;

namespace QuorrinWorld.Interact;

/// <summary>
/// Something to paint. Paint that is held over it shows in a disc under the finger, and bits of it fly about. When the finger is lifted,
/// the disc grows until it covers everything.
/// </summary>
[Needs("board", "col", "effect"), Needs<Sprite>("board"), Needs<TouchShape>("col"), Needs<Particles>("effect")]
[Reads("paints", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(EBoardType))]
[Reads("focus", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class FakePerspectiveBoard_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The disc's radius in units: under the finger, and when it covers everything. It grows by the speed in every tick.</summary>
    const float PreviewRadius = 1, WholeRadius = 10, FADE_SPEED = 0.4f;

    [Sound] const int Painted = GameConfig.FAKE_PERSPECTIVE_BOARD_PLACER_AUDIO_ID;

    MaterialSettings paint = null!;
    Sprite sp_board = null!;
    TouchShape collider = null!;
    Particles psEffect = null!;
    Routine? spreading;
    int? preFurnitureId;

    public override void InitBehaviour()
    {
        sp_board = Find("board").Get<Sprite>()!;
        collider = Find("col").Get<TouchShape>()!;
        psEffect = Find("effect").Get<Particles>()!;
        paint = sp_board.Overrides;
        SetFocus(paint);
        LoadDirty();
        FakePaintBoardManager.Instance.AddUnit(this);
        AtEnd(() => FakePaintBoardManager.Instance.RemoveUnit(this));
    }

    /// <summary>Touches pass through it, so the room can be pulled by its walls.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;

    /// <summary>Whether it lies at this place, behind whatever stands there, and takes this kind of paint.</summary>
    public virtual bool CheckCurBoard(Vector2 place, EBoardType type) => type == (EBoardType)Row.relatedIntVal && collider.Contains(place);

    /// <summary>A finger brings paint.</summary>
    public void OnEnter(DFPData data)
    {
        FinishSpreading();
        paint.Set(PaintSettings.NextSwitch, 1);
        paint.Set(PaintSettings.NextPattern, data.texture);
        paint.Set(PaintSettings.NextColor, data.color);
        paint.Set(PaintSettings.DiscRadius, PreviewRadius);

        var bits = psEffect.Overrides;
        bits.Set(PaintSettings.Switch, 1);
        bits.Set(PaintSettings.Pattern, data.texture);
        bits.Set(PaintSettings.Color, data.color);
        bits.Set(PaintSettings.SurfaceMin, new Vector4(sp_board.Bounds.Min, 0, 0));
        bits.Set(PaintSettings.SurfaceMax, new Vector4(sp_board.Bounds.Max, 0, 0));
        SetFocus(bits);
        psEffect.Play();
    }

    /// <summary>The finger is at this place of the room.</summary>
    public void OnRefresh(Vector3 place)
    {
        paint.Set(PaintSettings.DiscCenter, new Vector4(place, 0));
        psEffect.Node.Position = place with { Z = psEffect.Node.Position.Z };
    }

    /// <summary>The finger has taken the paint elsewhere.</summary>
    public void OnExit()
    {
        paint.Set(PaintSettings.NextSwitch, 0);
        psEffect.Stop();
    }

    /// <summary>The finger was lifted here: the paint stays, and spreads.</summary>
    public void SetChanged(int id, Color color)
    {
        var saved = State<FakePerspectiveBoardCustomDirty>();
        (saved.furnitureId, saved.color, saved.maskenable) = (id, color.Html, 1);
        Save();
        psEffect.Stop();
        spreading = Run(Spread());
        if (id != preFurnitureId) PlaySound(Painted);
        preFurnitureId = id;
    }

    IEnumerator Spread()
    {
        for (var radius = PreviewRadius + FADE_SPEED; radius < WholeRadius; radius += FADE_SPEED)
        {
            paint.Set(PaintSettings.DiscRadius, radius);
            yield return null;
        }
        LoadDirty();
    }

    /// <summary>New paint comes while the last is still spreading.</summary>
    void FinishSpreading()
    {
        if (spreading is not { IsOver: false }) return;
        spreading.StopRoutine();
        LoadDirty();
    }

    void LoadDirty()
    {
        var saved = State<FakePerspectiveBoardCustomDirty>();
        paint.Set(PaintSettings.NextSwitch, 0);
        paint.Set(PaintSettings.Switch, saved.maskenable);
        paint.Set(PaintSettings.Color, Color.TryParse(saved.color, out var color) ? color : Color.White);
        if (saved.maskenable == 1) paint.Set(PaintSettings.Pattern, PatternOf(saved.furnitureId));
    }

    /// <summary>Makes a floor of a flat pattern, or a wall that is seen from the side.</summary>
    void SetFocus(MaterialSettings settings)
    {
        if (Row.relatedStrVals is not [var ratio, var x]) return;
        settings.Set(PaintSettings.FocusRatio, StaticFloatPrase.FloatPrase(ratio));
        settings.Set(PaintSettings.FocusX, StaticFloatPrase.FloatPrase(x));
    }
}

/// <summary>The paint on a board.</summary>
public class FakePerspectiveBoardCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    /// <summary>The pattern's row in the table of furniture; 0 for a plain colour.</summary>
    public int furnitureId;

    /// <summary>As "#RRGGBB".</summary>
    public string? color;

    /// <summary>1 when it has been painted.</summary>
    public int maskenable;
}
