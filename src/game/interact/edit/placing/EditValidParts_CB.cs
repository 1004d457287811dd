using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Marks a unit as furniture: other things that are let go over it fall in front of it, and it is outlined in edit mode.</summary>
public sealed class EditValidParts_CB : TazuCustomDecoratorBase
{
    public EditValidParts_CB(ITazuUnit inner, int behaviourId) : base(inner, behaviourId) => ValidParts = [.. View.GetAllBelow<Sprite>()];

    /// <summary>The sprites that are shown when the piece is made. They are what the outline runs around.</summary>
    public Sprite[] ValidParts { get; }

    public override void InitBehaviour() { }
}
