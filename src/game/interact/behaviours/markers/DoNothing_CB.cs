namespace QuorrinWorld.Interact;

/// <summary>A house number, a sign: a thing that is only there to be seen.</summary>
public class DoNothing_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId);
