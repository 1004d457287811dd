using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A character: it rests on its seat, hides while its room is being furnished, and goes home when it is left behind.</summary>
[Needs(ROLE_SIT_NODE_NAME)]
public class TazuPlacerRole : TazuPlacerDecoratorBase, ITazuEdit
{
    public const string ROLE_SIT_NODE_NAME = "sitpoint";

    public TazuPlacerRole(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        RoleSitOffset = new Vector2(0, Find(ROLE_SIT_NODE_NAME).LocalPosition.Y);
        On(Events.ON_SCENE_START_TO_HIDE, OnSceneHideHandle);
    }

    /// <summary>Where it sits, from its own middle.</summary>
    public Vector2 RoleSitOffset { get; }

    public override Vector2 RestOffset => RoleSitOffset;

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        var wasEditing = InEditState;
        base.OnEditStatChangedHandle(scene);
        if (InEditState != wasEditing) ChangeState(InEditState);
    }

    /// <summary>Vanishes with a puff, and comes back with one.</summary>
    protected virtual void ChangeState(bool val)
    {
        if (View.Layer != GameConfig.TazuLayer) return;
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, View.Position);
        View.Active = !val;
    }

    /// <summary>The furniture in which it sits is about to be deleted.</summary>
    public override void ReadyToDeleteHandle(TazuIndex furniture)
    {
        if (!TazuInteractUtils.Instance.TraversePlacerNodes(furniture.InsId, held => held == UnitIndex.InsId)) return;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        Send(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, UnitIndex);
    }

    /// <summary>The child leaves the scene, and the character doesn't stay behind.</summary>
    void OnSceneHideHandle(DKValue<int, int> change)
    {
        if (UnitInScene?.TazuSceneCfg.id == change.key && PlacerHolder != null) Send(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, UnitIndex);
    }
}
