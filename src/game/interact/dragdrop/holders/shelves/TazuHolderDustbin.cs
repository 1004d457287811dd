using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bin: a thing flies over the rim and shrinks, the lid claps, and the thing is reset to its default place.</summary>
[Needs("droparea", "min", "max", "top")]
[Needs<PolygonShape>("droparea"), Needs<Animator>("/")]
public class TazuHolderDustbin : TazuHolderAreaDropper
{
    public const string IDLE_ANIM_NAME = "idle";
    public const string TRIGGER_ANIM_NAME = "trigger";

    protected const float DUSTBIN_RECYCLE_DURATION = 0.4f;
    protected const float SmallestScale = 0.1f;

    public TazuHolderDustbin(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        animator = View.Get<Animator>();
        animator?.SetTrigger(IDLE_ANIM_NAME);
        On(Events.BEFORM_SAVE_SCENE_DIRTY_DATA, scene =>
        {
            if (UnitInScene?.TazuSceneCfg.id == scene) Empty();
        });
    }

    protected Animator? animator { get; }

    /// <summary>The point above the rim over which things fly.</summary>
    protected Node top { get; set; } = null!;

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        top = Find("top");
    }

    /// <summary>Only a bin that has a dragger takes touches.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        Sibling<TazuDraggerDecorator>()?.CanBeSelected(hit, hits) == true;

    /// <summary>Only a unit that can be reset now is accepted.</summary>
    protected override bool Wants(TazuPlacerDecoratorBase placer) => CanBeGivenBack(placer);

    protected override void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately)
    {
        Extensions.PlaySound(GameConfig.DUSTBIN_AUDIO_ID);
        var view = placer.UnitView.TrsTazu;
        var place = new Vector3(view.Parent!.PointToLocal(targetPos), 0);
        var rim = new Vector3(view.Parent.PointToLocal(top.Position.AsVector2()), 0);
        Settle(placer, place, ifImmediately, _ => new Sequence(view)
            .Append(view.MoveLocalAlong([rim, place], DUSTBIN_RECYCLE_DURATION).SetEase(Ease.Linear))
            .Join(view.ScaleTo(SmallestScale, DUSTBIN_RECYCLE_DURATION).SetEase(Ease.Linear))
            .AppendCallback(Swallowed), atRest: () => GiveBack(placer.UnitIndex));
        if (!ifImmediately) ThrownIn();
        ReorderScene();
    }

    /// <summary>Hook: something has begun to fly over the rim.</summary>
    protected virtual void ThrownIn() { }

    /// <summary>Something has arrived at the bottom: the lid claps.</summary>
    protected virtual void Swallowed() => animator?.SetTrigger(TRIGGER_ANIM_NAME);

    /// <summary>A bin's contents aren't saved, so they are reset before a save; otherwise they would be lost.</summary>
    void Empty()
    {
        foreach (var unit in ContainedUnits.Keys.ToArray()) GiveBack(unit);
    }
}

/// <summary>A bin saves no contents.</summary>
public class DustbinHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    internal override IEnumerable<TazuIndex> Contents => [];

    public override void DefaultSetDirtyFromUnit(TazuPlacerDecoratorBase unit, Vector3 place) { }
    public override void SetRemovedDirty(ITazuUnit holder, ITazuUnit target) { }
    public override void LoadFromDirty(ITazuUnit layer) { }
    public override void RemoveUnitDirty(int insId) { }
}
