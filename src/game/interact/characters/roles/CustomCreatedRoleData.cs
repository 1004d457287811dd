namespace QuorrinWorld.Interact;

/// <summary>The humans that the child has made.</summary>
public sealed class CustomCreatedRoleData : InitCreatedRoleData
{
    const int HumanUnit = 111021;

    public override ERoleType RoleType => ERoleType.CUSTOM_CRAETED_ROLE;

    /// <summary>Brings a human to life whose choices are stored.</summary>
    public void AddNewHuman(int saveid)
    {
        if (!CreatedRoleUnitData.CreatedRoleGenDict.ContainsKey(saveid)) return;
        if (Bring(new() { SaveInd = saveid }, HumanUnit, index: null) is { } human) Met.Add(human);
    }

    /// <summary>Takes a human out of the world whose choices are gone.</summary>
    public void RemoveHuman(int saveid)
    {
        if (Met.Find(role => role.SaveInd == saveid) is not { } human) return;
        TazuRolesManager.Instance.AllCreatedRoleDict.Remove(saveid);
        Met.Remove(human);
        human.Dispose();
    }
}
