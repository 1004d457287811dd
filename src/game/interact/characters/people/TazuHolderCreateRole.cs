using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The floor before the door of the creator's room, where the people arrive whom a child has just made.</summary>
[Needs("droparea", "min", "max", "genroot")]
public sealed class TazuHolderCreateRole(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const float Elbowroom = 1.5f;

    Node trsGenRoot => Find("genroot");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.TRY_SYNC_CREATEROLE_TO_SCENE, Welcome);
    }

    /// <summary>The place before the door, or the nearest free one beside it: on one spot, people would hide each other.</summary>
    Vector3 FreePlace()
    {
        var eachSide = (int)((trsMax.Position.X - trsMin.Position.X) / 2 / Elbowroom);
        var steps = Enumerable.Range(-eachSide, 2 * eachSide + 1).OrderBy(Math.Abs);
        return steps.Select(step => trsGenRoot.Position + Vector3.UnitX * step * Elbowroom).MinBy(CrowdAt);
    }

    int CrowdAt(Vector3 place) => TazuHolderRoleNew.AllRoles
        .Count(role => ContainedUnits.ContainsKey(role.UnitIndex) && Math.Abs(role.TrsDropRoot.Position.X - place.X) < Elbowroom / 2);

    /// <param name="visit">The row of the unit that is meant, and what has happened in the creator.</param>
    void Welcome(UICreateRole.DRoleChange visit)
    {
        foreach (var saveInd in visit.AddRoles)
        {
            if (!TazuRolesManager.Instance.AllCreatedRoleDict.TryGetValue(saveInd, out var person)) continue;
            if (TazuInteractManager.RolePanel?.AddRoleToScene(person.UnitIndex.InsId, UnitInScene) == null) continue;
            var placer = person.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
            SetPlacerOnHolder(placer, HoldId.Polygon, FreePlace(), ifOrder: true, ifImmediately: true);
            Send(Events.REDIRECT_TAZUCAM_POS, View.Position.X);
            Send(Events.NEW_ROLE_CREATED);
        }
        Save();
        TazuInteractUtils.Instance.SaveAll();
        ReorderScene();
    }
}

public class CreateRoleHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
