using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Does what has to be done at once when a reward is handed out.</summary>
public interface ICommonRewardHandler
{
    commonRewardItem? CmnRewardCfg { get; }

    ECommonRewardType RewardType { get; }

    void InitHandler();

    void DispatchCommonReward(commonRewardItem commonRewardCfg);
}

public abstract class AbsCommonRewardHandler : ICommonRewardHandler
{
    /// <summary>No reward so far needs its row later.</summary>
    public virtual commonRewardItem? CmnRewardCfg { get; protected set; }

    public abstract ECommonRewardType RewardType { get; }

    public abstract void InitHandler();

    public abstract void DispatchCommonReward(commonRewardItem commonRewardCfg);

    public virtual void Dispose() { }
}

/// <summary>A toy. <see cref="ContinusGamePassReceiver_CB"/> has it delivered at the next visit.</summary>
public sealed class CommonReward_TazuUnit : AbsCommonRewardHandler
{
    public override ECommonRewardType RewardType => ECommonRewardType.TazuUnit;

    public override void InitHandler() { }

    public override void DispatchCommonReward(commonRewardItem commonRewardCfg) { }
}

/// <summary>A house in the town. The map moves there.</summary>
public sealed class CommonReward_MapSceneBuilding : AbsCommonRewardHandler
{
    public override ECommonRewardType RewardType => ECommonRewardType.MapSceneBuilding;

    public override void InitHandler() { }

    public override void DispatchCommonReward(commonRewardItem commonRewardCfg) => Events.MAP_CAMERA_MOVE.Send(commonRewardCfg.id);
}

/// <summary>Furniture. Its panel offers whatever belongs to a received gift.</summary>
public sealed class CommonReward_EditFurniture : AbsCommonRewardHandler
{
    public override ECommonRewardType RewardType => ECommonRewardType.EditFurniture;

    public override void InitHandler() { }

    public override void DispatchCommonReward(commonRewardItem commonRewardCfg) { }
}
