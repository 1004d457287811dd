using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// The page on which postcards are made: the child chooses one of six potato prints and taps on the card, as often as it likes. The tick
/// turns what is on the card into a thing in the room.
/// </summary>
public sealed partial class UIGenPostcard : UIBase
{
    public const int GEN_POSTCARD_UNIT = 37030;

    /// <summary>The prints, in the order of the list.</summary>
    public static readonly IReadOnlyList<DPaint> AllPaintData =
    [
        new("Mingxinpian_19.png", "Mingxinpian_20.png"),
        new("Mingxinpian_18.png", "Mingxinpian_22.png"),
        new("Mingxinpian_17.png", "Mingxinpian_24.png"),
        new("Mingxinpian_15.png", "Mingxinpian_21.png"),
        new("Mingxinpian_16.png", "Mingxinpian_25.png"),
        new("Mingxinpian_14.png", "Mingxinpian_23.png"),
    ];

    [Sound] public static readonly int[] PrintAudioIds = [3706, 3707];

    [Sound] const int FinishedSound = 3708;

    const int FailedTextId = 105;
    const float SquashSeconds = 0.15f;

    static readonly Vector3 Squashed = new(1.12f, 0.86f, 1);

    readonly List<PaintItem> AllPaints = [];

    BaseAdapter ba_paints = null!;
    ToggleGroup tg_paint = null!;
    RectTransform rts_mask = null!;
    Image img_tmpl = null!;
    Animator mouse = null!;
    Routine? making;
    bool isConfirmed;

    public override UIPanelID WindowID => UIPanelID.GenPostcard;

    static Camera Eye => GameCore.Modules.GuiModule.UICamera;

    protected override void InitUI()
    {
        ba_paints = Node.Find("r/paints/paintsv")!.Get<BaseAdapter>()!;
        tg_paint = ba_paints.Node.Get<ToggleGroup>()!;
        rts_mask = Node.Find("bg/mask")!.Get<RectTransform>()!;
        img_tmpl = Node.Find("AdaptedObjects/picture")!.Get<Image>()!;
        mouse = Node.GetBelow<Animator>(inactiveToo: true)!;

        ba_paints.callback = PaintItemDVCallback;
        ba_paints.CreateInstanceFinishHandle = () => AllPaints[0].toggle.IsOn = true;
        PaintItem.TriggerItemHandle = TriggerPaintHandle;
        UUIEventMultListener.Get(Node.Find("tl/btn_back")!).OnClick = BtnBackHandle;
        UUIEventMultListener.Get(Node.Find("tr/btn_confirm")!).OnClick = BtnConfirmHandle;
        UUIEventMultListener.Get(rts_mask.Node).OnClickRetData = ClickMaskHandle;
    }

    protected override void LoadWinData(object[] args)
    {
        GameCore.Modules.AnalyticsModule.Xmas_EnterPostcardMakerTimes();
        making = Node.Run(MakeCard());
    }

    public override void OnClose()
    {
        base.OnClose();
        (PaintItem.TriggerItemHandle, PaintItem.CurPaint) = (null, null);
        making.StopRoutine();
        AllPaints.ContainerClear();
    }

    void BtnBackHandle(Node button)
    {
        GameCore.Modules.AnalyticsModule.Xmas_ExitPostcardMakerTimes();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    void BtnConfirmHandle(Node button) => isConfirmed = true;

    IEnumerator MakeCard()
    {
        LoadAllPaints();
        CaptureManager.CaptureItem? picture = null;
        while (picture == null)
        {
            isConfirmed = false;
            while (!isConfirmed) yield return null;
            yield return Wait.EndOfFrame;
            Extensions.PlaySound(FinishedSound);
            picture = CaptureManager.Instance.SaveOrTell(Photograph(), FailedTextId);
        }
        BringToRoom(picture);
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
    }

    // Choosing a print

    void LoadAllPaints()
    {
        tg_paint.AllowsAllOff = true;
        AllPaints.ContainerClear();
        AllPaints.AddRange(AllPaintData.Select(paint => new PaintItem(paint)));
        ba_paints.Init(AllPaints, AdapterReloadType.Clear);
    }

    static void PaintItemDVCallback(Node view, object item, int position) => ((PaintItem)item).Init(view);

    /// <summary>From the first choice on, one print is always chosen.</summary>
    void TriggerPaintHandle(PaintItem item) => tg_paint.AllowsAllOff = false;

    // Printing

    void ClickMaskHandle(Node card, PointerEvent pointer)
    {
        if (PaintItem.CurPaint is not { } paint) return;
        var print = img_tmpl.Node.Clone(card);
        var image = print.Get<Image>()!;
        image.Picture = paint.PaintIcon;
        image.SetNativeSize();
        print.Get<RectTransform>()!.AnchoredPosition = card.PointToLocal(Eye.ScreenToWorld(pointer.ScreenPosition).AsVector2());
        print.Active = true;
        print.LocalScale = Squashed;
        print.ScaleTo(1, SquashSeconds);
        mouse.SetTrigger("print");
        Extensions.PlaySound(Chance.OneOf(PrintAudioIds));
    }

    // The finished card

    /// <summary>What the screen shows of the card, without the pixels that the card covers only in part.</summary>
    Snapshot Photograph()
    {
        var bottomLeft = Eye.WorldToScreen(new Vector3(rts_mask.Node.PointToWorld(rts_mask.Rect.Min), 0));
        var topRight = Eye.WorldToScreen(new Vector3(rts_mask.Node.PointToWorld(rts_mask.Rect.Max), 0));
        var size = Vector2.Round(topRight - bottomLeft, MidpointRounding.ToNegativeInfinity);
        var corner = Vector2.Round(bottomLeft, MidpointRounding.ToPositiveInfinity);
        return Eye.Photograph(new Box(corner, corner + size));
    }

    static void BringToRoom(CaptureManager.CaptureItem picture)
    {
        if (TazuInteractUtils.Instance.GenerateSceneUnit(GEN_POSTCARD_UNIT, TazuInteractManager.Instance.CurScene) is not { } card) return;
        Events.GEN_NEW_POSTCARD_TEX.Send(new(card.UnitIndex, picture));
        Events.POSTCARD_GENERATED.Send(card);
    }
}
