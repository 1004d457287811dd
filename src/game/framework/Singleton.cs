using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Base of the managers: one instance for each world, created on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static World? world;
    static T? instance;

    public static T Instance
    {
        get
        {
            if (world != World.Current)
            {
                instance = new T();
                world = World.Current;
            }
            return instance!;
        }
    }

    public virtual void Dispose() { }
}
