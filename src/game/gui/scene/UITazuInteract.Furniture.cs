using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The edit button and the furniture panel. They are made when a room that can be furnished is entered, so that their pictures burden no
/// other room.
/// </summary>
public sealed partial class UITazuInteract
{
    const string PanelPath = "ui/uitazuinteract/FurniturePanel";

    /// <summary>The tab that was shown last, in whichever room.</summary>
    EditFurnitureType lastTab = EditFurnitureType.WallAndFloorDeco;

    /// <summary>Null in a room that can't be furnished.</summary>
    Node? rts_tr;

    internal bool HasFurniturePanel => rts_tr != null;

    /// <summary>Where the first tab shows what a finger carries to a wall or a floor.</summary>
    public RectTransform rts_target => rts_tr!.Find("panelroot/main/target")!.Get<RectTransform>()!;

    /// <summary>The tabs of the panel. There are none before it comes in for the first time in a room.</summary>
    public OrderedDictionary<EditFurnitureType, AbsFurnitureClassify> Furnitures { get; } = [];

    void LoadFurniture()
    {
        rts_tr = Extensions.InstantiateGameobject(PanelPath)!;
        rts_tr.SetParent(Node, keepPose: false);
        var btn_edit = rts_tr.Find("btns/btn_edit")!;
        var main = rts_tr.Find("panelroot/main")!;
        var btn_fade = main.Find("bl_btns/btn_fade")!;
        UUIEventMultListener.Get(btn_edit).OnClick = BtnEditHandle;
        UUIEventMultListener.Get(btn_fade).OnClick = BtnFadeHandle;

        rts_edit = btn_edit.Get<RectTransform>()!;
        fadeAnim = new FadeTween(btn_fade, main, btn_edit.Find("editbtns")!);
        editAnim = new EditTween(fadeAnim, btn_edit, rts_tr.Find("panelroot")!, btn_back, btn_switch, rts_b_emo.Node);
        OnEditFurnitureNumberChangedHandle();
    }

    /// <summary>Called when the panel is first opened, not when the room loads: most visits don't need the tabs.</summary>
    void MakeTabs()
    {
        var (buttons, main) = (rts_tr!.Find("btns/btn_edit/editbtns")!, rts_tr.Find("panelroot/main")!);
        var (floor, wall) = (main.Find("tl_btns/tg_floor")!.uitoggle()!, main.Find("tl_btns/tg_wall")!.uitoggle()!);
        foreach (var (i, button) in buttons.Children.Index())
        {
            var kind = (EditFurnitureType)(i + 1);
            if (kind.GetSpecificAttrFromEnum<FurnitureClassifyAttribute>() is not { } classify) continue;
            Furnitures[kind] = (AbsFurnitureClassify)Activator.CreateInstance(
                classify.type, kind, this, button.uitoggle(), main.scrollRect(), floor, wall)!;
        }
    }

    /// <summary>Also puts back what edit mode has moved away, when the room was left in the middle of it.</summary>
    void ClearFurniture()
    {
        if (rts_tr == null) return;
        GameCore.Modules.GuiModule.ClosePanel(UIPanelID.EditSceneGuide);
        editing.StopRoutine();
        makingWay.StopRoutine();
        lastTab = AbsFurnitureClassify.CurActiveClassify?.FurType ?? lastTab;
        Furnitures.ContainerClear();
        AbsFurnitureClassify.CurActiveClassify = null;
        fadeAnim.Dispose();
        editAnim.PlayReverse(ifimmediately: true);
        editAnim.Dispose();
        rts_tr.Destroy();
        rts_tr = null;
    }

    /// <summary>Shows the tab that was shown last. The panel comes in filled.</summary>
    void ShowTab()
    {
        if (Furnitures.Count == 0) MakeTabs();
        AbsFurnitureClassify.CurActiveClassify ??= Furnitures.GetValueOrDefault(lastTab);
        AbsFurnitureClassify.CurActiveClassify?.Toggle.IsOn = true;
        AbsFurnitureClassify.CurActiveClassify?.FocusClassify();
    }

    /// <summary>A full room takes no more furniture until a piece is thrown away.</summary>
    internal static bool IsRoomFull => TazuInteractManager.Instance.CurScene is { } scene
        && GenEditBorder_CB.BorderCountDict.GetValueOrDefault(scene.TazuSceneCfg.id) >= GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER;

    void OnEditFurnitureNumberChangedHandle()
    {
        if (rts_tr == null || TazuInteractManager.Instance.CurScene == null) return;
        rts_tr.Find("panelroot/main/full")!.Active = IsRoomFull;
        var cg_viewport = rts_tr.Find("panelroot/main/Viewport")!.canvasGroup()!;
        (cg_viewport.Alpha, cg_viewport.TakesTouches) = IsRoomFull ? (0, false) : (1, true);
    }
}
