using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the marks on lids. They have no reaction of their own.</summary>
public abstract class AbsCover(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId);

/// <summary>Marks a unit as the lid of one kind of pot.</summary>
[Reads("pot", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Cover_CB(ITazuUnit inner, int behaviourId) : AbsCover(inner, behaviourId)
{
    /// <summary>The unit id of the pot.</summary>
    public int tmpindex => Row.relatedIntVal;
}

/// <summary>A lid's record, of which nothing is used.</summary>
public class NothingCustomDirty(int behaviourID) : FigureCakeBaseCustomDirty(behaviourID);
