using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>The one tween that moves each unit.</summary>
    public Dictionary<TazuIndex, Tween> UnitTweeners { get; } = [];

    /// <summary>Moves a unit from now on, in place of what moved it. The slot is free again when it has arrived.</summary>
    public Sequence AddTweenAtUnit(TazuIndex index, Tween tween)
    {
        ClearUnitTween(index, ifFinish: false);
        var sequence = new Sequence(AllUnitDict.GetValueOrDefault(index)?.UnitView.TrsTazu).Append(tween);
        sequence.OnComplete(() =>
        {
            if (UnitTweeners.GetValueOrDefault(index) == sequence) UnitTweeners.Remove(index);
        });
        UnitTweeners[index] = sequence;
        return sequence;
    }

    /// <summary>The same with a tween whose slot the caller frees.</summary>
    public void AddCustomTweenAtUnit(TazuIndex index, Tween tween)
    {
        ClearUnitTween(index, ifFinish: false);
        UnitTweeners[index] = tween;
    }

    /// <param name="ifFinish">Whether the unit jumps to where it was going.</param>
    public void ClearUnitTween(TazuIndex index, bool ifFinish)
    {
        if (UnitTweeners.Remove(index, out var tween)) tween.Kill(ifFinish);
    }

    public void ClearAllTweens()
    {
        foreach (var index in UnitTweeners.Keys.ToArray()) ClearUnitTween(index, ifFinish: false);
    }
}
