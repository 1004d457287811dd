using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The curtain of the pets' stage. Six props are there only while it is open, wherever in the room they lie.</summary>
[Needs("close", "open"), Needs<Animator>("/")]
public sealed class PethouseCurtain_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string IDLE_ANIM_NAME = "idle", OPEN_ANIM_NAME = "open", CLOSE_ANIM_NAME = "close";
    public const string OPENED_ANIM_NAME = "opened", CLOSED_ANIM_NAME = "closed";

    [Sound] const int Swish = 1702;

    public static readonly IReadOnlyList<int> RelatedUnitIds = [18006, 18007, 18008, 18009, 18012, 18101];

    List<ITazuUnit> RelatedUnits = [];
    Animator amtCurtain = null!;
    Routine? move;

    public bool ifOpen { get; private set; }

    string Resting => ifOpen ? OPENED_ANIM_NAME : CLOSED_ANIM_NAME;

    public override void InitBehaviour()
    {
        amtCurtain = Find<Animator>();
        ifOpen = State<PethouseCurtainCustomDirty>().ifOpen ?? false;
        OnSceneReady(OnSceneLoadedHandle);
        OnTap(OnClickHandle);
        AtEnd(() => ShowProps(true));    // a character may have taken one along
    }

    void OnSceneLoadedHandle()
    {
        RelatedUnits = [.. UnitInScene!.SceneUnitDict.Values.Where(unit => RelatedUnitIds.Contains(unit.TazuUnitCfg.id))];
        amtCurtain.SetTrigger(Resting);
        Show();
    }

    void OnClickHandle()
    {
        PlaySound(Swish);
        if (move is { IsOver: false }) return;
        State<PethouseCurtainCustomDirty>().ifOpen = ifOpen = !ifOpen;
        Save();
        move = Run(Draw());
    }

    IEnumerator Draw()
    {
        if (ifOpen) Show();
        yield return amtCurtain.GoTo(ifOpen ? OPEN_ANIM_NAME : CLOSE_ANIM_NAME, until: Resting);
        Show();
    }

    void Show()
    {
        (Find("close").Active, Find("open").Active) = (!ifOpen, ifOpen);
        ShowProps(ifOpen);
    }

    void ShowProps(bool areShown)
    {
        foreach (var prop in RelatedUnits)
            if (!prop.ifDisposed) prop.UnitView.TrsTazu.Active = areShown;
    }
}

/// <summary>Whether the curtain is open.</summary>
public class PethouseCurtainCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? ifOpen;
}
