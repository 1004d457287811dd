using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>The gift wall: its shelves climb for ever. One that has passed the upper end begins again at the lower.</summary>
public sealed class ExpressGiftWallHolderManager_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>From one shelf to the next.</summary>
    public const float HOLDER_OFFSET = 1.82f;

    /// <summary>The way of the shelves in one step, of which a tick has two.</summary>
    public const float MOVE_VELOCITY = 0.005f;

    /// <summary>The shelves share the draw orders from here on.</summary>
    public const float START_ORDER = 9, ORDER_DISTANCE = 0.5f;

    /// <summary>The lowest and the highest place of a shelf, counted like all places here from where the wall's unit stands.</summary>
    public static readonly Vector2 RecycleRange = new(-3.13f, 5.97f);

    public static readonly float RecycleDis = RecycleRange.Y - RecycleRange.X;

    /// <summary>Where the first shelf begins. The others follow above it.</summary>
    public static readonly Vector3 StartHolderPos = new(18.02f, -1.32f, 0);

    float climbed;
    bool ifInit;

    public List<TazuHolderGiftWall> Holders { get; } = [];

    public override void InitBehaviour()
    {
        OnMyRow(Events.EXPRESS_ADD_GIFT_WALL_HOLDER, RegisterHolderHandle);
        OnSceneReady(OnSceneLoadedHandle);
    }

    void RegisterHolderHandle(TazuHolderGiftWall holder)
    {
        Holders.Add(holder);
        holder.holderManager = this;
    }

    void OnSceneLoadedHandle()
    {
        if (ifInit) return;
        ifInit = true;
        EachTick(Climb);
    }

    /// <summary>All places come from one sum, so that the shelves never drift apart.</summary>
    void Climb()
    {
        climbed = (climbed + 2 * MOVE_VELOCITY) % RecycleDis;
        for (var i = 0; i < Holders.Count; i++)
        {
            var height = (StartHolderPos.Y - RecycleRange.X + i * HOLDER_OFFSET + climbed) % RecycleDis;
            Holders[i].UnitView.TrsTazu.LocalPosition = View.LocalPosition + StartHolderPos with { Y = RecycleRange.X + height };
        }
    }

    /// <summary>The shelf that stands highest is drawn first.</summary>
    public float GetOrderCondition(TazuHolderGiftWall holder)
    {
        var height = HeightOf(holder);
        return START_ORDER + ORDER_DISTANCE / Holders.Count * (1 + Holders.Count(other => other != holder && HeightOf(other) > height));
    }

    static float HeightOf(TazuHolderGiftWall holder) => holder.UnitView.TrsTazu.Position.Y;
}
