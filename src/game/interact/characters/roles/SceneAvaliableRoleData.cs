namespace QuorrinWorld.Interact;

/// <summary>Characters that belong to a scene.</summary>
public sealed class SceneAvaliableRoleData : UnlockedRoleData
{
    /// <summary>The role rows of each scene.</summary>
    static readonly OrderedDictionary<int, int[]> DefSceneRoleDict = new() { [35] = [], [37] = [20998, 20999] };

    public override ERoleType RoleType => ERoleType.SCENE_AVALIABLE_ROLE;

    protected override void AddEvent() => Listeners.On(Events.ROLEDAT_VERSION_CHANGED, RoleDataVersionChangedHandle);

    public override void LoadDefData()
    {
        Listed.Clear();
        Built.Clear();
        BuildMissing();
    }

    /// <summary>A new version of the game may bring new characters.</summary>
    void RoleDataVersionChangedHandle() => BuildMissing();

    void BuildMissing()
    {
        foreach (var row in RowsNotBuilt(DefSceneRoleDict.Values.SelectMany(roles => roles)))
        {
            if (Build(row, new()) is not { } role) continue;
            Built.Add(role);
            Listed.Add(role);
        }
    }

    public override void ReGeneratorRoles(UICreateRole.DRoleChange rchange) =>
        Listed.AddRange(Built.Except(Listed).ToArray());
}
