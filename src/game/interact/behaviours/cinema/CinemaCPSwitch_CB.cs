using System.Collections;
using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The cinema's switch board. A button closes the curtain, the set changes behind it, and it opens again. Each child of
/// "switch" is a button, named by the number of its set. The pieces of the sets must be built before this unit.
/// </summary>
[Needs("switch", "curtain")]
[Needs<Animator>("curtain")]
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class CinemaCPSwitch_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string IDLE_ANIM_NAME = "idle", TRIGGER_ANIM_NAME = "trigger";

    /// <summary>The middle of the clip "trigger": there a button is down, and the curtain shut.</summary>
    const float Half = 0.5f;

    [Sound] const int CurtainSound = 1302;

    Animator amtCurtain = null!;
    bool isChanging;

    /// <summary>The set that is shown.</summary>
    public int prePlatformId { get; private set; }

    public override void InitBehaviour()
    {
        amtCurtain = Find("curtain").Get<Animator>()!;
        amtCurtain.SetTrigger(IDLE_ANIM_NAME);
        foreach (var (position, button) in Find("switch").Children.Index())
        {
            var item = new SwitchItem(button, TryTriggerCurtain);
            OnTap(() => OnClickHandle(item, position), on: item.colSwitch.Node);
        }
        Show(State<CinemaCPSwitchCustomDirty>().curPlatformId ?? Row.relatedIntVal);
    }

    static void OnClickHandle(SwitchItem item, int position)
    {
        item.TryTriggerSwitch();
        GameCore.Modules.AnalyticsModule.Cinema_TriggerPlatformSwitchTimes(position);
    }

    void TryTriggerCurtain(int platformId)
    {
        if (!isChanging && platformId != prePlatformId) Run(ChangeTo(platformId));
    }

    IEnumerator ChangeTo(int platformId)
    {
        isChanging = true;
        PlaySound(CurtainSound);
        yield return amtCurtain.GoTo(TRIGGER_ANIM_NAME, part: Half);

        Show(platformId);
        State<CinemaCPSwitchCustomDirty>().curPlatformId = platformId;
        Save();

        yield return Wait.Until(() => amtCurtain.State != TRIGGER_ANIM_NAME || amtCurtain.NormalizedTime >= 1);
        amtCurtain.Play(IDLE_ANIM_NAME);
        isChanging = false;
    }

    void Show(int platformId)
    {
        prePlatformId = platformId;
        Send(Events.CINEMA_TRIGGER_PLATFORM_CHANGE, platformId);
        Send(Events.CINEMA_PLATFORM_CHANGE_OVER, platformId);
    }

    /// <summary>One button. Its clip "trigger" must lead back to "idle" by itself.</summary>
    public sealed class SwitchItem(Node root, Action<int> TriggerHandler)
    {
        readonly Animator animator = root.GetBelow<Animator>(inactiveToo: true)!;
        bool isPressed;

        public TouchShape colSwitch { get; } = root.GetBelow<TouchShape>(inactiveToo: true)!;

        public bool IfTriggerSwitch(TouchShape? collider) => collider == colSwitch;

        public void TryTriggerSwitch()
        {
            if (!isPressed) root.Run(Press());
        }

        IEnumerator Press()
        {
            isPressed = true;
            yield return animator.GoTo(TRIGGER_ANIM_NAME, part: Half);
            TriggerHandler(int.Parse(root.Name, CultureInfo.InvariantCulture));
            yield return Wait.Until(() => animator.State == IDLE_ANIM_NAME);
            isPressed = false;
        }
    }
}

/// <summary>Which set stands on the cinema's stage.</summary>
public class CinemaCPSwitchCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? curPlatformId;
}
