namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>All that has happened to the characters during this visit.</summary>
    public DRoleChange RoleChange { get; } = new();

    static CustomCreatedRoleData MadeCharacters =>
        (CustomCreatedRoleData)TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.CUSTOM_CRAETED_ROLE];

    /// <inheritdoc cref="SaveAllCreateRoles"/>
    public void SyncCreateRoleData() => SaveAllCreateRoles();

    /// <summary>Makes, changes and removes the characters that live in the rooms, as the slots say. The strip then saves them.</summary>
    public void SaveAllCreateRoles()
    {
        var stored = CreatedRoleUnitData.CreatedRoleGenDict;
        RoleChange.ReCalculate();
        foreach (var choices in AllRoles.Select(slot => slot.roleEdit.GenData).OfType<TazuRolesManager.RoleGenData>())
        {
            var id = choices.createId;
            if (RoleChange.UpdateRoles.Contains(id))
            {
                stored[id] = choices;
                MadeCharacters.UpdateHuman(id);
            }
            if (RoleChange.AddRoles.Contains(id) && stored.TryAdd(id, choices))
            {
                MadeCharacters.AddNewHuman(id);
                RoleChange.HandedOver.Add(id);
            }
        }
        foreach (var id in RoleChange.RemoveRoles)
            if (stored.Remove(id)) MadeCharacters.RemoveHuman(id);
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(new((int)ERoleType.CUSTOM_CRAETED_ROLE, RoleChange));
    }

    /// <summary>The game is being closed with the creator open.</summary>
    void SaveBeforeQuitting()
    {
        SaveAllCreateRoles();
        GameCore.Modules.GuiModule.ClosePanel(WindowID);
        TazuInteractUtils.Instance.SaveAll();
    }

    /// <summary>Which characters of a group have come, gone or changed, by their save numbers.</summary>
    public sealed class DRoleChange
    {
        public List<int> AddRoles = [], RemoveRoles = [], UpdateRoles = [];

        /// <summary>New characters that an earlier save has made already, so that they can be changed and removed like old ones.</summary>
        public HashSet<int> HandedOver { get; } = [];

        /// <summary>Drops a character that came and went between two saves, and the changes to one that is yet to be made.</summary>
        public void ReCalculate()
        {
            var (unmade, removed) = (AddRoles.Except(HandedOver).ToList(), RemoveRoles);
            UpdateRoles = [.. UpdateRoles.Except(unmade).Except(removed)];
            AddRoles = [.. AddRoles.Except(removed)];
            RemoveRoles = [.. removed.Except(unmade)];
        }
    }
}
