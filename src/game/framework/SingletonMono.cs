using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Base of single components that survive scene changes. The one that was attached last is the instance.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new()
{
    static T? instance;

    public static T Instance => instance ??= World.Find<T>(inactiveToo: true) ?? new Node("").Add<T>();

    protected override void OnAdded()
    {
        instance = (T)this;
        var root = Node;
        while (root.Parent != null) root = root.Parent;
        World.Survives(root);
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}
