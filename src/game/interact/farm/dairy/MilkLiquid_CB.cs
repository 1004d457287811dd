using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A jug whose "milk" rises under the stream "parmilk". Meanwhile the sign board's button is down.</summary>
[Needs("milk", "parmilk"), Needs<Particles>("parmilk")]
public sealed class MilkLiquid_CB(ITazuUnit inner, int behaviourId) : AbsMilkLiquidd(inner, behaviourId)
{
    const float SecondsToFill = 1;

    static readonly Vector3 Flat = new(1, 0, 1);

    Node milk = null!;
    Particles parmilk = null!;
    Tween? scaletweener;

    protected override void InitView()
    {
        (milk, parmilk) = (Find("milk"), Find("parmilk").Get<Particles>()!);
        milk.LocalScale = milkState == EMilkState.Full ? Vector3.One : Flat;
    }

    public override bool ContainerCanBeFullfilled() => milkState == EMilkState.Empty;

    public override void TryToFullfillContainer()
    {
        if (TazuHolderMakeMilkSign.instence == null) return;
        milkState = EMilkState.Full;
        scaletweener?.Kill();
        SetFlowing(true);
        scaletweener = milk.ScaleTo(Vector3.One, SecondsToFill).SetEase(Ease.Linear).OnComplete(() =>
        {
            Analytics.Express_MakeMilkPeopleNumbers();
            SetFlowing(false);
        });
    }

    public override void TryToEmptyContainer()
    {
        milkState = EMilkState.Empty;
        if (scaletweener is { IsOver: false }) SetFlowing(false);
        scaletweener?.Kill();
        milk.LocalScale = Flat;
    }

    void SetFlowing(bool flows)
    {
        if (flows) parmilk.Play();
        else parmilk.Stop();
        if (TazuHolderMakeMilkSign.instence is { } board) Send(Events.CHECK_PRESS_BUTTON, new(board.TazuUnitCfg.id, flows));
    }
}
