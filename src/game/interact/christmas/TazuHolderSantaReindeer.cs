using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The saddled reindeer: it answers a tap, tells the sleigh when somebody has mounted, and gallops while that flies.</summary>
/// <remarks>Its parts "trigger" and "mouse" have touch shapes.</remarks>
[Needs<Armature>]
public class TazuHolderSantaReindeer(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string IDLE_ANIM_NAME = "huan", CLICK_ANIM_NAME = "dian", WALK_ANIM_NAME = "zou";

    [Sound] const int Answer = 3711;

    Armature dbDeer = null!;

    /// <summary>Set when the scene has loaded. A rider who was saved in the saddle starts no flight.</summary>
    bool ifinit;

    bool isAnswering;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        dbDeer = Find<Armature>();
        dbDeer.Completed += AnimEventHandler;
        Go(IDLE_ANIM_NAME);
        OnTap(OnClickHandle, on: FindBone("trigger"));
        On(Events.REINDEER_WANDER_BEGIN, WanderBeginHandle);
        On(Events.REINDEER_WANDER_END, WanderEndHandle);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape?.Node == FindBone("trigger");

    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        ifinit = true;
    }

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var saddle = GetDropOffset(placer);
        Settle(placer, saddle, ifImmediately, view => new Sequence(view).Append(ArcTo(view, saddle)).AppendCallback(placer.Land), () =>
        {
            if (ifinit) Send(Events.SET_ROLE_ON_REINDEER);
        });
    }

    protected virtual void AnimEventHandler(string clip)
    {
        if (clip == CLICK_ANIM_NAME) Go(IDLE_ANIM_NAME);
    }

    protected virtual void OnClickHandle(TazuGesture gesture)
    {
        if (isAnswering) return;
        isAnswering = true;
        dbDeer.Play(CLICK_ANIM_NAME, times: 1);
        PlaySound(Answer);
    }

    void WanderBeginHandle() => Go(WALK_ANIM_NAME);

    void WanderEndHandle() => Go(IDLE_ANIM_NAME);

    /// <summary>Also cuts an answer short, so that the next tap is heard again.</summary>
    void Go(string clip)
    {
        isAnswering = false;
        dbDeer.Play(clip);
    }
}
