using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture that sounds while a finger pushes it about: <c>draggingId=5210</c>.</summary>
public sealed class DraggerNormalApplyOrigin_AudioListener : TazuUnitAudioListener
{
    [Sound] int draggingId;

    public override void Read(Settings settings) => draggingId = settings.Int("draggingId");

    protected override void AddEvent()
    {
        OnMine(Events.DRAGNORMALAPPLYORIGIN_TOUCH_START, () =>
        {
            if (!HasBegun) Begin(draggingId, EAudioFinHandleType.Circulate);
        });
        OnMine(Events.DRAGNORMALAPPLYORIGIN_TOUCH_END, Stop);
    }
}
