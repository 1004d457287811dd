using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Characters that belong to a scene.</summary>
public sealed class SceneAvaliableRoleData : UnlockedRoleData
{
    /// <summary>Who belongs to which scene, by their rows.</summary>
    static readonly OrderedDictionary<int, int[]> DefSceneRoleDict = new() { [35] = [], [37] = [20998, 20999] };

    public override ERoleType RoleType => ERoleType.SCENE_AVALIABLE_ROLE;

    protected override void AddEvent() => Listeners.On(Events.ROLEDAT_VERSION_CHANGED, BuildMissing);

    public override void LoadDefData()
    {
        Met.Clear();
        Built.Clear();
        BuildMissing();
    }

    void BuildMissing()
    {
        foreach (var id in DefSceneRoleDict.Values.SelectMany(roles => roles))
        {
            if (DataManager.Instance.p_tazuRole?.Dict.GetValueOrDefault(id) is not { } row || Has(row) || Build(row, new()) is not { } role) continue;
            Built.Add(role);
            Met.Add(role);
        }
    }

    public override void ReGeneratorRoles(UICreateRole.DRoleChange rchange) =>
        Met.AddRange(Built.Except(Met).ToArray());
}
