using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Plays the clips of a creature that walks about, and turns it to where it goes. Whoever moves the creature adds this to its node,
/// calls <see cref="Init"/> once, and then says where it walks to.
/// </summary>
public abstract class CommonCharcterController : Script
{
    public enum ECtrlType
    {
        Idle = 0,
        Walk = 1,
        Click = 2,
    }

    ECtrlType? ctrltype;
    bool? ifright;
    Vector3 prePos;

    public Armature DbTarget { get; private set; } = null!;

    public abstract string HD_ANIM_NAME { get; }

    public abstract string WALK_ANIM_NAME { get; }

    /// <summary>The answer to a tap, after which the creature is idle again.</summary>
    public abstract string CLICK_ANIM_NAME { get; }

    /// <summary>Whether the creature is drawn facing right.</summary>
    public abstract bool ifInitRight { get; }

    public ECtrlType CtrlType
    {
        get => ctrltype ?? ECtrlType.Idle;
        set
        {
            if (value != ctrltype) ChangeState(value);
        }
    }

    /// <summary>Whether the creature faces right now.</summary>
    public bool IfRight
    {
        get => ifright ?? false;
        set
        {
            if (value != ifright) ChangeDir(value);
        }
    }

    public virtual void Init()
    {
        DbTarget = Node.GetBelow<Armature>(inactiveToo: true)!;
        DbTarget.Completed += DBAnimEventListener;
    }

    /// <summary>Lets the creature walk, facing the side of a point to which it goes.</summary>
    public virtual void MoveToTarget(Vector2 pos)
    {
        CtrlType = ECtrlType.Walk;
        IfRight = pos.X > prePos.X;
        prePos = new Vector3(pos, 0);
    }

    protected virtual void DBAnimEventListener(string clip)
    {
        if (clip == CLICK_ANIM_NAME) CtrlType = ECtrlType.Idle;
    }

    protected virtual void ChangeDir(bool right)
    {
        ifright = right;
        DbTarget.IsMirrored = right != ifInitRight;
    }

    protected virtual void ChangeState(ECtrlType state)
    {
        ctrltype = state;
        if (state == ECtrlType.Idle) DbTarget.Play(HD_ANIM_NAME);
        if (state == ECtrlType.Walk) DbTarget.Play(WALK_ANIM_NAME);
        if (state == ECtrlType.Click) DbTarget.Play(CLICK_ANIM_NAME, times: 1);
    }

    protected override void Tick() => prePos = Node.Position;
}
