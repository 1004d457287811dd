using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A ticket printer: at a tap its paper runs from "creatpos" to "endpos", and a ticket falls out.</summary>
[Needs("paper", "creatpos", "endpos")]
[Reads("ticket", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
[Reads("slot", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public sealed class CreatPaperTicket(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsOfPrinting = 3.553f;

    [Sound] const int Printing = 2112;

    /// <summary>Where the ticket of each of the park's printers appears, in the scene's space.</summary>
    static readonly Vector3[] offset = [new(-21.95f, -1.78f, 0), new(17.278f, -2.494f, 0), new(20.35f, -2, 0)];

    bool cancreate = true;

    public override void InitBehaviour() => OnTap(() =>
    {
        if (cancreate) Run(Create());
    });

    IEnumerator Create()
    {
        cancreate = false;
        PlaySound(Printing);
        var paper = Find("paper");
        yield return paper.Move(Find("endpos").Position, SecondsOfPrinting).SetEase(Ease.Linear);
        paper.Position = Find("creatpos").Position;
        cancreate = true;

        var manager = TazuInteractManager.Instance;
        if (TazuInteractUtils.Instance.GenerateSceneUnit(Row.relatedIntVal, manager.CurScene) is not { } ticket) yield break;
        var view = ticket.UnitView.TrsTazu;
        view.SetParent(View.Parent);
        view.LocalPosition = offset[Row.relatedIntVals.ElementAtOrDefault(0)];
        manager.PlayStarEffAtPos(view.Position);
        LetFall(ticket);
    }
}
