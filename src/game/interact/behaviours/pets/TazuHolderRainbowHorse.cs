using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The rainbow horse's saddle, which rises and sinks with a bone of its back.</summary>
[Needs("db", "mouse"), Needs<Armature>("db"), Needs<TouchShape>("mouse")]
public sealed class TazuHolderRainbowHorse(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string Back = "chi22";

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        if (Find("db").Get<Armature>()!.Bone(Back) is { } syncBone && UsedHoldRootDict.TryGetValue(HoldId.Point, out var saddle))
            EachLateTick(() => saddle.Position = syncBone.Position);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) => true;

    /// <summary>Whether a touch shape is the mouth or the saddle.</summary>
    public bool CheckColliderTrigger(TouchShape collider) => collider.Node == Find("mouse") || collider == TriggerInfo.TriggerCollider;
}

public class RainbowHorseHolderDirty(int behaviourID) : ReplacedOnceHolderDirty(behaviourID);
