using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The strip's lists: every character that is in no scene, in one list for each class.</summary>
public sealed partial class UITazuInteract
{
    public enum EPeopleClass
    {
        Invalid,
        Animal,
        People,

        /// <summary>Characters that the child has made.</summary>
        Nieren,
    }

    // Unit rows of the characters
    const int LastAnimal = 111020, FirstPerson = 111027, LastPerson = 111046;

    readonly OrderedDictionary<EPeopleClass, RoleList> lists = [];
    Node box = null!;    // the tabs stand in it like cards
    bool ifRoleListInit;
    EPeopleClass peopleState;

    public IReadOnlyList<TazuRoleItem> AllRoles => lists[EPeopleClass.Animal].Items;

    public IReadOnlyList<TazuRoleItem> AllPeople => lists[EPeopleClass.People].Items;

    public IReadOnlyList<TazuRoleItem> AllNieren => lists[EPeopleClass.Nieren].Items;

    /// <summary>The class that the strip shows.</summary>
    public EPeopleClass PeopleState
    {
        get => peopleState;
        set
        {
            if (value == EPeopleClass.Invalid || value == peopleState) return;
            ChangePeopleState(value);
            peopleState = value;
        }
    }

    /// <summary>False while the cells are still sliding aside for the last character that was dropped here.</summary>
    public bool CanAcceptUserInput => !lists.Values.Any(list => list.IsMakingRoom);

    static EPeopleClass ClassOf(ITazuUnit role) => role.TazuUnitCfg.id switch
    {
        <= LastAnimal => EPeopleClass.Animal,
        >= FirstPerson and <= LastPerson => EPeopleClass.People,
        _ => EPeopleClass.Nieren,
    };

    void InitLists()
    {
        box = rts_b.Node.Find("box")!;
        lists[EPeopleClass.Animal] = new RoleList(rts_b.Node, "animal", "content");
        lists[EPeopleClass.People] = new RoleList(rts_b.Node, "people", "contentpeople");
        lists[EPeopleClass.Nieren] = new RoleList(rts_b.Node, "nieren", "contentnieren");
        foreach (var list in lists.Values) UUIEventMultListener.Get(list.Tab).OnClick = BtnSwitchClass;
        ConnectItems(this);
    }

    /// <summary>Points the items' shared callbacks at a window, or at none.</summary>
    static void ConnectItems(UITazuInteract? window)
    {
        TazuRoleItem.HaulOutItemHandle = window == null ? null : window.HaulOutRoltItem;
        TazuRoleItem.SetBackItemHandle = window == null ? null : window.SetCurHualOutItemBack;
        TazuRoleItem.InterruptTimerHandle = window == null ? null : window.InterruptWait;
        TazuRoleItem.CompleteInterruptHandle = window == null ? null : window.InterruptComplete;
        TazuRoleItem.ResetTimerHandle = window == null ? null : window.ResetWait;
        TazuRoleItem.CurHaulOutRole = null;
    }

    public void BtnSwitchClass(Node tab)
    {
        if (!ifBtnSwitchValid) return;
        ResetWait();
        PeopleState = lists.FirstOrDefault(each => each.Value.Tab == tab).Key;
    }

    /// <summary>Leads into the character creator. For a button of the window; ours has the create cell instead.</summary>
    public void BtnCreateHandle(Node button) => UICreateRole.ForceEnter(UICreateRole.EEnterType.UIBtn);

    void ChangePeopleState(EPeopleClass chosen)
    {
        foreach (var (kind, list) in lists) list.Choose(kind == chosen);
        sr_roles.Content = lists[chosen].Content;
    }

    /// <summary>The strip first opens on the people; in a game without any, on the animals.</summary>
    void ChooseFirstTab()
    {
        if (peopleState != EPeopleClass.Invalid) return;
        PeopleState = AllCharacters[EPeopleClass.People].Any() ? EPeopleClass.People : EPeopleClass.Animal;
    }

    void ShowTabs(bool areShown)
    {
        foreach (var list in lists.Values) list.ShowTab(areShown);
        box.Active = areShown;
    }

    // Filling and emptying

    /// <summary>Every character that exists, on the strip or in a scene, by class.</summary>
    static ILookup<EPeopleClass, AbsRoleUnitData> AllCharacters => TazuRolesManager.Instance.AllRoleDatas.Values
        .SelectMany(roles => roles.AllRoles).Where(role => role.RoleInstance != null).ToLookup(role => ClassOf(role.RoleInstance!));

    /// <summary>A new item for a character, in no list yet.</summary>
    public TazuRoleItem GenNewRoleItem(AbsRoleUnitData dat) => new(this, dat);

    static void TazuRoleDVCallback(Node cell, object item, int position)
    {
        var role = (TazuRoleItem)item;
        role.Obj = cell;
        role.Init();
        role.LoadData();
    }

    /// <summary>Builds the lists, unless they are built, from all characters that are in no scene and not hauled out.</summary>
    void InitRoles()
    {
        if (ifRoleListInit) return;
        ifRoleListInit = true;
        var everybody = AllCharacters;
        foreach (var (kind, list) in lists)
        {
            var waiting = everybody[kind].Where(IsWaiting).Select(GenNewRoleItem).ToList();
            if (kind == EPeopleClass.Animal) waiting.Shuffle();
            if (kind == EPeopleClass.Nieren) waiting.Insert(0, new CreateRoleItem(this));
            list.Fill(waiting, sr_roles.Margin.Left);
        }
    }

    static bool IsWaiting(AbsRoleUnitData role) => role.RoleInstance!.UnitInScene == null && role != TazuRoleItem.CurHaulOutRole?.RoleData;

    /// <summary>Empties the lists. They are built again when the strip next opens.</summary>
    public void ClearAllRoles()
    {
        ifRoleListInit = false;
        foreach (var list in lists.Values) list.Clear();
    }

    /// <summary>Rebuilds the lists after characters were added, removed or changed.</summary>
    void RoleTypeRoleDataChangeHandle(int type, UICreateRole.DRoleChange change)
    {
        if (!TazuRolesManager.Instance.AllRoleDatas.TryGetValue(type, out var roles)) return;
        change.ReCalculate();
        roles.ReGeneratorRoles(change);
        TazuInteractUtils.Instance.SaveRoleData();
        ClearAllRoles();
        InitRoles();
        roles.RegenerateRoleFinishHandle();
    }

    // Between the strip and a finger

    /// <summary>Takes an item out of its list, so that its cell can follow the finger.</summary>
    public void HaulOutRoltItem(TazuRoleItem item)
    {
        TazuRoleItem.CurHaulOutRole = item;
        item.Obj!.SetParent(sr_roles.Node);
        ListOf(item).Remove(item);
    }

    /// <summary>Inserts the hauled-out item at the slot nearest to its cell.</summary>
    public void SetCurHualOutItemBack(TazuRoleItem item)
    {
        if (!item.isHaulOut) return;
        var list = ListOf(item);
        list.Insert(list.SlotAt(item.Obj!.Position.X), item);
    }

    RoleList ListOf(TazuRoleItem item) => lists[ClassOf(item.RoleInstance!)];

    /// <summary>The highest draw order of the listed animals.</summary>
    public int GetCurRolesMaxOrder() => AllRoles.Where(item => item.TazuRoleCfg?.isRealRole == 1)
        .Max(item => item.RoleInstance?.RenderOrder.OrderMax) ?? GameConfig.TAZU_ROLE_UI_BASE_ORDER;

    // Between the strip and the scenes

    /// <summary>Inserts a character from the room at the slot nearest to a world point, and shows that character's tab.</summary>
    public void AddRoleAtPos(ITazuUnit role, Vector3 pos)
    {
        PeopleState = ClassOf(role);
        Add(role, pos, dropArea: lists[PeopleState].Content);
    }

    /// <summary>Inserts a character without animation and without changing the tab.</summary>
    public void AddRoleAtPosImmediately(ITazuUnit role, Vector3 pos) => Add(role, pos, rts_tmpContent)?.Arrive();

    RoleList? Add(ITazuUnit role, Vector3 pos, RectTransform dropArea)
    {
        InterruptWait();
        if (TazuRolesManager.Instance.FindRoleUnitFromIndex(role.UnitIndex) is not { } data) return null;
        if (!ifRoleListInit)
        {
            data.HideRole();    // the character is listed when the strip next opens
            return null;
        }
        var list = lists[ClassOf(role)];
        var first = Math.Min(1, list.Items.Count);    // the first place stays taken
        list.Insert(Math.Max(first, list.SlotAt(pos.X)), new TazuRoleItem(this, data) { rts_tmpContent = dropArea });
        return list;
    }

    /// <summary>Moves a character into a scene, out of its list if it is listed; null when no character has this id.</summary>
    public ITazuUnit? AddRoleToScene(int insid, ITazuScene? scene)
    {
        var item = lists.Values.SelectMany(list => list.Items).FirstOrDefault(item => item.RoleInstance?.UnitIndex.InsId == insid);
        var role = item?.RoleInstance ?? FindRoleFromTotalRoleData(insid);
        if (role == null || scene == null) return role;

        InterruptWait();
        TazuInteractManager.Instance.AddRoleBaseDataToScene(role, scene);
        TazuInteractUtils.ResetSortingLayer(role, SortingLayer.Default);
        if (item == null) return role;
        ListOf(item).Remove(item);
        item.Dispose();
        return role;
    }

    static ITazuUnit? FindRoleFromTotalRoleData(int insid) =>
        TazuIndex.TryFindIndByInsId(insid, out var index) ? TazuRolesManager.Instance.FindRoleUnitFromIndex(index)?.RoleInstance : null;
}
