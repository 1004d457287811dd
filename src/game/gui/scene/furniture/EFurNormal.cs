/*
 * Builds the option buttons of a room's tab from its layout and keeps their items. The base
 * constructor has already cloned the tab's view when the constructor here looks up its parts. The
 * first focus calls InitView, which hands the items to the adapter; once the buttons exist, the
 * first is switched on, and that loads its furniture.
 */
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract;

namespace QuorrinWorld.Interact;

/// <summary>The tab of a room: a row of buttons, one for each kind of furniture, and the pieces of the chosen kind.</summary>
public sealed partial class EFurNormal : AbsFurnitureClassify
{
    readonly BaseAdapter? ba_options;
    readonly ToggleGroup? tg_options;
    readonly ScrollView? sr_fur;

    public EFurNormal(EditFurnitureType type, UITazuInteract window, UIToggle toggle, ScrollView furniture, UIToggle floor, UIToggle wall)
        : base(type, window, toggle, furniture, floor, wall)
    {
        // Without a layout the three fields stay null, and LoadOptions returns before it would use
        // them.
        if (CurMainViewContent is not { } content) return;
        var options = content.Node.Find("options")!;
        ba_options = options.Get<BaseAdapter>()!;
        tg_options = options.Get<ToggleGroup>();
        sr_fur = content.Node.Find("fursv")!.Get<ScrollView>();
        ba_options.callback = BindOption;
        ba_options.CreateInstanceFinishHandle = () => AllOptions.FirstOrDefault()?.tg_option?.IsOn = true;
    }

    public List<FurSubOptionItem> AllOptions { get; } = [];

    public override void InitView()
    {
        if (ifInit) return;
        ifInit = true;
        LoadOptions();
    }

    void LoadOptions()
    {
        if (MainLayout == null) return;
        AllOptions.ContainerClear();
        foreach (var kind in MainLayout.SubClassifyDict) AllOptions.Add(new(FurType, kind, tg_options!, sr_fur!));
        ba_options!.Init(AllOptions, AdapterReloadType.Clear);
    }

    static void BindOption(Node view, object item, int position)
    {
        var option = (FurSubOptionItem)item;
        option.Obj = view;
        option.Init();
        option.LoadData();
    }

    public override void LoseFoucs()
    {
        base.LoseFoucs();
        // The items stay, so a later focus only has to load the chosen kind's pictures again.
        foreach (var option in AllOptions) option.ReleasePreviews();
    }

    public override void Dispose()
    {
        // The items go first, while the nodes they are bound to still exist.
        AllOptions.ContainerClear();
        base.Dispose();
    }
}
