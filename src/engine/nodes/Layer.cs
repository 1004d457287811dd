namespace QuorrinWorld.Engine;

/// <summary>Which of the cameras sees a node.</summary>
public enum Layer
{
    Default,
    TazuObj,
    UI,
}
