using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An eyelid brush: held over a character's eyes it paints them, and flies back to its place. Its 0,0 is its tip.</summary>
public sealed class TazuDraggerRoleMakeup(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.RoleMakeUp;

    protected override Vector3 ProbePoint => View.Position;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (HoverProbe.Find(ProbePoint, TazuHolderRoleNew.AllRoles, HasEyesThere) is not { } role) return;
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_WEARING, View.Position);
        PlaySound(GameConfig.CHANGE_CLOTHES_AUDIO_ID);
        Send(Events.TRY_ROLE_SHOW_EYESHADOW, role.UnitIndex);
        SendHome();
    }

    /// <summary>Those who wait on the strip are out of reach, wherever their shapes lie.</summary>
    bool HasEyesThere(TazuHolderRoleNew role, TouchShape shape) =>
        role.UnitInScene == UnitInScene && role.RoleUnitView?.MainBody.IsHoveringOnEye(shape) == true;
}
