using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public enum EStatueActive
{
    No = 0,
    Yes = 1,
}

public enum EStatueClick
{
    Close = 0,
    Open = 1,
}

/// <summary>The stone cat. It appears when its ear has come home; then a touch at night turns the moon red, and back again.</summary>
[Needs("lightBase", "effect"), Needs<Armature>, Needs<Particles>("lightBase")]
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public sealed class Statue_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Rest = "hd", LookLeft = "zuo", LookRight = "zou";
    const float SecondsBetweenLooks = 3, SecondsOfLook = 0.83f;

    [Sound] const int MoonTurnsRed = 3303;

    Armature ani = null!;
    Particles lightBase = null!;
    Routine? eyes;
    EStatueActive isactive;
    EStatueClick isopen;

    public override void InitBehaviour()
    {
        ani = Find<Armature>();
        lightBase = Find("lightBase").Get<Particles>()!;
        ani.Node.Active = false;
        ani.Completed += _ => ani.Play(Rest);

        var saved = State<StatueCustomDirty>();
        isactive = (EStatueActive)(saved.isactive ?? Row.relatedIntVals.ElementAtOrDefault(0));
        isopen = (EStatueClick)(saved.isopen ?? Row.relatedIntVals.ElementAtOrDefault(1));

        OnSceneReady(Check);
        OnTouch(_ => CallMoon());
        On(Events.SHOW_BIGSTATUE, TriggerUnitDropHandle);
        On(Events.SHOW_BLOODMOON, TriggerCloseEyesHandle);
        On(Events.HIDDEN_STATUE_LIGHR, HiddenLight);
    }

    void Check()
    {
        if (isactive != EStatueActive.Yes) return;
        ani.Node.Active = true;
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, Statue_Move_CB.index);    // each visit builds the ear anew
        if (Daytime.IsDay) TriggerCloseEyesHandle(isRed: false);
        else ShowMoon();
    }

    void TriggerUnitDropHandle()
    {
        foreach (var cloud in Find("effect").GetAllBelow<Particles>()) cloud.Play();
        isactive = EStatueActive.Yes;
        Check();
        Remember();
    }

    void CallMoon()
    {
        if (isactive != EStatueActive.Yes || Daytime.IsDay) return;
        if (isopen == EStatueClick.Open)
        {
            isopen = EStatueClick.Close;
            ani.Play(Rest);
        }
        else
        {
            isopen = EStatueClick.Open;
            Analytics.Express_ChangeBloodMoon();
            PlaySound(MoonTurnsRed);
            ani.Play(LookLeft, times: 1);
        }
        ShowMoon();
        Remember();
    }

    /// <summary>Under the red moon the cat looks about; under the white one it stands in a light of its own.</summary>
    void ShowMoon()
    {
        eyes?.Stop();
        HiddenLight(isopen == EStatueClick.Close);
        if (isopen == EStatueClick.Open) eyes = Run(EyesMove());
        Send(Events.SHOW_BLOODMOON, isopen == EStatueClick.Open);
    }

    IEnumerator EyesMove()
    {
        while (true)
        {
            for (var pause = new Countdown(SecondsBetweenLooks); !pause.IsOver;) yield return null;
            ani.Play(Chance.OneIn(2) ? LookLeft : LookRight, times: 1);
            for (var look = new Countdown(SecondsOfLook); !look.IsOver;) yield return null;
        }
    }

    /// <summary>Day has come while the moon was red.</summary>
    void TriggerCloseEyesHandle(bool isRed)
    {
        if (isRed || isopen == EStatueClick.Close) return;
        isopen = EStatueClick.Close;
        eyes?.Stop();
        ani.Play(Rest);
        Remember();
    }

    void HiddenLight(bool isLit)
    {
        if (isLit) lightBase.Play();
        else lightBase.Stop();
    }

    void Remember()
    {
        var record = State<StatueCustomDirty>();
        (record.isactive, record.isopen) = ((int)isactive, (int)isopen);
        Save();
    }
}

/// <summary>Whether the statue stands, and whether the moon is red.</summary>
public class StatueCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? isactive, isopen;
}
