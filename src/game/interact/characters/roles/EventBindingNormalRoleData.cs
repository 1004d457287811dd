using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Characters that come out of hiding when the child finds them.</summary>
public sealed class EventBindingNormalRoleData : UnlockedRoleData
{
    /// <summary>Who comes with which event, by their rows.</summary>
    static readonly OrderedDictionary<GameEvent, int[]> EveBindRoleDict = new()
    {
        [Events.UNLOCK_HALLOWEEN_UP_ROLE] = [20002],
        [Events.UNLOCK_HALLOWEEN_DOWN_ROLE] = [20001],
    };

    GameEvent? tmpTriggerEvent;
    List<int> tmpTriggerRoleIds = [];

    public override ERoleType RoleType => ERoleType.EVENT_BINDING_ROLE;

    protected override void AddEvent()
    {
        foreach (var found in EveBindRoleDict.Keys) Listeners.On(found, () => UnlockRoleEventTriggerHandle(found));
    }

    /// <summary>Nobody: they wait to be found.</summary>
    public override void LoadDefData() { }

    /// <summary>Whoever was found is met, even if the child left before that was shown.</summary>
    protected override bool IsMet(int insId, SceneAvailableData saved) => true;

    void UnlockRoleEventTriggerHandle(GameEvent found)
    {
        (tmpTriggerEvent, tmpTriggerRoleIds) = (found, []);
        var rows = EveBindRoleDict[found].Select(id => DataManager.Instance.GetTazuRoleItemByID(id)).OfType<tazuRoleItem>().Where(row => !Has(row)).ToList();
        if (rows.Count == 0) return;
        foreach (var row in rows)
        {
            if (Build(row, new()) is not { } role) continue;
            tmpTriggerRoleIds.Add(role.RoleInstance!.UnitIndex.InsId);
            Built.Add(role);
        }
        TazuInteractUtils.Instance.SaveAll();
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(
            new((int)RoleType, new() { AddRoles = [.. tmpTriggerRoleIds] }));
    }

    public override void ReGeneratorRoles(UICreateRole.DRoleChange rchange)
    {
        foreach (var insId in rchange.AddRoles)
            if (Built.Find(role => role.RoleInstance?.UnitIndex.InsId == insId) is { } role && !Met.Contains(role)) Met.Add(role);
    }

    public override void RegenerateRoleFinishHandle()
    {
        if (tmpTriggerEvent is { } found)
            Events.TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED.Send(new(found.Id.Number, tmpTriggerRoleIds));
    }
}
