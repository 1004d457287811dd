using System.Numerics;
using System.Text.Json.Serialization;

namespace QuorrinWorld.Interact;

/// <summary>Records of behaviours that hold other units.</summary>
public abstract class AbsHolderDirty(int behaviourID) : AbsTazuDirty(behaviourID)
{
    /// <summary>The held unit that is to be written down next.</summary>
    [JsonIgnore]
    public ITazuUnit? setTarUnit;

    /// <summary>Where in the world that unit is going to lie, while it is still on its way.</summary>
    [JsonIgnore]
    public Vector3? TempDropPos;

    /// <summary>A unit leaves its holder.</summary>
    public abstract void SetRemovedDirty(ITazuUnit holder, ITazuUnit target);

    /// <summary>Fills a new record with the default contents of the holder's row.</summary>
    public abstract void LoadInitPlacers(TazuHolderDecorator holder);
}
