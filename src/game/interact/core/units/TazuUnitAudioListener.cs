using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the components that give a drawing its sounds. A unit hands its own one to whoever announces what it does.</summary>
public abstract class TazuUnitAudioListener : Component;
