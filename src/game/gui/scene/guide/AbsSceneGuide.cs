using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A step of the guide through edit mode.</summary>
public interface ISceneGuide
{
    /// <summary>What the step shows. Seen while the step runs.</summary>
    Node Root { get; }

    /// <summary>Ends when the child has done what the step shows.</summary>
    IEnumerator ExecuteGuide();
}

/// <summary>Base of the guide's steps. All of them are made when the guide begins.</summary>
public abstract class AbsSceneGuide(Node root) : ISceneGuide, IDisposable
{
    public Node Root => root;

    /// <summary>The window that the guide explains.</summary>
    protected static UITazuInteract Panel => (UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!;

    protected static bool IsFurnishing => Panel.editAnim.TweenState == UITazuInteract.ITazuTween.ETweenState.End;

    public abstract IEnumerator ExecuteGuide();

    public virtual void Dispose() { }
}

/// <summary>Base of the steps in which something is dragged: a hand shows the way, again and again.</summary>
public abstract class DragGuide(Node root) : AbsSceneGuide(root)
{
    const float Raised = -15, PressTime = 0.6f, WayTime = 1, LiftTime = 1;

    readonly Node rts_tip = root.Find("tip")!, rts_img_tip = root.Find("tip/tip")!;
    Sequence? seq;

    protected bool IsHandShown => seq != null;

    /// <param name="to">A place in the world, like the beginning of the way.</param>
    protected void ShowHand(Vector2 from, Vector2 to)
    {
        HideHand();
        rts_tip.Active = true;
        rts_tip.Position = new Vector3(from, rts_tip.Position.Z);
        rts_img_tip.LocalAngle = Raised;
        seq = new Sequence(rts_tip)
            .Append(rts_img_tip.TurnLocalTo(0, PressTime).SetEase(Ease.InQuad))
            .Append(rts_tip.Move(new Vector3(to, rts_tip.Position.Z), WayTime).SetEase(Ease.Linear))
            .Append(rts_img_tip.TurnLocalTo(Raised, LiftTime).SetEase(Ease.OutQuad))
            .Endless();
    }

    protected void HideHand()
    {
        seq?.Kill();
        seq = null;
        rts_tip.Active = false;
    }

    public override void Dispose() => HideHand();
}
