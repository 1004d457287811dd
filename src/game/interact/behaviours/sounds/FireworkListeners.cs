using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Base of the listeners of fireworks: <c>sound=5230</c>. The sound is as long as the show, and ends with it when the child leaves.
/// </summary>
public abstract class FireworkListener(GameEvent<TazuUnitAudioListener?> told) : TazuUnitAudioListener
{
    [Sound] int sound;

    public override void Read(Settings settings) => sound = settings.Int("sound");

    protected override void AddEvent() => OnMine(told, () => Begin(sound, EAudioFinHandleType.Customize));

    protected override void OnRest()
    {
        base.OnRest();
        Stop();
    }
}

/// <summary>A firework that hisses once it is lit.</summary>
public sealed class DraggerFirework_AudioListener() : FireworkListener(Events.TRIGGER_FIREWORK_DRAGGER_FIRE_AUDIO_EVENT);

/// <summary>A rocket that whistles up and bangs twice.</summary>
public sealed class DraggerCuanTianHou_AudioListener() : FireworkListener(Events.TRIGGER_CUANTIANHOU_FIREWORK_AUDIO_EVENT);

/// <summary>A double-banger.</summary>
public sealed class DraggerPaoZhang_AudioListener() : FireworkListener(Events.TRIGGER_PAOZHANG_FIREWORK_AUDIO_EVENT);

/// <summary>A cracker that bangs when it is thrown.</summary>
public sealed class DraggerShuaiPao_AudioListener() : FireworkListener(Events.TRIGGER_SHUAIPAO_FIREWORK_AUDIO_EVENT);

/// <summary>A rocket.</summary>
public sealed class HuoJianFireworks_AudioListener() : FireworkListener(Events.TRIGGER_HUOJIANFIREWORK_AUDIO_EVENT);
