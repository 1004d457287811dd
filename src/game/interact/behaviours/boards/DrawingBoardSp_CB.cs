using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A drawing board with a second picture, such as a frame, between its surface and the lines.</summary>
[Needs("linetmpl", "base", "base1", "cover", "board"), Needs<TouchShape>("base"), Needs<SpriteMask>("cover")]
public sealed class DrawingBoardSp_CB(ITazuUnit inner, int behaviourId) : DrawingBoard_CB(inner, behaviourId)
{
    Sprite base1 = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        base1 = Find("base1").GetOrAdd<Sprite>();
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder) => ReOrder(baseOrder, ifSaveOrder, base1);
}
