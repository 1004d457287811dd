using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A photo wall. Each child of "label" is a button, and plays the clip of its name, which brings a background.</summary>
[Needs("label")]
[Needs<Animator>("/")]
public sealed class LawnPhotographFrame_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Sound] const int ChangeSound = 2804;

    string curBtnName = "";
    bool isChanging;

    public override void InitBehaviour()
    {
        foreach (var button in Find("label").Children) OnTap(() => OnClickHandle(button.Name), on: button);
    }

    void OnClickHandle(string button)
    {
        if (!isChanging && button != curBtnName) Run(ChangeTo(button));
    }

    IEnumerator ChangeTo(string button)
    {
        (isChanging, curBtnName) = (true, button);
        PlaySound(ChangeSound);
        Send(Events.TRIGGER_LAWN_FRAME_BTN, new(UnitIndex, button));
        yield return View.Get<Animator>()!.GoTo(button);
        isChanging = false;
    }
}
