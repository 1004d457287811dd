using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A table that sings when it is touched in play, and lets notes fly until the song is over.</summary>
[Needs<Particles>]
[Reads("song", nameof(tazuDraggerBehaviourItem.relatedStrVals), typeof(tazuAudioItem))]
public sealed class TazuDraggerEditTable2(ITazuUnit inner, int behaviourId) : TazuDraggerFloorBased_EditMode(inner, behaviourId)
{
    AudioClipBase? song;

    Particles psEff => field ??= Find<Particles>();

    public override void InitBehaviour()
    {
        psEff.Stop();
        OnTouch(_ => Sing());
        AtEnd(() => Extensions.StopSound(song));
    }

    protected override bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit) => hit.value.Shape == DragCollider;

    void Sing()
    {
        if (song != null || Row.relatedStrVals is not [var number, ..]) return;
        psEff.Play();
        song = Extensions.PlaySound(int.Parse(number, null), finished: () =>
        {
            song = null;
            psEff.Stop();
        });
    }
}
