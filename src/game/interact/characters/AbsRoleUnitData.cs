using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>One character of a group, and its unit, which lives on from scene to scene.</summary>
public abstract class AbsRoleUnitData : IDisposable
{
    const string HideRootName = "RoleHideRoot";
    static readonly Vector3 OutOfSight = new(-100000, 0, 0);

    public tazuRoleItem? RoleCfg { get; set; }

    /// <summary>Null when the character is gone for good.</summary>
    public virtual ITazuUnit? RoleInstance { get; set; }

    /// <summary>Where characters are that nobody sees.</summary>
    static Node RoleHideRoot => World.Current.FindTagged(HideRootName) ?? MakeHideRoot();

    static Node MakeHideRoot()
    {
        var root = new Node(HideRootName) { Tag = HideRootName, Position = OutOfSight };
        World.Current.Survives(root);
        return root;
    }

    /// <summary>Takes the character out of sight, until somebody shows it again.</summary>
    public virtual void HideRole()
    {
        if (RoleInstance?.UnitView.TrsTazu is not { } view) return;
        view.SetParent(RoleHideRoot);
        view.LocalPosition = Vector3.Zero;
    }

    /// <summary>Sends the character back to where it began.</summary>
    public virtual void Dispose()
    {
        if (RoleInstance is { } role) Events.TRY_ROLLBACK_TARGET_UNIT.Send(role.UnitIndex);
        RoleInstance = null;
    }

    /// <summary>Takes the character out of the world.</summary>
    public virtual void DelRole()
    {
        if (RoleInstance is { } role) TazuInteractManager.Instance.DeleteUnit(role.UnitIndex);
        RoleInstance = null;
    }
}

/// <summary>A character that is as it was drawn.</summary>
public sealed class CommonRoleUnitData : AbsRoleUnitData;
