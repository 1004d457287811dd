using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Food that sounds different in each mouth: <c>eatenRoleIds=11,12 eatIds=5011,5046</c>.</summary>
public sealed class DraggerCommonFood_AudioListener : TazuUnitAudioListener
{
    int[] eatenRoleIds = [];
    [Sound] int[] eatIds = [];

    public override void Read(Settings settings)
    {
        eatenRoleIds = settings.Ints("eatenRoleIds");
        eatIds = settings.Ints("eatIds");
    }

    protected override void AddEvent() => On(Events.TRIGGER_EAT_COMMON_FOOD_EVENT, (food, eater) =>
    {
        var at = Array.IndexOf(eatenRoleIds, eater.Uid);
        if (food == this && at >= 0 && at < eatIds.Length) Extensions.PlaySound(eatIds[at]);
    });
}
