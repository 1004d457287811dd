namespace QuorrinWorld.Interact;

/// <summary>
/// The kinds of behaviour, as flags. The index of a kind's bit is the first group of its behaviour ids: holders, bit 2, have
/// ids of the form 2xxxyyy.
/// </summary>
[Flags]
public enum ETazuBehaviourType : uint
{
    Invalid = 1,
    [TazuBehaviour(typeof(EHolderType)), TazuDescription(nameof(TazuHolderDecorator))] Holder = 4,
    [TazuBehaviour(typeof(EDraggerType)), TazuDescription(nameof(TazuDraggerDecorator))] Dragger = 8,
    [TazuBehaviour(typeof(EClickableType)), TazuDescription(nameof(TazuClickableDecoratorBase))] Clickable = 16,
    [TazuBehaviour(typeof(EPlacerType)), TazuDescription(nameof(TazuPlacerDecoratorBase))] Placer = 32,
    [TazuBehaviour(typeof(EGenerateType)), TazuDescription(nameof(TazuGenerateBehaviourDecoratorBase))] Generate = 64,
    [TazuBehaviour(typeof(ECustomType)), TazuDescription(nameof(TazuCustomDecoratorBase))] Custom = 128,
    [TazuBehaviour(typeof(ERollbackType)), TazuDescription(nameof(TazuRollbackDecoratorBase))] Rollback = 512,
    [TazuBehaviour(typeof(EEatType)), TazuDescription(nameof(TazuEatableDecoratorBase))] Eatable = 1024,
}

/// <summary>No row uses a behaviour of this kind.</summary>
public enum EClickableType
{
    Invalid = 0,
}

/// <summary>No row uses a behaviour of this kind.</summary>
public enum EGenerateType
{
    Invalid = 0,
}
