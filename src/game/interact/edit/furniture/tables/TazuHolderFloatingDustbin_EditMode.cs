using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bin that floats up and down, and gulps as soon as something is thrown in. It holds still while the room is edited.</summary>
/// <remarks>All that floats lies below the node "root", so what is thrown in follows the bin.</remarks>
[Needs("root/droparea", "root/min", "root/max", "root/top")]
[Needs<PolygonShape>("root/droparea")]
public class TazuHolderFloatingDustbin_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderDustbin(inner, behaviourId), ITazuEdit
{
    const float Rise = 0.12f, RiseSeconds = 1.1f;

    [Sound] const int Gulp = 100006;

    Tween floating = null!;

    protected override void InitAreaDropperHolderNode()
    {
        (trsMin, trsMax, top) = (Find("root/min"), Find("root/max"), Find("root/top"));
        dropAreaCollider = Find("root/droparea").Get<TouchShape>();
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        var root = Find("root");
        floating = root.MoveLocalY(root.LocalPosition.Y + Rise, RiseSeconds).SetEase(Ease.InOutCubic).Endless(Loop.Yoyo);
        FloatOrRest();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);

    public override void OnEditStatChangedHandle(ITazuScene scene)
    {
        base.OnEditStatChangedHandle(scene);
        FloatOrRest();
    }

    void FloatOrRest()
    {
        if (InEditState) floating.Rewind();
        else floating.Play();
    }

    protected override void ThrownIn()
    {
        animator?.SetTrigger(TRIGGER_ANIM_NAME);
        PlaySound(Gulp);
    }

    protected override void Swallowed() { }
}

public class FloatingDustbinEditModeHolderDirty(int behaviourID) : DustbinHolderDirty(behaviourID);
