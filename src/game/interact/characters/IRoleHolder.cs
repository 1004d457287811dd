namespace QuorrinWorld.Interact;

/// <summary>A character as somebody who holds, wears and eats things.</summary>
public interface IRoleHolder
{
    EHolderType HolderType { get; }

    TazuRoleView? RoleUnitView { get; }

    /// <summary>What a touch on the character would take out of its hands or off its body; the default value when nothing.</summary>
    TazuIndex PossessionUnder(TazuGesture gesture);

    /// <summary>Whether it has this on, as opposed to in a hand.</summary>
    bool Wears(TazuIndex item);
}
