namespace QuorrinWorld.Interact;

/// <summary>The registry of all characters, in scenes or not.</summary>
public sealed partial class TazuRolesManager : Singleton<TazuRolesManager>
{
    /// <summary>The groups, by their <see cref="ERoleType"/>.</summary>
    public OrderedDictionary<int, IRoleData<AbsRoleUnitData>> AllRoleDatas { get; } = [];

    /// <summary>The units of all humans that were made in the creator, by save index.</summary>
    public OrderedDictionary<int, ITazuUnit> AllCreatedRoleDict { get; } = [];

    internal List<TazuHolderRoleNew> AllBodies { get; } = [];

    /// <summary>The character that was built from a unit row.</summary>
    public AbsRoleUnitData? FindRoleUnitByUnitId(int uid) =>
        AllRoleDatas.Values.Select(roles => roles.FindRoleUnitByUnitId(uid)).FirstOrDefault(role => role != null);

    public AbsRoleUnitData? FindRoleUnitFromIndex(TazuIndex index) =>
        AllRoleDatas.Values.Select(roles => roles.FindRoleUnitByIndex(index)).FirstOrDefault(role => role != null);

    /// <summary>Finds a listed character and its group by instance number.</summary>
    public bool TryFindRoleFromData(int insid, out int roletype, out AbsRoleUnitData? role)
    {
        foreach (var (type, roles) in AllRoleDatas)
        {
            role = roles.AllRoles.FirstOrDefault(one => one.RoleInstance?.UnitIndex.InsId == insid);
            roletype = type;
            if (role != null) return true;
        }
        (roletype, role) = (0, null);
        return false;
    }

    /// <summary>Clears a human's creator choice because the garment was taken off. False when the choice is another one.</summary>
    public bool TryRemoveWearFromCreateData(int saveInd, int bannertype, int detailid)
    {
        if (!CreatedRoleUnitData.CreatedRoleGenDict.TryGetValue(saveInd, out var made)) return false;
        if (!made.CreatedData.TryGetValue(bannertype, out var choice) || choice.val1 != detailid) return false;
        choice.val1 = 0;
        return true;
    }

    /// <summary>Removes a made human from the registry and asks for a reset of its unit.</summary>
    public void ReleaseCreatedRole(ITazuUnit role)
    {
        foreach (var (saveInd, made) in AllCreatedRoleDict.ToArray())
            if (made.UnitIndex == role.UnitIndex) AllCreatedRoleDict.Remove(saveInd);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(role.UnitIndex);
    }

    /// <summary>Disposes all groups, which resets their listed characters.</summary>
    public void ClearAllRoles()
    {
        foreach (var roles in AllRoleDatas.Values.ToArray()) roles.Dispose();
        AllRoleDatas.Clear();
        AllCreatedRoleDict.Clear();
    }

    /// <summary>Deletes all characters and forgets the groups.</summary>
    public void DelAllRoles()
    {
        foreach (var roles in AllRoleDatas.Values.ToArray())
        {
            roles.ClearAll();
            roles.RemoveEvent();
        }
        AllRoleDatas.Clear();
        AllCreatedRoleDict.Clear();
    }
}
