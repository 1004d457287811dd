using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A music box that is furniture: in play a tap presses the key under the finger.</summary>
[Needs<SoundCtrl>("/")]
public sealed class TazuDraggerFloorBasedSound_EditMode(ITazuUnit inner, int behaviourId)
    : TazuDraggerFloorBased_EditMode(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        var soundctrl = Find<SoundCtrl>();
        soundctrl.Begin();
        OnTap(gesture =>
        {
            if (soundctrl.CheckClickSound(new(gesture.WorldPos, 0), out var key)) soundctrl.ClickIndex(key);
        });
        AtEnd(soundctrl.Dispose);
    }

    protected override bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit) => hit.value.Shape == DragCollider;
}
