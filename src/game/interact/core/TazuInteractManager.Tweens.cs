using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    /// <summary>The running move of each unit; a unit has at most one.</summary>
    public Dictionary<TazuIndex, Tween> UnitTweeners { get; } = [];

    /// <summary>Makes a tween the unit's move and kills the previous one. The entry is removed when the tween completes.</summary>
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

    /// <summary>The same, but the caller removes the entry with <see cref="ClearUnitTween"/>.</summary>
    public void AddCustomTweenAtUnit(TazuIndex index, Tween tween)
    {
        ClearUnitTween(index, ifFinish: false);
        UnitTweeners[index] = tween;
    }

    /// <param name="ifFinish">Whether the tween jumps to its end and runs its callbacks, instead of stopping where it is.</param>
    public void ClearUnitTween(TazuIndex index, bool ifFinish)
    {
        if (UnitTweeners.Remove(index, out var tween)) tween.Kill(ifFinish);
    }

    public void ClearAllTweens()
    {
        foreach (var index in UnitTweeners.Keys.ToArray()) ClearUnitTween(index, ifFinish: false);
    }
}
