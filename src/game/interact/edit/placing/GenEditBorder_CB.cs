using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The outline around a piece of furniture while the room is edited: white at rest, yellow in the hand, and breathing red while the
/// piece has no place.
/// </summary>
[NeedsBefore(typeof(EditValidParts_CB))]
public sealed class GenEditBorder_CB : TazuCustomDecoratorBase, ITazuEdit
{
    [Sound] const int Touched = 100012;

    const float NORMAL_LINE_WIDTH = 10;
    const float FADEOUT_LINE_WIDTH = 2;
    const float BREATH_DURATION = 1.3f;

    /// <summary>Pixels for each logical pixel. Half is enough for a thick line, and costs a quarter of the memory.</summary>
    const float Density = 0.5f;

    /// <summary>Pixels of the picture on each side of the piece.</summary>
    const int Margin = 8;

    static readonly Color Yellow = new(1, 0.92156863f, 0.015686275f), Red = new(1, 0, 0);

    EBorderState borderState;
    Sprite? TarBorder;
    Tween? breathing;

    public GenEditBorder_CB(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        OnMine(Events.UPDATE_EDIT_BORDER_STATE, UpdateBorderStateHandle);
        var room = UnitInScene?.TazuSceneCfg.id ?? 0;
        Count(room, 1);
        AtEnd(() => Count(room, -1));    // a friend may have carried the piece to another scene
    }

    /// <summary>The looks of the outline.</summary>
    public enum EBorderState
    {
        Invalid = 0,
        Normal = 1,
        Pressing = 2,
        Uavaliable = 3,
        Hide = 4,
    }

    /// <summary>The number of pieces in each scene, by the scene's number.</summary>
    public static Dictionary<int, int> BorderCountDict => field ??= [];

    /// <summary>The outline of each kind of piece, by its unit row. All pieces of a kind share one.</summary>
    static Dictionary<int, Picture?> UnitEditDict => field ??= [];

    static void Count(int scene, int more)
    {
        BorderCountDict[scene] = BorderCountDict.GetValueOrDefault(scene) + more;
        Send(Events.EDIT_FURNITURE_COUNT_CHANGED);
    }

    public override void InitBehaviour() =>
        FollowFinger(up: gesture =>
        {
            if (InEditState) PlaySound(Touched);
        });

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        if (borderState != EBorderState.Uavaliable) UpdateBorderStateHandle(EBorderState.Normal);
    }

    /// <summary>A toy that is carried about in play has no outline.</summary>
    void UpdateBorderStateHandle(EBorderState state)
    {
        if (!InEditState && state != EBorderState.Uavaliable) state = EBorderState.Hide;
        if (state != borderState) ChangeState(state);
    }

    void ChangeState(EBorderState state)
    {
        borderState = state;
        breathing?.Kill();
        breathing = null;
        if (state == EBorderState.Hide)
        {
            TarBorder?.Node.Active = false;
            return;
        }
        TarBorder ??= MakeBorder();
        TarBorder.Node.Active = true;
        TarBorder.Color = state switch
        {
            EBorderState.Pressing => Yellow,
            EBorderState.Uavaliable => Red,
            _ => Color.White,
        };
        if (state == EBorderState.Uavaliable)
            breathing = TarBorder.FadeTo(FADEOUT_LINE_WIDTH / NORMAL_LINE_WIDTH, BREATH_DURATION).SetEase(Ease.OutQuad).Endless(Loop.Yoyo);
    }

    /// <summary>Made when it is first shown: most visits are for playing.</summary>
    Sprite MakeBorder()
    {
        if (!UnitEditDict.TryGetValue(TazuUnitCfg.id, out var outline)) UnitEditDict.Add(TazuUnitCfg.id, outline = PaintOutline());
        // The first child, since a holder outside this layer numbers all children in their order
        return new Node("border", View) { Layer = View.Layer, SiblingIndex = 0 }
            .Add(new Sprite { Picture = outline, Order = RenderOrder.OrderMin });
    }

    Picture? PaintOutline()
    {
        const float UnitsPerPixel = Picture.UnitsPerPixel / Density;
        var parts = Sibling<EditValidParts_CB>()!.ValidParts.Where(part => part.Picture != null).ToList();
        if (parts.Count == 0 || !Matrix3x2.Invert(View.ToWorld, out var toView)) return null;

        var all = parts.Select(part => part.Picture!.Place.Under(part.Node.ToWorld * toView)).Aggregate((one, other) => one.Union(other));
        var corner = all.Min - new Vector2(Margin * UnitsPerPixel);
        var size = all.Size / UnitsPerPixel + new Vector2(2 * Margin);
        using var canvas = new RenderTexture((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        var toPixels = toView * Matrix3x2.CreateTranslation(-corner) * Matrix3x2.CreateScale(1 / UnitsPerPixel);
        foreach (var part in parts) canvas.Draw(part.Picture!, part.Node.ToWorld * toPixels);
        canvas.Silhouette(NORMAL_LINE_WIDTH * Density);

        var drawn = new Snapshot(canvas.Width, canvas.Height);
        canvas.ReadInto(drawn);
        return World.Current.Drawing.LivePictures.Add(
            "outline", drawn.Pixels, drawn.Width, drawn.Height, Density, pivot: -corner / Picture.UnitsPerPixel);
    }

    /// <summary>Behind the piece: the first number of its range is taken by no part of it.</summary>
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        TarBorder?.Order = baseOrder + 1;
    }
}
