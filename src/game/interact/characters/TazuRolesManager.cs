namespace QuorrinWorld.Interact;

/// <summary>Knows all characters, wherever they are.</summary>
public sealed class TazuRolesManager : Singleton<TazuRolesManager>
{
    public OrderedDictionary<int, IRoleData<AbsRoleUnitData>> AllRoleDatas { get; } = [];

    /// <summary>The character of a unit's row.</summary>
    public AbsRoleUnitData? FindRoleUnitByUnitId(int uid) =>
        AllRoleDatas.Values.Select(roles => roles.FindRoleUnitByUnitId(uid)).FirstOrDefault(role => role != null);

    public AbsRoleUnitData? FindRoleUnitFromIndex(TazuIndex index) =>
        AllRoleDatas.Values.Select(roles => roles.FindRoleUnitByIndex(index)).FirstOrDefault(role => role != null);

    public void ClearAllRoles()
    {
        foreach (var roles in AllRoleDatas.Values) roles.Dispose();
        AllRoleDatas.Clear();
    }

    public void DelAllRoles()
    {
        foreach (var roles in AllRoleDatas.Values) roles.ClearAll();
        AllRoleDatas.Clear();
    }

    /// <summary>What a made human is made of.</summary>
    public sealed class RoleGenData
    {
        public int createId;

        /// <summary>What was chosen, by the kind of choice.</summary>
        public OrderedDictionary<int, RoleSenderData> CreatedData = [];

        public void ClearData()
        {
            createId = 0;
            CreatedData.Clear();
        }

        public sealed class RoleSenderData
        {
            public int val1, val2, val3;
        }
    }
}
