using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A layer around a unit that adds one thing that the unit can do.</summary>
public interface ITazuBehaviourDecorator : IDisposable
{
    /// <summary>The next layer inwards: the previous behaviour, or the bare unit.</summary>
    ITazuUnit Decorator { get; }

    ETazuBehaviourType BehaviourType { get; }

    /// <summary>Called once, right after this layer is constructed. The layers outside it don't exist yet.</summary>
    void InitBehaviour();
}

/// <summary>Marks the interfaces of the behaviour kinds.</summary>
public interface ITazuBehaviour;

/// <summary>A behaviour that gives one set piece its own reaction.</summary>
public interface ITazuCustom : ITazuBehaviour
{
    ECustomType CustomType { get; }
}

/// <summary>A behaviour that receives every tap in the scene.</summary>
public interface ITazuClickable : ITazuBehaviour
{
    TouchShape[] Colliders { get; }

    EClickableType ClickableType { get; }

    void OnClickInvoke(TazuGesture gesture);
}
