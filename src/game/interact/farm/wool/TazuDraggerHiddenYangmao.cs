using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Shears on a cord: each time their "ray" comes over the shearing area, wool flies and the spinning wheel starts.</summary>
[Needs(Cord, Spray, "ray", "img", "img1", White, Brown, Coloured), Needs<Line>(Cord), Needs<Particles>(Spray)]
public sealed class TazuDraggerHiddenYangmao(ITazuUnit inner, int behaviourId) : CordDragger(inner, behaviourId)
{
    const string White = "baise", Brown = "zongse", Coloured = "caise";
    const float SecondsOfTuft = 3;

    [Sound] const int Snipping = 3220;

    /// <summary>The nodes with a tuft of each kind of wool.</summary>
    static readonly string[] Tufts = [White, Brown, Coloured];

    /// <summary>Not null from the moment the shears reach the area until they leave it.</summary>
    Routine? message;

    protected override Vector2 connectpos => endpos;

    protected override float lineWidth => 0.05f;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        ShowTuft(null);
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        Find("img").Get<Sprite>()?.Order = baseOrder;
        Find("img1").Get<Sprite>()?.Order = baseOrder + 1;
    }

    protected override Vector3 ProbePoint => Find("ray").Position;

    protected override void ExtraBeginDragHandle(TazuGesture gesture) => LoopSound(Snipping, EAudioPlayType.Unique);

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (IsOver(Cut_Yangmao_CB.instence)) message ??= Run(WaitSendMessage());
        else LeaveArea();
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture)
    {
        EndLoopSound();
        LeaveArea();
    }

    IEnumerator WaitSendMessage()
    {
        ShowTuft(TazuHolderCreateLine.index);
        Send(Events.CHECK_LINE, new(0, true));
        yield return Wait.Seconds(SecondsOfTuft);
        ShowTuft(null);
    }

    void LeaveArea()
    {
        message?.Stop();
        message = null;
        ShowTuft(null);
    }

    void ShowTuft(int? kind)
    {
        for (var i = 0; i < Tufts.Length; i++) Find(Tufts[i]).Active = i == kind;
    }
}
