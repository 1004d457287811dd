using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The carousel's floor. It holds a pillar, and one horse for each of its points; the horses ride from point to point.</summary>
[Needs(Points)]
[Reads("pillar", nameof(tazuHolderBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Cockhorse_Holder(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    const string Points = "allpoints";
    const float SecondsOfLeg = 2;

    /// <summary>The horses, in the order in which they were placed.</summary>
    readonly List<Node> allchild = [];

    /// <summary>The running move of each horse.</summary>
    readonly Dictionary<Node, Tween> tweeners = [];

    Node[] allpoints = [];
    int order;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        allpoints = [.. Find(Points).Children];
        On(Events.TRY_TO_COCKHORSE_ROTATE, (isOn, _) =>
        {
            if (isOn) Start();
            else Stop();
        });
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (placer.TazuUnitCfg.id != Row.relatedIntVal) allchild.Add(placer.UnitView.TrsTazu);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        order = baseOrder;
        base.ReOrder(baseOrder, ifSaveOrder);
    }

    void Start()
    {
        for (var i = 0; i < Math.Min(allpoints.Length, allchild.Count); i++) ToMove(allchild[i], from: i);
    }

    void ToMove(Node horse, int from)
    {
        var next = (from + 1) % allpoints.Length;
        tweeners.GetValueOrDefault(horse)?.Kill();
        tweeners[horse] = horse.Move(allpoints[next].Position, SecondsOfLeg).SetEase(Ease.Linear).OnComplete(() => ToMove(horse, next));
        ReOrder(order, ifSaveOrder: true);    // the horse may have come in front of the pillar, or behind it
    }

    void Stop()
    {
        foreach (var (horse, move) in tweeners)
        {
            move.Kill();
            horse.Position = allpoints[allchild.IndexOf(horse)].Position;
        }
        ReOrder(order, ifSaveOrder: true);
    }
}
