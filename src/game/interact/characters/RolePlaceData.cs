namespace QuorrinWorld.Interact;

/// <summary>Asks a character to take a thing.</summary>
public sealed class RolePlaceData
{
    public TazuIndex roleInd, unitInd;
    public EPlacerHandleType handleType;

    /// <summary>Whether a garment is put on with an effect and a sound.</summary>
    public bool ifEffect;

    /// <summary>Whether a garment is worn at once, instead of moving into place.</summary>
    public bool ifImmediately;

    /// <summary>Whether the slot's previous thing falls to the floor.</summary>
    public bool ifDrop;

    /// <summary>Whether the slot's previous thing is reset instead.</summary>
    public bool ifTakeOffRollback;
}

/// <summary>What a character does with a thing. When several uses are possible, the highest wins.</summary>
public enum EPlacerHandleType
{
    Invalid = 0,
    Head = 1,
    LeftHand = 2,
    RightHand = 3,
    Wear = 4,
    Eat = 5,
}
