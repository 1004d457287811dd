using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>What carrying and giving need of a character's body.</summary>
public interface IRoleBody
{
    /// <summary>Which part of the body each of its touch shapes is.</summary>
    IReadOnlyDictionary<TouchShape, EBodyColliderType> ColliderTypeDict { get; }

    bool IfLying { get; }

    bool IfHanging { get; }

    /// <summary>Whether its limbs swing while it is moved.</summary>
    bool ifOpenMoveInertiaEffect { set; }

    /// <summary>Whether something that touches this shape is at its mouth.</summary>
    bool IsHoveringOnMouth(TouchShape shape);

    /// <summary>The usual movement of its face, so many times; 0 is without end.</summary>
    void PlayIdleAnim(int times);

    /// <summary>Stands there as if nothing had been: neither seated nor lying nor hanging, with its usual face.</summary>
    void SetAsIdleState();
}

public enum EBodyColliderType
{
    Head = 1,
    Mouse = 2,
    Eye = 3,
    LeftHand = 4,
    RightHand = 5,
    WholeBody = 6,
    Emotion = 7,
}
