using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The shearing stand: when the spinning wheel asks, the animal on it loses its fleece, and the wheel gets the yarn.</summary>
/// <remarks>The row's four valid units have white, brown, white and coloured wool, in that order.</remarks>
public sealed class TazuHolderCreateLine(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const int NoWool = -1;

    /// <summary>The kind of wool of each valid unit, and the unit row of each kind's yarn.</summary>
    static readonly int[] Kinds = [0, 1, 0, 2], Yarns = [32159, 32160, 32161];

    /// <summary>The animal on the stand, if it came with its fleece.</summary>
    Big_Animal_CB? big;

    /// <summary>The kind of wool on the stand that was built last; -1 for none.</summary>
    public static int index => Living<TazuHolderCreateLine>.All.LastOrDefault()?.Kind ?? NoWool;

    int Kind => big != null && ValidUnitDict.IndexOf(big.TazuUnitCfg.id) is >= 0 and < 4 and var at ? Kinds[at] : NoWool;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuHolderCreateLine>.Add(this));
        OnMyRow(Events.CHECK_LINE_ANI, CheckAni);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        big = placer.Outermost.GetTargetBehaviourDecorator<Big_Animal_CB>() is { havefur: true } animal ? animal : null;
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        big = null;
    }

    /// <summary>A switch that was left on asks while the scene is restored, and gets nothing.</summary>
    void CheckAni()
    {
        if (big is not { havefur: true } || !IsSceneReady) return;
        Send(Events.REMOVE_FUR_ANI, new(big.TazuUnitCfg.id, false));
        Send(Events.LINE_BALL_ANI, Kind == NoWool ? new(0, 0) : new(Kind, Yarns[Kind]));
    }
}

/// <summary>Marks the area over which the shears cut. Touches pass through it.</summary>
[TakesNoTouch]
public sealed class Cut_Yangmao_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The area that was built last.</summary>
    public static Cut_Yangmao_CB? instence => Living<Cut_Yangmao_CB>.All.LastOrDefault();

    public override void InitBehaviour() => AtEnd(Living<Cut_Yangmao_CB>.Add(this));

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => false;
}
