using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The door of the creator's room: for somebody new it flies open, with a flash and a fan of sweeping lights.</summary>
/// <remarks>Its look "off" is the open one.</remarks>
[Needs(ON_NAME, OFF_NAME, "alllight")]
[Needs<Particles>("shanguang")]
public sealed class Door_NieRen_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    [Sound] const int Fanfare = 2309;
    const float ShowSeconds = 5, DimmestLight = 0.1f;

    /// <summary>How far the first four lights sweep, in degrees. Any other goes somewhere between the last two.</summary>
    static readonly float[] Sweeps = [10, 30, -30, -10];

    readonly List<Tween> alltweener = [];
    Node alllightpar = null!;
    Routine? waiting, show;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        alllightpar = Find("alllight");
        alllightpar.Active = false;
        On(Events.NEW_ROLE_CREATED, NewRoleCreatedHandle);
    }

    void NewRoleCreatedHandle()
    {
        waiting.StopRoutine();
        waiting = Run(OpenWhenSeen());
    }

    IEnumerator OpenWhenSeen()
    {
        while (IsOpen(UIPanelID.Loading) || IsOpen(UIPanelID.CreateRole) || TazuInteractManager.Instance.CurScene != UnitInScene)
            yield return null;
        OpenDoor();

        static bool IsOpen(UIPanelID window) => GameCore.Modules.GuiModule.GetExistedPanel(window) != null;
    }

    /// <summary>Without the door's own sound, and not saved.</summary>
    void OpenDoor()
    {
        show.StopRoutine();
        ChangeState(ESwitchState.Off);
        show = Run(Show());
    }

    IEnumerator Show()
    {
        PlaySound(Fanfare);
        Find("shanguang").Get<Particles>()!.Play();
        ShowLight();
        yield return Wait.Seconds(ShowSeconds);
        HideLight();
    }

    void ShowLight()
    {
        HideLight();
        alllightpar.Active = true;
        foreach (var (i, light) in alllightpar.Children.Index())
        {
            var sweep = i < Sweeps.Length ? Sweeps[i] : Chance.Between(Sweeps[^2], Sweeps[^1]);
            alltweener.Add(light.TurnLocalTo(sweep, Chance.Between(1, 3)).Endless(Loop.Yoyo));
            if (light.Get<Sprite>() is { } beam) alltweener.Add(beam.FadeTo(DimmestLight, Chance.Between(0.5f, 1.2f)).Endless(Loop.Yoyo));
        }
    }

    void HideLight()
    {
        alllightpar.Active = false;
        foreach (var tween in alltweener) tween.Kill();
        alltweener.Clear();
        foreach (var light in alllightpar.Children)
        {
            light.LocalAngle = 0;
            light.Get<Sprite>()?.Alpha = 1;
        }
    }
}
