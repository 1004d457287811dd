using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fireplace: a log that falls into the flames makes them flare up, and lies by the hearth again for the next time.</summary>
[Needs("droparea", "min", "max", FlameNode)]
public sealed class TazuHolderStoveFire(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>The size of the flames at rest, and while they flare.</summary>
    public static readonly Vector2 FlameSize = new(1, 1.35f);

    public const float FADE_DURATION = 0.4f, FLAME_DUARATION = 5;

    const string FlameNode = "eff";
    const float FallVelocity = 8.5f;

    [Sound] const int FireSound = 3702, FlareSound = 3703;

    AudioClipBase? fireClip;
    Sequence? flameTweener;

    Node EffNode => Find(FlameNode);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        fireClip = Extensions.PlaySound(FireSound, handleType: EAudioFinHandleType.Circulate, playType: EAudioPlayType.Multiple);
        AtEnd(() => Extensions.StopSound(fireClip));
    }

    /// <summary>A log that was saved in mid-flight is reset to its place by the hearth.</summary>
    protected override void OnSceneLoadedExtraHandle()
    {
        foreach (var log in ContainedUnits.Keys.ToArray()) Send(Events.TRY_ROLLBACK_TARGET_UNIT, log);
    }

    protected override bool Wants(TazuPlacerDecoratorBase placer) => CommonTag_CB.IsOn(placer, CommonTag_CB.ETagType.StoveFireWood);

    /// <summary>Replaces the common fall, which would bounce.</summary>
    protected override void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately)
    {
        var view = placer.UnitView.TrsTazu;
        var embers = new Vector3(view.Parent!.PointToLocal(targetPos), 0);
        var way = Vector2.Abs(targetPos - view.Position.AsVector2());
        var seconds = Math.Max(way.X, way.Y) / FallVelocity;
        Settle(placer, embers, ifImmediately, _ => new Sequence(view)
            .Append(view.MoveLocalX(embers.X, seconds).SetEase(Ease.Linear))
            .Join(view.MoveLocalY(embers.Y, seconds).SetEase(Ease.InQuad)), atRest: () => DropOverHandle(placer));
        ReorderScene();
    }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer)
    {
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, placer.UnitIndex);
        Flare();
    }

    /// <summary>The next log begins a new flare, from the size that the flames have by then.</summary>
    void Flare()
    {
        flameTweener?.Kill();
        fireClip?.Pause();
        PlaySound(FlareSound);
        flameTweener = new Sequence(EffNode)
            .Append(EffNode.ScaleTo(FlameSize.Y, FADE_DURATION))
            .AppendInterval(FLAME_DUARATION)
            .Append(EffNode.ScaleTo(FlameSize.X, FADE_DURATION))
            .AppendCallback(() => fireClip?.Play());
    }
}
