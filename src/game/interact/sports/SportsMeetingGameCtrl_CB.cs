using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The buttons of the sports ground: each brings its court. The children of the drawing are the buttons, named by the number of their
/// game; the one whose court is up shines.
/// </summary>
public sealed class SportsMeetingGameCtrl_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const int FirstGame = 2;

    TriggerItem[] triggers = [];
    int curgame = -1;
    bool ifCanTrigger = true;

    public int CurGame
    {
        get => curgame;
        set
        {
            if (triggers.Length == 0) return;
            curgame = value;
            foreach (var button in triggers) button.ShowState = button.Game == value;
        }
    }

    public override void InitBehaviour()
    {
        triggers = [.. View.Children.Select(button => new TriggerItem(button))];
        foreach (var button in triggers) OnTap(() => Choose(button.Game), on: button.Collider.Node);
        On(Events.VOLLEYBALL_GROUND_CHANGE_START, () => ifCanTrigger = false);
        On(Events.VOLLEYBALL_GROUND_CHANGE_OVER, () => ifCanTrigger = true);

        curgame = State<GameCtrlSMCustomDirty>().CurGame ?? FirstGame;
        foreach (var button in triggers)
        {
            var isChosen = button.Game == curgame;
            Send(isChosen ? Events.VOLLEYBALL_PLAYEGROUND_SHOW : Events.VOLLEYBALL_PLAYEGROUND_HIDE, button.Game);
            button.ChangeState(isChosen, ifTriggerEvent: false);
        }
        Send(Events.VOLLEYBALL_PLAYGROUND_INIT_STATE, curgame);
    }

    void Choose(int game)
    {
        if (!ifCanTrigger) return;
        CurGame = game;
        State<GameCtrlSMCustomDirty>().CurGame = game;
        Save();
    }

    /// <summary>One button.</summary>
    public sealed class TriggerItem(Node root)
    {
        const string CLICK_ANIM_NAME = "bubble";

        readonly Animator animator = root.Find("target")!.Get<Animator>()!;
        readonly Node flare = root.Find("flare")!;
        bool? showstate;

        public int Game { get; } = int.Parse(root.Name, System.Globalization.CultureInfo.InvariantCulture);

        public TouchShape Collider { get; } = root.GetBelow<TouchShape>(inactiveToo: true)!;

        /// <summary>Whether this is the chosen game. A button that becomes it says so to the court.</summary>
        public bool ShowState
        {
            get => showstate ?? false;
            set
            {
                if (showstate != value) ChangeState(value, ifTriggerEvent: true);
            }
        }

        public void ChangeState(bool state, bool ifTriggerEvent)
        {
            showstate = flare.Active = state;
            if (!state) return;
            animator.SetTrigger(CLICK_ANIM_NAME);
            if (ifTriggerEvent) Send(Events.VOLLEYBALL_PLAYGROUND_CHANGE, Game);
        }
    }
}

/// <summary>Which game is set up on the sports ground.</summary>
public class GameCtrlSMCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? CurGame;
}
