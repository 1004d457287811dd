using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A character's voice, heard at the pick-up and after a bite: <c>lifted=7111 eats=7311</c>.</summary>
public sealed class DraggerRole_AudioListener : TazuUnitAudioListener
{
    /// <summary>Seconds from the bite to the voice.</summary>
    const float TastesAfter = 0.5f;

    [Sound] int touchstartId, munchId;

    public override void Read(Settings settings) => (touchstartId, munchId) = (settings.Int("lifted"), settings.Int("eats"));

    protected override void AddEvent()
    {
        OnMine(Events.TRIGGER_DRAGGER_ROLE_TOUCH_START_EVENT, () => Extensions.PlaySound(touchstartId));
        On(Events.START_EAT, (eater, _) =>
        {
            if (eater.RoleRoot == Node) Node.Run(Munch());
        });
    }

    IEnumerator Munch()
    {
        yield return Wait.Seconds(TastesAfter);
        Extensions.PlaySound(munchId);
    }
}
