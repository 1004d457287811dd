using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Makes the furniture that a child pulls out of the panel, and carries it with the same finger.</summary>
public sealed class EditSceneGenManager_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() { }
}
