namespace QuorrinWorld.Interact;

/// <summary>The placer of wrapped gifts, by which a wrapping table knows them.</summary>
public sealed class TazuPlacerGenGift(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>On the wrapping table one present would hide the next.</summary>
    internal override bool LiesApart => true;
}
