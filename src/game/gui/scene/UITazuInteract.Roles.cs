using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Who waits on the strip: every character that is in no scene, in a list for each class.</summary>
public sealed partial class UITazuInteract
{
    public enum EPeopleClass
    {
        Invalid,
        Animal,
        People,

        /// <summary>Those that the child has made.</summary>
        Nieren,
    }

    // Unit rows of the characters
    const int LastAnimal = 111020, FirstPerson = 111027, LastPerson = 111046;

    // Pixels of the canvas
    const float BoxWidth = 470, CardWidth = 132;

    readonly OrderedDictionary<EPeopleClass, RoleList> lists = [];
    readonly HashSet<EPeopleClass> known = [];    // classes of which there is anybody, here or in a scene
    RectTransform box = null!;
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
            peopleState = value;
            foreach (var (kind, list) in lists) list.Choose(kind == value);
            sr_roles.Content = lists[value].Content;
        }
    }

    /// <summary>The strip takes a character from the room: nobody on it is still moving up for the last one.</summary>
    public bool CanAcceptUserInput => !lists.Values.Any(list => list.IsMakingRoom);

    static EPeopleClass ClassOf(ITazuUnit role) => role.TazuUnitCfg.id switch
    {
        <= LastAnimal => EPeopleClass.Animal,
        >= FirstPerson and <= LastPerson => EPeopleClass.People,
        _ => EPeopleClass.Nieren,
    };

    void InitLists()
    {
        box = rts_b.Node.Find("box")!.Get<RectTransform>()!;
        lists[EPeopleClass.Animal] = new RoleList(rts_b.Node, "animal", "content");
        lists[EPeopleClass.People] = new RoleList(rts_b.Node, "people", "contentpeople");
        lists[EPeopleClass.Nieren] = new RoleList(rts_b.Node, "nieren", "contentnieren");
        foreach (var (kind, list) in lists) UUIEventMultListener.Get(list.Tab).OnClick = _ => BtnSwitchClass(kind);
    }

    void BtnSwitchClass(EPeopleClass kind)
    {
        if (ifBtnSwitchValid) PeopleState = kind;
    }

    /// <summary>A class of which there is nobody has no card in the box, and for a single one there is nothing to choose.</summary>
    void ShowTabs(bool areShown)
    {
        areShown &= known.Count > 1;
        foreach (var (kind, list) in lists) list.ShowTab(areShown && known.Contains(kind));
        box.Node.Active = areShown;
    }

    /// <summary>The box reaches only as far into the screen as there are cards in it, and the characters begin beside it.</summary>
    void MakeRoomForBox()
    {
        var missing = lists.Count - known.Count;
        box.AnchoredPosition = box.AnchoredPosition with { X = -CardWidth * missing };
        sr_roles.Margin = sr_roles.Margin with { Left = known.Count > 1 ? BoxWidth - CardWidth * missing : sr_roles.Margin.Right };
    }

    // Filling and emptying

    /// <summary>Fills the strip, unless it is filled: with everybody who is in no scene and in no hand.</summary>
    void InitRoles()
    {
        if (ifRoleListInit) return;
        ifRoleListInit = true;
        var everybody = TazuRolesManager.Instance.AllRoleDatas.Values.SelectMany(roles => roles.AllRoles)
            .Where(role => role.RoleInstance != null).ToLookup(role => ClassOf(role.RoleInstance!));
        known.Clear();
        known.UnionWith(everybody.Select(kind => kind.Key));
        MakeRoomForBox();
        foreach (var (kind, list) in lists)
        {
            var waiting = everybody[kind].Where(IsWaiting).Select(role => new TazuRoleItem(this, role)).ToList();
            if (kind == EPeopleClass.Animal) waiting.Shuffle();
            list.Fill(waiting, sr_roles.Margin.Left);
        }
        if (!known.Contains(peopleState)) PeopleState = known.Contains(EPeopleClass.People) ? EPeopleClass.People : EPeopleClass.Animal;
    }

    static bool IsWaiting(AbsRoleUnitData role) => role.RoleInstance!.UnitInScene == null && role != TazuRoleItem.CurHaulOutRole?.RoleData;

    /// <summary>Everybody leaves the strip. It fills again when it comes up.</summary>
    public void ClearAllRoles()
    {
        ifRoleListInit = false;
        foreach (var list in lists.Values) list.Clear();
    }

    /// <summary>Characters have come, gone or changed.</summary>
    void RoleTypeRoleDataChangeHandle(DKValue<int, UICreateRole.DRoleChange> changed)
    {
        if (!TazuRolesManager.Instance.AllRoleDatas.TryGetValue(changed.key, out var roles)) return;
        changed.value.ReCalculate();
        roles.ReGeneratorRoles(changed.value);
        TazuInteractUtils.Instance.SaveRoleData();
        ClearAllRoles();
        InitRoles();
        roles.RegenerateRoleFinishHandle();
    }

    // Between the strip and a finger

    internal void HaulOutRoltItem(TazuRoleItem item)
    {
        item.Obj!.SetParent(sr_roles.Node);
        ListOf(item).Remove(item);
    }

    internal void SetCurHualOutItemBack(TazuRoleItem item)
    {
        var list = ListOf(item);
        list.Insert(list.SlotAt(item.Obj!.Position.X), item);
    }

    RoleList ListOf(TazuRoleItem item) => lists[ClassOf(item.RoleInstance!)];

    /// <summary>The highest order in which anybody on the strip is drawn.</summary>
    internal int GetCurRolesMaxOrder() => lists.Values.SelectMany(list => list.Items)
        .Select(item => item.RoleInstance?.RenderOrder.OrderMax ?? 0).Append(GameConfig.TAZU_ROLE_UI_BASE_ORDER).Max();

    // Between the strip and the scenes

    /// <summary>A character from the room has been dropped on the strip, at a place of the world.</summary>
    public void AddRoleAtPos(ITazuUnit role, Vector3 pos)
    {
        PeopleState = ClassOf(role);
        Add(role, pos);
    }

    /// <summary>A character returns by itself: it stands there at once, and the strip goes on showing what it shows.</summary>
    public void AddRoleAtPosImmediately(ITazuUnit role, Vector3 pos) => Add(role, pos)?.Arrive();

    RoleList? Add(ITazuUnit role, Vector3 pos)
    {
        ResetWait();
        if (TazuRolesManager.Instance.FindRoleUnitFromIndex(role.UnitIndex) is not { } data) return null;
        if (!ifRoleListInit)
        {
            data.HideRole();    // it will be there with the others when the strip comes up
            return null;
        }
        var list = lists[ClassOf(role)];
        var first = Math.Min(1, list.Items.Count);    // the first place stays taken
        list.Insert(Math.Max(first, list.SlotAt(pos.X)), new TazuRoleItem(this, data));
        return list;
    }

    public ITazuUnit? AddRoleToScene(int insid, ITazuScene? scene)
    {
        var item = lists.Values.SelectMany(list => list.Items).FirstOrDefault(item => item.RoleInstance?.UnitIndex.InsId == insid);
        var role = item?.RoleInstance ?? FindRoleFromTotalRoleData(insid);
        if (role == null || scene == null) return role;

        ResetWait();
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
