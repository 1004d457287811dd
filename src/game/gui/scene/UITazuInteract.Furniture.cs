using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The furniture panel: its tabs, and the notice that the room is full.</summary>
public sealed partial class UITazuInteract
{
    Node rts_tabs = null!, rts_furpanelmain = null!, go_full = null!;
    ScrollView sr_panelmain = null!;
    UIToggle tg_floor = null!, tg_wall = null!;
    CanvasGroup cg_viewport = null!;

    /// <summary>The bin for furniture.</summary>
    public Image img_delete { get; private set; } = null!;

    /// <summary>Where the first tab shows what a finger carries to a wall or a floor.</summary>
    public RectTransform rts_target { get; private set; } = null!;

    /// <summary>The tabs of the panel. There are none in a room that can't be furnished.</summary>
    public OrderedDictionary<EditFurnitureType, AbsFurnitureClassify> Furnitures { get; } = [];

    void InitFurniture(Node panel)
    {
        rts_furpanelmain = panel;
        rts_tabs = rts_edit.Node.Find("editbtns")!;
        rts_target = panel.Find("target")!.Get<RectTransform>()!;
        sr_panelmain = panel.Get<ScrollView>()!;
        tg_floor = panel.Find("tl_btns/tg_floor")!.Get<UIToggle>()!;
        tg_wall = panel.Find("tl_btns/tg_wall")!.Get<UIToggle>()!;
        cg_viewport = panel.Find("Viewport")!.Get<CanvasGroup>()!;
        go_full = panel.Find("full")!;
        go_full.Active = false;
    }

    /// <summary>Makes the tabs when a room that can be furnished is entered, so that their pictures burden no other room.</summary>
    void LoadFurniture()
    {
        foreach (var (i, button) in rts_tabs.Children.Index())
        {
            var kind = (EditFurnitureType)(i + 1);
            if (kind.GetSpecificAttrFromEnum<FurnitureClassifyAttribute>() is not { } classify) continue;
            Furnitures[kind] = (AbsFurnitureClassify)Activator.CreateInstance(
                classify.type, kind, this, button.Get<UIToggle>(), sr_panelmain, tg_floor, tg_wall)!;
        }
    }

    void ClearFurniture()
    {
        Furnitures.ContainerClear();
        AbsFurnitureClassify.CurActiveClassify = null;
    }

    /// <summary>Shows the tab that was shown last, or the first one, when furnishing begins.</summary>
    void ShowTab()
    {
        AbsFurnitureClassify.CurActiveClassify ??= Furnitures.Values.FirstOrDefault();
        AbsFurnitureClassify.CurActiveClassify?.Toggle.IsOn = true;
        AbsFurnitureClassify.CurActiveClassify?.FocusClassify();
    }

    /// <summary>A full room takes no more furniture until a piece is thrown away.</summary>
    void OnEditFurnitureNumberChangedHandle()
    {
        if (TazuInteractManager.Instance.CurScene is not { } scene) return;
        var number = GenEditBorder_CB.BorderCountDict.GetValueOrDefault(scene.TazuSceneCfg.id);
        go_full.Active = number >= GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER;
        (cg_viewport.Alpha, cg_viewport.TakesTouches) = go_full.Active ? (0, false) : (1, true);
    }
}
