namespace QuorrinWorld.Interact;

/// <summary>A thing that stands in a pose of its own, such as a leaning vase, until a child touches it.</summary>
public sealed class InitWithTransformData_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() { }
}
