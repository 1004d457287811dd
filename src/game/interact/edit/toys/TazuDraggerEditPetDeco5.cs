using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bird on its swing on the wall. Tapped in play, it hops once and calls.</summary>
[Needs<Armature>, Needs<TouchShape>(COLLIDER_NODE)]
public sealed class TazuDraggerEditPetDeco5(ITazuUnit inner, int behaviourId) : TazuDraggerWallBased_EditMode(inner, behaviourId)
{
    const string COLLIDER_NODE = "collider";
    const string HD_ANIM_NAME = "hd_red", DJ_ANIM_NAME = "dj_red";

    TouchShape colCollider => field ??= Find(COLLIDER_NODE).Get<TouchShape>()!;

    Armature dbbird => field ??= Find<Armature>();

    public override void InitBehaviour()
    {
        dbbird.Play(HD_ANIM_NAME);
        dbbird.Completed += clip =>
        {
            if (clip == DJ_ANIM_NAME) dbbird.Play(HD_ANIM_NAME);
        };
        OnTouch(_ => Hop(), on: colCollider.Node);
    }

    protected override bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit) => hit.value.Shape == colCollider;

    void Hop()
    {
        if (dbbird.LastClip != HD_ANIM_NAME) return;
        dbbird.Play(DJ_ANIM_NAME, times: 1);
        if (Row.relatedIntVals is [_, ..] calls) PlayPickUpSound(Chance.OneOf(calls));
    }
}
