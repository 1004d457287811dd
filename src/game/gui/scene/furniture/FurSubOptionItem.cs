using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract;

namespace QuorrinWorld.Interact;

/// <summary>A kind of furniture: its button, and the list of its pieces. Only the list that is shown has its pictures in memory.</summary>
public sealed class FurSubOptionItem(EditFurnitureType tab, MainClassifyLayout.SubClassify kind, ToggleGroup group, ScrollView list)
    : IDisposable
{
    const string ContentPath = "ui/uitazuinteract/furContent";

    /// <summary>Rows with a greater <see cref="editFurnitureItem.productRelated"/> are listed once the gift has been received.</summary>
    const int LastFreeProduct = 998, ProductGift = 10028;

    /// <summary>Rows with this one are listed once the last present of Christmas has been received.</summary>
    const int ChristmasProduct = 1000;

    Listeners? listeners;
    bool? focusState;

    public EditFurnitureType MainType => tab;

    public MainClassifyLayout.SubClassify subclassify => kind;

    public SubClassifyLayout SubLayout => kind.Layout;

    public ToggleGroup tGroup => group;

    public ScrollView sr_fur => list;

    /// <summary>The button; null until the tab's row has bound this item to one.</summary>
    public Node? Obj { get; set; }

    public UIToggle? tg_option { get; private set; }

    public Image? img_img { get; private set; }

    public Animator? amt_btn { get; private set; }

    public RectTransform FurContent => field ??= Extensions.InstantiateGameobject(ContentPath)!.Get<RectTransform>()!;

    public BaseAdapter? ba_furnitures { get; private set; }

    public List<EFurNormal.FurnitureItem> AllFurnitures { get; } = [];

    /// <summary>True when the list has all its views.</summary>
    public bool ifFurnitureLoaded { get; private set; }

    /// <summary>Whether this kind is the chosen one of its tab.</summary>
    public bool FocusState
    {
        get => focusState ?? false;
        set
        {
            if (focusState != value) ChangeFocusState(value);
        }
    }

    public void Init()
    {
        if (Obj == null) return;
        tg_option = Obj.Get<UIToggle>()!;
        img_img = tg_option.Node.Find("img")!.image();
        amt_btn = Obj.Get<Animator>();
        tg_option.Changed += isOn => FocusState = isOn;
        listeners = new Listeners(this);
        listeners.On(Events.REFOCUS_FURNITURE_SUB_CLASSIFY, ClassifyRefocusHandle);
        listeners.On(Events.EDIT_REFRESH, EditRefresh);
    }

    public void LoadData()
    {
        tg_option!.Group = group;
        FurContent.Node.SetParent(list.Viewport!.Node, keepPose: false);
        FurContent.Node.Active = false;
        ba_furnitures = FurContent.Node.Get<BaseAdapter>()!;
        ba_furnitures.callback = BindFurniture;
        ba_furnitures.CreateInstanceFinishHandle = () => ifFurnitureLoaded = true;
        SubLayout.ApplyLayout(FurContent, list, FurContent);
        img_img!.Picture = kind.classifyIcon;
        img_img.SetNativeSize();
    }

    static void BindFurniture(Node view, object item, int position)
    {
        var piece = (EFurNormal.FurnitureItem)item;
        piece.Obj = view;
        piece.InitUI();
        piece.LoadData();
    }

    void ChangeFocusState(bool isFocused)
    {
        focusState = isFocused;
        FurContent.Node.Active = isFocused;
        if (!isFocused)
        {
            ReleasePreviews();
            return;
        }
        list.Content = FurContent;
        LoadFurnitures();
    }

    void LoadFurnitures()
    {
        if (ifFurnitureLoaded)
        {
            foreach (var piece in AllFurnitures) piece.LoadData();
            return;
        }
        AllFurnitures.ContainerClear();
        AllFurnitures.AddRange(Rows().Select(row => new EFurNormal.FurnitureItem(row, list)));
        ba_furnitures!.Init(AllFurnitures, AdapterReloadType.Clear);
    }

    /// <summary>What the child has been given comes first.</summary>
    IEnumerable<editFurnitureItem> Rows()
    {
        var hasGift = CommonGiftManager.Instance.GiftSaveProfile.ReceivedGifts.ContainsKey(ProductGift);
        var hasChristmasGift = World.Current.Preferences.Int(UIChristmas.WinterWardrobeKey) == 1;
        return DataManager.Instance.p_editFurniture!.Dict.Values
            .Where(row => row.id / 1000 == kind.classifyId && row.productRelated switch
            {
                <= LastFreeProduct => true,
                ChristmasProduct => hasChristmasGift,
                _ => hasGift,
            })
            .OrderByDescending(row => row.productRelated > LastFreeProduct);
    }

    /// <summary>A gift may have brought new pieces.</summary>
    void EditRefresh()
    {
        ifFurnitureLoaded = false;
        if (FurContent.Node.ActiveInTree) LoadFurnitures();
    }

    void ClassifyRefocusHandle(EditFurnitureType shown)
    {
        if (shown != MainType || !FocusState) return;
        LoadFurnitures();
        amt_btn?.SetTrigger("show");
    }

    internal void ReleasePreviews()
    {
        foreach (var piece in AllFurnitures) piece.ReleasePreview();
    }

    public void Dispose()
    {
        listeners?.End();
        AllFurnitures.ContainerClear();
    }
}
