using System.Collections;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract.ITazuTween;

namespace QuorrinWorld.Interact;

/// <summary>A hand taps on the edit button until the child does.</summary>
public sealed class ClickEditBtn_SceneGuide(Node root) : AbsSceneGuide(root)
{
    readonly Animator animator = root.Get<Animator>()!;
    readonly Node rts_tip = root.Find("tip")!, rts_eff = root.Find("eff")!, rts_btn = root.Find("btnedit")!;

    public override IEnumerator ExecuteGuide()
    {
        yield return Wait.Until(() => Panel is { HasFurniturePanel: true, editAnim.TweenState: ETweenState.Start });
        foreach (var mark in new[] { rts_tip, rts_eff, rts_btn }) mark.Position = Panel.rts_edit.Node.Position;
        animator.SetTrigger("step1");

        var isTapped = false;
        UUIEventMultListener.Get(rts_btn).OnClick = _ => isTapped = true;
        yield return Wait.Until(() => isTapped);
        Panel.BtnEditHandle(rts_btn);
    }
}
