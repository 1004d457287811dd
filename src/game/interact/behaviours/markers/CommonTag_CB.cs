using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Marks a thing for the holders that take no other things, such as a stove that takes firewood.</summary>
[Reads("tags", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(ETagType))]
public sealed class CommonTag_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public enum ETagType
    {
        StoveFireWood = 0,
        CoffeeBottle = 1,
        Dough = 2,
    }

    public List<ETagType> TagType => [.. Row.relatedIntVals.Select(tag => (ETagType)tag)];

    public bool ContainsTag(ETagType tag) => Row.relatedIntVals.Contains((int)tag);

    /// <summary>Whether a thing has a tag. Ask it in a holder's <c>Wants</c>.</summary>
    public static bool IsOn(TazuPlacerDecoratorBase thing, ETagType tag) =>
        thing.Outermost.GetTargetBehaviourDecorator<CommonTag_CB>()?.ContainsTag(tag) == true;
}
