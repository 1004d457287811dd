using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something stacked on a unit that adds one thing that it can do.</summary>
public interface ITazuBehaviourDecorator : IDisposable
{
    /// <summary>What it is stacked on: the bare unit, or the behaviour before it.</summary>
    ITazuUnit Decorator { get; }

    ETazuBehaviourType BehaviourType { get; }

    /// <summary>Once, as soon as it is stacked on its unit; those after it don't exist yet.</summary>
    void InitBehaviour();
}

/// <summary>Marks the kinds of behaviours.</summary>
public interface ITazuBehaviour;

public interface ITazuCustom : ITazuBehaviour
{
    ECustomType CustomType { get; }
}

public interface ITazuClickable : ITazuBehaviour
{
    TouchShape[] Colliders { get; }

    EClickableType ClickableType { get; }

    void OnClickInvoke(TazuGesture gesture);
}
