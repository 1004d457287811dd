namespace QuorrinWorld.Interact;

/// <summary>The humans that the child has made.</summary>
public sealed class CustomCreatedRoleData : InitCreatedRoleData
{
    const int HumanUnit = 111021;

    public override ERoleType RoleType => ERoleType.CUSTOM_CRAETED_ROLE;

    /// <summary>Builds and lists a human. The caller has stored the creator choices first.</summary>
    public void AddNewHuman(int saveid)
    {
        if (!CreatedRoleUnitData.CreatedRoleGenDict.ContainsKey(saveid)) return;
        if (Pool(new() { SaveInd = saveid }, HumanUnit, index: null) is { } human) Listed.Add(human);
    }

    /// <summary>Makes a human look as its choices say. The caller has changed those first.</summary>
    public void UpdateHuman(int saveid)
    {
        var role = Listed.Find(each => each.SaveInd == saveid);
        if (role?.RoleInstance?.GetTargetBehaviourDecorator<TazuHolderRoleHuman>() is not { } human) return;
        human.Record.LoadRoleStaticData(human);
        human.Record.SyncHumanWearDataAndViewWithCreateData(human);
        role.RoleCfg = human.TazuRoleCfg;
    }

    /// <summary>Unlists and deletes a human; what it carried goes home. The caller has removed its choices first.</summary>
    public void RemoveHuman(int saveid)
    {
        if (Listed.Find(role => role.SaveInd == saveid) is not { } human) return;
        TazuRolesManager.Instance.AllCreatedRoleDict.Remove(saveid);
        Listed.Remove(human);
        human.RoleInstance?.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()?.SendAllHome();
        human.Dispose();
    }
}
