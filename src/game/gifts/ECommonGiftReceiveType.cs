namespace QuorrinWorld.Interact;

/// <summary>How often a gift may be received.</summary>
public enum ECommonGiftReceiveType
{
    Invalid = 0,
    Repeatable = 1,
    Once = 2,
}
