using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Base of single components. The first use finds the instance in the world, or creates it on a new node.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static T? instance;

    public static T Instance
    {
        get
        {
            if (instance == null)
            {
                instance = World.Find<T>(inactiveToo: true) ?? new Node($"Singleton of {typeof(T).Name}").Add<T>();
                instance.Init();
            }
            return instance;
        }
    }

    protected virtual void Init() { }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}
