using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sliding door: its leaf, the node "on", glides between two markers. No receiver follows it.</summary>
[Needs(ON_NAME, OFF_NAME, "closepos", "openpos")]
public class Door_Open_Tween_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    const float SlideSeconds = 0.5f, SecondsToFirstSlide = 0.2f;

    /// <summary>Two sliding pictures whose moves are counted.</summary>
    const int LeftPicture = 34038, RightPicture = 34039;

    Node closepos = null!, openpos = null!;
    Tween? tweener;
    Routine? firstSlide;
    bool isfirst = true;

    public override void InitBehaviour()
    {
        (closepos, openpos) = (Find("closepos"), Find("openpos"));
        base.InitBehaviour();
        on.Active = true;
    }

    protected override void ChangeState(ESwitchState state)
    {
        if (TazuUnitCfg.id == LeftPicture) GameCore.Modules.AnalyticsModule.Express_LeftPictureClick();
        if (TazuUnitCfg.id == RightPicture) GameCore.Modules.AnalyticsModule.Express_RightPictureClick();
        if (state is not (ESwitchState.On or ESwitchState.Off)) return;

        tweener?.Kill();
        firstSlide?.Stop();    // or it would undo an early tap, which is saved already
        if (isfirst) firstSlide = Run(SlideInFromOtherEnd(state));
        else Slide(state);
    }

    IEnumerator SlideInFromOtherEnd(ESwitchState state)
    {
        isfirst = false;
        on.LocalPosition = (state == ESwitchState.On ? closepos : openpos).LocalPosition;
        yield return Wait.Seconds(SecondsToFirstSlide);
        Slide(state);
    }

    void Slide(ESwitchState state)
    {
        switchState = state;
        tweener = on.MoveLocal((state == ESwitchState.On ? openpos : closepos).LocalPosition, SlideSeconds);
    }
}
