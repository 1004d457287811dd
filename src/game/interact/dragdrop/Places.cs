using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Every place of this world where something can be put.</summary>
sealed class Places : Singleton<Places>
{
    /// <summary>Oldest first.</summary>
    public List<TazuHolderDecorator> Holders { get; } = [];

    /// <summary>Oldest first, by their units.</summary>
    public OrderedDictionary<TazuIndex, TazuHolderDropperCatcherBase> Floors { get; } = [];

    /// <summary>What is on its way back to where it belongs.</summary>
    public List<Tween> WaysHome { get; } = [];
}
