using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The placer of a character. A character rests on its seat node, hides while its room is being furnished, and returns to
/// the strip when its scene is left.
/// </summary>
[Needs(ROLE_SIT_NODE_NAME)]
public class TazuPlacerRole : TazuPlacerDecoratorBase, ITazuEdit
{
    public const string ROLE_SIT_NODE_NAME = "sitpoint";

    public TazuPlacerRole(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        RoleSitNode = Find(ROLE_SIT_NODE_NAME);
        RoleSitOffset = new Vector2(0, RoleSitNode.LocalPosition.Y);
        On(Events.ON_SCENE_START_TO_HIDE, OnSceneHideHandle);
    }

    /// <summary>Unit rows of holders that keep their characters when the scene is left. There are none so far.</summary>
    public static List<int> InvalidUnitIds { get; } = [];

    public Node RoleSitNode { get; }

    /// <summary>The offset from the view's origin to the seat node.</summary>
    public Vector2 RoleSitOffset { get; }

    public override Vector2 RestOffset => RoleSitOffset;

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        var before = InEditState;
        base.OnEditStatChangedHandle(scene);
        if (InEditState == before) return;
        ChangeState(InEditState);
    }

    /// <summary>Hides or shows the character with a puff, unless the character is on the strip.</summary>
    protected virtual void ChangeState(bool val)
    {
        // A sofa at the bin is drawn in the window, like the strip, with whoever sits on it
        var isOnStrip = View.Layer != GameConfig.TazuLayer && PlacerHolder == null;
        if (isOnStrip) return;
        TazuEffectManager.Instance.PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, View.Position);
        View.Active = !val;
    }

    /// <summary>A character in a piece of furniture that is about to be deleted returns to the strip.</summary>
    public override void ReadyToDeleteHandle(TazuIndex furniture)
    {
        if (!TazuInteractUtils.Instance.TraversePlacerNodes(furniture.InsId, held => held == UnitIndex.InsId)) return;
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        Send(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, UnitIndex);
    }

    /// <param name="change">The scene that is left, and the next one.</param>
    void OnSceneHideHandle(int scene, int next)
    {
        if (UnitInScene?.TazuSceneCfg.id != scene || PlacerHolder is not { } holder) return;
        if (!InvalidUnitIds.Contains(holder.TazuUnitCfg.id)) Send(Events.RETURN_ROLE_BACK_TO_ROLE_PANEL, UnitIndex);
    }
}
