using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A gate that pokes out a ticket at a tap, shows it for a while, and takes it back.</summary>
[Needs("ticket", "hidden", "show")]
public sealed class Ticket_Ani_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsOfSlide = 1, SecondsShown = 2;

    Tween? tweener;

    public override void InitBehaviour() => OnTap(Click);

    void Click()
    {
        if (tweener is { IsOver: false }) return;
        var ticket = Find("ticket");
        tweener = new Sequence(View)
            .Append(ticket.Move(Find("show").Position, SecondsOfSlide))
            .AppendInterval(SecondsShown)
            .Append(ticket.Move(Find("hidden").Position, SecondsOfSlide));
    }
}
