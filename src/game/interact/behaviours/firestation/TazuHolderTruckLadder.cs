using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The basket at the end of the ladder, which follows the node that the ladder's arm announces.</summary>
public sealed class TazuHolderTruckLadder(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>From that node to the basket.</summary>
    public static readonly Vector3 Offset = new(-1.28f, 0.38f, 0);

    public Node? SyncNode { get; private set; }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMyRow(Events.REGISTER_UPDATE_NODE, OnReceivePumpPosHandle);
    }

    /// <summary>Begins to follow only now, so that in each tick the arm has moved first.</summary>
    void OnReceivePumpPosHandle(Node arm)
    {
        if (SyncNode == null) EachLateTick(UpdateHandle);
        SyncNode = arm;
    }

    void UpdateHandle() => View.Position = SyncNode!.Position + Offset;
}

public class TruckPumpFireDepartmentHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
