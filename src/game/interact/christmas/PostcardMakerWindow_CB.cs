using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The desk at which postcards are made: a tap opens the printing page, and the finished card drops onto the desk.</summary>
[Needs(GenNode)]
public sealed class PostcardMakerWindow_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string GenNode = "gen";

    Node trsGen => Find(GenNode);

    public override void InitBehaviour()
    {
        OnTap(() => GameCore.Modules.GuiModule.ShowPanel(UIPanelID.GenPostcard));
        On(Events.POSTCARD_GENERATED, DropCard);
    }

    /// <summary>Lets go of the card at the desk, as if the child had carried it there.</summary>
    void DropCard(ITazuUnit card)
    {
        card.UnitView.TrsTazu.Position = trsGen.Position;
        Stars(trsGen.Position);
        Send(Events.START_MOVE_DRAGGER, card.UnitIndex);
        Send(Events.DRAGGER_MOVE_END, new(card.UnitIndex, card.GetDragEndValidatePos()));
    }
}
