using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The hidden door beside the books: two cogwheels turn, it lifts away, and somebody new stands there.</summary>
/// <remarks>The drawing's node "door" is what lifts. It is shut at first at each visit, and opens if the books are in order.</remarks>
[Needs("door/big", "door/small", "door/texiao"), Needs<Particles>("door/texiao")]
public sealed class Book_Hidden_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float Lift = 7.25f, FullTurn = 360;
    const float SecondsToTurn = 2, SecondsToOpen = 2, SecondsToClose = 1;

    [Sound] const int Gears = 3308;

    Node child0 = null!;
    bool canmove = true, isSolved, isOpen;

    public override void InitBehaviour()
    {
        child0 = Find("door");
        On(Events.BOOK_HIDDEN_DOOR, OpenCloseDoor);
    }

    void OpenCloseDoor(bool solved)
    {
        isSolved = solved;
        if (canmove) Run(FollowBooks());
    }

    /// <summary>The books can change again while the door moves, so it looks once more when it stands.</summary>
    IEnumerator FollowBooks()
    {
        canmove = false;
        while (isOpen != isSolved)
        {
            isOpen = isSolved;
            yield return isSolved ? Open() : child0.MoveLocalY(0, SecondsToClose);
        }
        canmove = true;
    }

    IEnumerator Open()
    {
        PlaySound(Gears);
        Analytics.Express_OpenBookDoor();
        Find("door/texiao").Get<Particles>()!.Play();
        Find("door/big").TurnBy(FullTurn, SecondsToTurn);
        yield return Find("door/small").TurnBy(-FullTurn, SecondsToTurn);
        Send(Events.UNLOCK_HALLOWEEN_DOWN_ROLE);
        yield return child0.MoveLocalY(Lift, SecondsToOpen);
    }
}
