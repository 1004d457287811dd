using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The keys of a music box: <c>musicbox keys=1,2,3</c> on a drawing with an animator and particles. One key is down at a time, and
/// as long as it is, the box dances to its own music, which takes the place of the room's.
/// </summary>
public sealed class SoundCtrl : Component, IConfigurable
{
    const float MusicVolume = 0.7f;

    [Sound] const int Music = 100013;

    string[] keys = [];
    Animator? animator;
    Particles? psEff;
    Action leaveRoom = () => { };

    public List<SoundBtn> Buttons { get; private set; } = [];

    /// <summary>The key that is down.</summary>
    public SoundBtn? CurActive { get; private set; }

    public void Read(Settings settings) => keys = settings.List("keys");

    /// <summary>Call it once, before the first tap.</summary>
    public void Begin()
    {
        Buttons = [.. keys.Select(key => new SoundBtn(Node.Find(key)!))];
        (animator, psEff) = (Node.GetBelow<Animator>(inactiveToo: true), Node.GetBelow<Particles>(inactiveToo: true));
        leaveRoom = Living<SoundCtrl>.Add(this);
        Dance(isOn: false);
    }

    /// <summary>The first key at this place of the world; -1 and false beside the keys.</summary>
    public bool CheckClickSound(Vector3 worldPos, out int index)
    {
        index = Buttons.FindIndex(button => button.CheckInput(worldPos));
        return index >= 0;
    }

    /// <summary>Presses a key, which lifts the one that was down. A key that is down is only lifted.</summary>
    public void ClickIndex(int index)
    {
        var last = CurActive;
        last?.State = false;
        CurActive = last == Buttons[index] ? null : Buttons[index];
        CurActive?.State = true;
        Play(ifpause: CurActive == null);
    }

    /// <summary>The room gets its music back when the last box stands still.</summary>
    public void Play(bool ifpause)
    {
        Dance(!ifpause);
        var isBoxPlaying = Living<SoundCtrl>.All.Exists(box => box.CurActive != null);
        var music = isBoxPlaying ? Music : TazuInteractManager.Instance.CurScene?.TazuSceneCfg.sceneBgmId ?? 0;
        GameCore.Modules.AudioModule.PlayBgm(music, MusicVolume);
    }

    /// <summary>The box goes away.</summary>
    public void Dispose()
    {
        leaveRoom();
        if (CurActive != null) Play(ifpause: true);
        CurActive = null;
        Buttons.Clear();
    }

    void Dance(bool isOn)
    {
        animator?.Speed = isOn ? 1 : 0;
        if (isOn) psEff?.Play();
        else psEff?.Stop();
    }

    /// <summary>One key: its child "switch" is the lever that turns.</summary>
    public sealed class SoundBtn(Node root)
    {
        public const float ANIM_DURATION = 0.2f;

        /// <summary>The lever's angle while the key is up, and while it is down.</summary>
        public static readonly Vector2 RotateRange = new(0, 90);

        readonly Node trigger = root.Find("switch")!;
        bool? state;
        Tween? animTweener;

        public Node Root => root;

        public bool State
        {
            get => state ?? false;
            set
            {
                if (value != state) ChangeState(value);
            }
        }

        public bool CheckInput(Vector3 worldPos) => root.Get<Sprite>()!.Bounds.Contains(worldPos.AsVector2());

        void ChangeState(bool isOn)
        {
            state = isOn;
            animTweener?.Kill(complete: true);
            animTweener = trigger.TurnLocalTo(isOn ? RotateRange.Y : RotateRange.X, ANIM_DURATION).SetEase(Ease.OutQuad);
        }
    }
}
