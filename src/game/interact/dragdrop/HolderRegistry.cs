using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The state behind the static members of the holder classes, kept per world so that each test starts empty.</summary>
sealed class HolderRegistry : Singleton<HolderRegistry>
{
    public List<TazuHolderDecorator> Holders { get; } = [];

    public OrderedDictionary<TazuIndex, TazuHolderDropperCatcherBase> Floors { get; } = [];

    public Dictionary<TazuIndex, TazuHolderPileClothes> Piles { get; } = [];

    public List<TazuHolderDecorator.RollbackUnitHandler> ResetTasks { get; } = [];

    public Routine? ResetSweep { get; set; }
}
