namespace QuorrinWorld;

/// <summary>How a request for an ad has ended.</summary>
public enum EAdState
{
    Invalid = 0,
    Fail = 1,
    DirectClose = 2,
    Success = 3,
}
