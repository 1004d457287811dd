using System.Collections;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.AbsBookGame;

namespace QuorrinWorld.Interact;

/// <summary>A book of the puzzle: a touch raises it, and a touch on another one lets the two change places.</summary>
public sealed class BookItem_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float Rise = 0.2f, SecondsToRise = 1, SecondsToSwap = 2;

    [Sound] const int Swapped = 3304;

    Tween? tweener;

    int Slot
    {
        get => allbookitem[TazuUnitCfg.id];
        set => allbookitem[TazuUnitCfg.id] = value;
    }

    float oldlocalposy => BookOpenDoor_CB.allbookpos[Slot].Y;

    public override void InitBehaviour()
    {
        On(Events.ORDER_BOOK_KEY_CHECK, OrderposTweener);
        OnTouch(_ => BookClick());
        OnMyRow(Events.STOP_BOOK_TWEENER, StopTweener);
        AtEnd(LeaveGame);
    }

    void OrderposTweener()
    {
        View.LocalPosition = BookOpenDoor_CB.allbookpos[Slot];
        Send(Events.BOOK_KEY_CHECK, false);
    }

    void BookClick()
    {
        if (second != null) return;
        if (target == null)
        {
            target = this;
            RaiseBy(Rise);
        }
        else if (target == this)
        {
            target = null;
            RaiseBy(0);
        }
        else
        {
            Run(SwapWith(target));
        }
    }

    IEnumerator SwapWith(BookItem_CB first)
    {
        second = this;
        yield return RaiseBy(Rise);
        var (here, there) = (View.Position, first.View.Position);
        first.View.Move(here, SecondsToSwap);
        yield return View.Move(there, SecondsToSwap);

        PlaySound(Swapped);
        Stars(here);
        Stars(there);
        (Slot, first.Slot) = (first.Slot, Slot);
        RaiseBy(0);
        Send(Events.STOP_BOOK_TWEENER, first.TazuUnitCfg.id);
        (target, second) = (null, null);
        Send(Events.BOOK_KEY_CHECK, false);
    }

    void StopTweener() => RaiseBy(0);

    /// <summary>Moves the book to so far above the board.</summary>
    Tween RaiseBy(float height)
    {
        tweener?.Kill();
        return tweener = View.MoveLocalY(oldlocalposy + height, SecondsToRise);
    }

    /// <summary>A raised book that is gone with its scene would keep all others from moving.</summary>
    void LeaveGame()
    {
        if (target == this || second == this) (target, second) = (null, null);
    }
}
