using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A spell book, which is open while somebody has it in a hand. A finger that takes it shuts it.</summary>
public sealed class InHandOpenBookPlacer(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    Node? open;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        open = View.Find("open");
        open?.Active = false;
        On(Events.PLACE_AT_HAND, (_, thing, _) =>
        {
            if (thing == UnitIndex) open?.Active = true;
        });
        OnTouch(_ => open?.Active = false);
    }
}
