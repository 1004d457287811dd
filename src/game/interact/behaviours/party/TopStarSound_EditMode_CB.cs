using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A row of stars under the ceiling: a tap lets the star under the finger shower sparks, and the next one stops it.</summary>
/// <remarks>The pictures below "sound" and the particles below "eff" belong together, in their order.</remarks>
[Needs("trigger", "sound", "eff")]
[Needs<TouchShape>("trigger")]
public sealed class TopStarSound_EditMode_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId), ITazuEdit
{
    TouchShape? col_trigger;

    public List<TriggerBtn> Triggers { get; private set; } = [];

    public override void InitBehaviour()
    {
        col_trigger = Find("trigger").Get<TouchShape>();
        var spSounds = Find("sound").GetAllBelow<Sprite>(inactiveToo: true);
        var effects = Find("eff").GetAllBelow<Particles>(inactiveToo: true);
        Triggers = [.. spSounds.Zip(effects, (star, sparks) => new TriggerBtn(star, sparks))];
        OnTap(OnClickHandle);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape is { } shape && shape == col_trigger, evenIfLocked: true);

    void OnClickHandle(TazuGesture gesture)
    {
        if (TryClickParticle(TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos), out var index))
            Triggers[index].State = !Triggers[index].State;
    }

    /// <summary>The first star at this place of the world; -1 and false between the stars.</summary>
    public bool TryClickParticle(Vector3 worldpos, out int index)
    {
        index = Triggers.FindIndex(star => star.CheckInput(worldpos));
        return index >= 0;
    }

    /// <summary>One star with its sparks.</summary>
    public sealed class TriggerBtn
    {
        readonly Sprite spSound;
        readonly Particles psEff;
        bool? state;

        public TriggerBtn(Sprite star, Particles sparks)
        {
            (spSound, psEff) = (star, sparks);
            psEff.Stop();
        }

        public bool State
        {
            get => state ?? false;
            set
            {
                if (value != state) ChangeState(value);
            }
        }

        public bool CheckInput(Vector3 worldpos) => spSound.Bounds.Contains(worldpos.AsVector2());

        public void ChangeState(bool val)
        {
            state = val;
            if (val) psEff.Play();
            else psEff.Stop();
        }
    }
}
