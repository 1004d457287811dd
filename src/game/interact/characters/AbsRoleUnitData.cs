using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A group's entry for one character.</summary>
public interface IRoleUnitData : IDisposable
{
    /// <summary>The character's unit; null once the entry is disposed or deleted.</summary>
    ITazuUnit? RoleInstance { get; }

    /// <summary>Parks the character far outside the visible world.</summary>
    void HideRole();
}

/// <summary>Ties a row of the role table to its unit, which lives on from scene to scene.</summary>
public abstract class AbsRoleUnitData : IRoleUnitData
{
    const string HideRootName = "RoleHideRoot";
    static readonly Vector3 OutOfSight = new(-100000, 0, 0);

    public tazuRoleItem? RoleCfg { get; set; }

    public virtual ITazuUnit? RoleInstance { get; set; }

    /// <summary>The parent of all parked characters. It is switched off, so that they cost a tick nothing.</summary>
    public static Node RoleHideRoot => World.Current.FindTagged(HideRootName) ?? MakeHideRoot();

    static Node MakeHideRoot()
    {
        var root = new Node(HideRootName) { Tag = HideRootName, Position = OutOfSight, Active = false };
        root.Add<InTheWings>();
        World.Current.Survives(root);
        return root;
    }

    public virtual void HideRole()
    {
        if (RoleInstance?.UnitView.TrsTazu is not { } view) return;
        view.SetParent(RoleHideRoot);
        view.LocalPosition = Vector3.Zero;
    }

    /// <summary>Asks for a reset of the character's unit.</summary>
    public virtual void Dispose()
    {
        if (RoleInstance is { } role) Events.TRY_ROLLBACK_TARGET_UNIT.Send(role.UnitIndex);
        RoleInstance = null;
    }

    /// <summary>Deletes the character's unit.</summary>
    public virtual void DelRole()
    {
        if (RoleInstance is { } role) TazuInteractManager.Instance.DeleteUnit(role.UnitIndex);
        RoleInstance = null;
    }
}

/// <summary>A character whose look is fixed by its drawing.</summary>
public sealed class CommonRoleUnitData : AbsRoleUnitData;
