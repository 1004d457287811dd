using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The spinning wheel: it spins a shorn fleece into a ball of yarn, which a drag pulls off it.</summary>
[Needs<Armature>("/"), Needs<TouchShape>("/")]
[Reads("stand", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
public sealed class Line_Ball_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Bare = "hd";

    /// <summary>The clip for each kind of wool; it ends with the ball on the wheel.</summary>
    static readonly string[] Spinning = ["dj1", "dj2", "dj3"];

    /// <summary>From the wheel to where a ball that nobody has taken begins to fall.</summary>
    static readonly Vector3 Above = new(0, 2, 0);

    Armature ani = null!;
    TouchShape collider = null!;

    /// <summary>The unit row of the yarn on the wheel; 0 for none.</summary>
    int nowindex;

    public override void InitBehaviour()
    {
        (ani, collider) = (Find<Armature>(), Find<TouchShape>());
        collider.Enabled = false;
        On(Events.CHECK_LINE, CheckLine);
        On(Events.LINE_BALL_ANI, ChangeLine);
        FollowFinger(start: OnBeginDragHandle);
    }

    void CheckLine() => Send(Events.CHECK_LINE_ANI, new(Row.relatedIntVal, true));

    void ChangeLine(int wool, int yarn)
    {
        if (nowindex != 0) LetFall(TakeYarn(View.Position + Above));
        nowindex = yarn;
        Analytics.Express_MakeFurPeopleNumbers();
        collider.Enabled = true;
        if (Spinning.ElementAtOrDefault(wool) is { } clip) ani.Play(clip, times: 1);
    }

    void OnBeginDragHandle(TazuGesture gesture)
    {
        if (nowindex != 0 && ani.IsCompleted && TakeYarn(View.Position) is { } yarn) HandDragTo(yarn, gesture);
    }

    ITazuUnit? TakeYarn(Vector3 at)
    {
        var yarn = Produce(nowindex, at);
        (nowindex, collider.Enabled) = (0, false);
        ani.Play(Bare, times: 1);
        return yarn;
    }
}
