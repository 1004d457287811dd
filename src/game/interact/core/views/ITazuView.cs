using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The visible part of a unit.</summary>
public interface ITazuView : ITazuSorter, IDisposable
{
    ETazuViewType ViewType { get; }

    tazuAssetItem TazuAssetCfg { get; }

    /// <summary>The unit's own node; null once the unit is deleted.</summary>
    Node? TazuObj { get; }

    /// <summary>The same node, but never null: after the unit is deleted, this is a destroyed node.</summary>
    Node TrsTazu { get; }

    Node? SceneRoot { get; }

    TazuIndex UnitIndex { get; }

    void OnDelete();
}
