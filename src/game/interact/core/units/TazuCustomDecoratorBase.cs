using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that give one set piece its own reaction.</summary>
public abstract class TazuCustomDecoratorBase(ITazuUnit inner, int behaviourId) : TazuBehaviourDecoratorBase(inner, behaviourId), ITazuCustom
{
    public virtual ECustomType CustomType { get; } = (ECustomType)new BehaviourId(behaviourId).SubType;

    /// <summary>What differs between two of its kind.</summary>
    public tazuCustomBehaviourItem CustomBehaviourCfg { get; } = DataManager.Instance.GetTazuCustomBehaviourItemByID(behaviourId) ?? new();

    protected tazuCustomBehaviourItem Row => CustomBehaviourCfg;

    public override void InitBehaviour() { }
}
