using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>One character of a group.</summary>
public abstract class AbsRoleUnitData
{
    const string HideRootName = "RoleHideRoot";
    static readonly Vector3 OutOfSight = new(-100000, 0, 0);

    public tazuRoleItem? RoleCfg { get; set; }

    /// <summary>Its unit, which lives on from scene to scene.</summary>
    public virtual ITazuUnit? RoleInstance { get; set; }

    /// <summary>Where characters are that nobody sees.</summary>
    static Node RoleHideRoot => World.Current.FindTagged(HideRootName) ?? new Node(HideRootName) { Tag = HideRootName, Position = OutOfSight };

    /// <summary>Takes the character out of sight, until somebody shows it again.</summary>
    public virtual void HideRole()
    {
        if (RoleInstance?.UnitView.TrsTazu is not { } view) return;
        view.SetParent(RoleHideRoot);
        view.LocalPosition = Vector3.Zero;
    }
}
