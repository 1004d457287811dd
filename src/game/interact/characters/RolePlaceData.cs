namespace QuorrinWorld.Interact;

/// <summary>Asks a character to take a thing.</summary>
public sealed class RolePlaceData
{
    public TazuIndex roleInd, unitInd;
    public EPlacerHandleType handleType;

    /// <summary>Whether putting it on is seen and heard.</summary>
    public bool ifEffect;

    /// <summary>Whether it is worn at once, instead of moving there.</summary>
    public bool ifImmediately;

    /// <summary>Whether what was there before falls to the floor.</summary>
    public bool ifDrop;

    /// <summary>Whether what was there before goes back to where it belongs.</summary>
    public bool ifTakeOffRollback;
}

/// <summary>What a character does with a thing. Of several that are possible the highest is meant.</summary>
public enum EPlacerHandleType
{
    Invalid = 0,
    Head = 1,
    LeftHand = 2,
    RightHand = 3,
    Wear = 4,
    Eat = 5,
}
