using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A drawing of any shape.</summary>
public sealed class TazuCustomView(TazuIndex index, Node? sceneRoot, tazuAssetItem asset) : AbsTazuView(index, sceneRoot, asset);
