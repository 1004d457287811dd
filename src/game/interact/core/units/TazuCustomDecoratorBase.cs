using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the behaviours that give one set piece its own reaction.</summary>
public abstract class TazuCustomDecoratorBase(ITazuUnit inner, int behaviourId)
    : TazuBehaviourDecoratorBase(inner, behaviourId), ITazuCustom
{
    public virtual ECustomType CustomType { get; } = (ECustomType)new BehaviourId(behaviourId).SubType;

    /// <summary>This behaviour's row in the custom behaviour table.</summary>
    public tazuCustomBehaviourItem CustomBehaviourCfg { get; } =
        DataManager.Instance.GetTazuCustomBehaviourItemByID(behaviourId) ?? new();

    /// <summary>Short for <see cref="CustomBehaviourCfg"/>.</summary>
    protected tazuCustomBehaviourItem Row => CustomBehaviourCfg;

    public override void InitBehaviour() { }
}
