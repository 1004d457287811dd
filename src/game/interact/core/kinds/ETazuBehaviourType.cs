namespace QuorrinWorld.Interact;

/// <summary>
/// What a unit can do, one bit for each kind of behaviour that it has. The number of a kind's bit opens the ids of
/// all its behaviours.
/// </summary>
[Flags]
public enum ETazuBehaviourType : uint
{
    Invalid = 1,
    [TazuBehaviour(typeof(EHolderType)), TazuDescription("TazuHolderDecorator")] Holder = 4,
    [TazuBehaviour(typeof(EDraggerType)), TazuDescription("TazuDraggerDecorator")] Dragger = 8,
    [TazuBehaviour(typeof(EClickableType)), TazuDescription("TazuClickableDecoratorBase")] Clickable = 16,
    [TazuBehaviour(typeof(EPlacerType)), TazuDescription("TazuPlacerDecoratorBase")] Placer = 32,
    [TazuBehaviour(typeof(EGenerateType)), TazuDescription("TazuGenerateBehaviourDecoratorBase")] Generate = 64,
    [TazuBehaviour(typeof(ECustomType)), TazuDescription("TazuCustomDecoratorBase")] Custom = 128,
    [TazuBehaviour(typeof(ERollbackType)), TazuDescription("TazuRollbackDecoratorBase")] Rollback = 512,
    [TazuBehaviour(typeof(EEatType)), TazuDescription("TazuEatableDecoratorBase")] Eatable = 1024,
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
