/*
 * Builds hidden characters when their event fires, and lists them in a later step. The event
 * handler adds them to Built, saves, and announces their instance numbers. ReGeneratorRoles then
 * lists the characters with the numbers it is given, and RegenerateRoleFinishHandle reports the
 * event, for which the two tmp fields keep the latest event and its new characters.
 */
namespace QuorrinWorld.Interact;

/// <summary>Characters that come out of hiding when the child finds them.</summary>
public sealed class EventBindingNormalRoleData : UnlockedRoleData
{
    /// <summary>The role rows that each event unlocks.</summary>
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

    /// <summary>The group starts empty.</summary>
    public override void LoadDefData() { }

    /// <summary>An unlocked character is listed, even when the game ended before the strip could show it.</summary>
    protected override bool IsListed(int insId, SceneAvailableData saved) => true;

    protected override SceneAvailableData NewSaveData() => new EventBindingData();

    void UnlockRoleEventTriggerHandle(GameEvent found)
    {
        (tmpTriggerEvent, tmpTriggerRoleIds) = (found, []);
        // Rows that already have a character drop out, so an event that fires again builds, saves
        // and announces nothing.
        var rows = RowsNotBuilt(EveBindRoleDict[found]);
        if (rows.Count == 0) return;
        foreach (var row in rows)
        {
            if (Build(row, new()) is not { } role) continue;
            tmpTriggerRoleIds.Add(role.RoleInstance!.UnitIndex.InsId);
            Built.Add(role);
        }
        // Saved before the announcement: the new characters are so far only in Built, and
        // GetSaveData writes that list too.
        TazuInteractUtils.Instance.SaveAll();
        Events.ROLETYPE_ROLEDATA_CHANGED.Send(new((int)RoleType, new() { AddRoles = [.. tmpTriggerRoleIds] }));
    }

    public override void ReGeneratorRoles(UICreateRole.DRoleChange rchange)
    {
        // Numbers without a character in Built are skipped, and so are characters already listed,
        // so a repeated call adds no duplicates.
        foreach (var insId in rchange.AddRoles)
            if (Built.Find(role => role.RoleInstance?.UnitIndex.InsId == insId) is { } role && !Listed.Contains(role)) Listed.Add(role);
    }

    public override void RegenerateRoleFinishHandle()
    {
        if (tmpTriggerEvent is { } found)
            Events.TRIGGER_EVENT_UNLOCK_ROLE_UNLOCK_FINISHED.Send(new(found.Id.Number, tmpTriggerRoleIds));
    }

    /// <summary>What this group saves.</summary>
    public sealed class EventBindingData : SceneAvailableData;
}
