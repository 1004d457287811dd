using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>A behaviour by which a unit creates others.</summary>
public interface IGenerateBehaviour : ITazuBehaviour
{
    EGenerateType GenerateType { get; }
}

/// <summary>Base of the behaviours by which a unit creates others.</summary>
public abstract class TazuGenerateBehaviourDecoratorBase(ITazuUnit inner, int behaviourId)
    : TazuBehaviourDecoratorBase(inner, behaviourId), IGenerateBehaviour
{
    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Generate;

    public virtual EGenerateType GenerateType { get; protected set; } = (EGenerateType)new BehaviourId(behaviourId).SubType;

    public tazuGenerateBehaviourItem GenerateBehaviourCfg { get; } =
        DataManager.Instance.GetTazuGenerateBehaviourItemByID(behaviourId) ?? new();

    /// <summary>Short for <see cref="GenerateBehaviourCfg"/>.</summary>
    protected tazuGenerateBehaviourItem Row => GenerateBehaviourCfg;
}
