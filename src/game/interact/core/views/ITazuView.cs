using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What is seen of a unit.</summary>
public interface ITazuView : ITazuSorter, IDisposable
{
    ETazuViewType ViewType { get; }

    tazuAssetItem TazuAssetCfg { get; }

    /// <summary>The unit's own node; null once the unit is deleted.</summary>
    Node? TazuObj { get; }

    /// <summary>The same node, for whoever moves it: also there, out of the world, when the unit is deleted.</summary>
    Node TrsTazu { get; }

    Node? SceneRoot { get; }

    TazuIndex UnitIndex { get; }

    void OnDelete();
}
