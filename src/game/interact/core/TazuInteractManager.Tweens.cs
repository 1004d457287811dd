using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>Each unit's tween slot: at most one tween moves a unit at a time.</summary>
    public Dictionary<TazuIndex, Tween> UnitTweeners { get; } = [];

    /// <summary>Kills the unit's tween and puts this one in its slot. The slot is freed when the tween completes.</summary>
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

    /// <summary>Kills the unit's tween and puts this one in its slot, where it stays until it is cleared or replaced.</summary>
    public void AddCustomTweenAtUnit(TazuIndex index, Tween tween)
    {
        ClearUnitTween(index, ifFinish: false);
        UnitTweeners[index] = tween;
    }

    /// <summary>Kills the unit's tween and frees its slot.</summary>
    /// <param name="ifFinish">Whether the tween is completed first.</param>
    public void ClearUnitTween(TazuIndex index, bool ifFinish)
    {
        if (UnitTweeners.Remove(index, out var tween)) tween.Kill(ifFinish);
    }

    public void ClearAllTweens()
    {
        foreach (var index in UnitTweeners.Keys.ToArray()) ClearUnitTween(index, ifFinish: false);
    }
}
