using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public interface IGenerateBehaviour : ITazuBehaviour
{
    EGenerateType GenerateType { get; }
}

/// <summary>Base of the behaviours by which a unit makes others.</summary>
public abstract class TazuGenerateBehaviourDecoratorBase(ITazuUnit inner, int behaviourId) : TazuBehaviourDecoratorBase(inner, behaviourId), IGenerateBehaviour
{
    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Generate;

    public virtual EGenerateType GenerateType => (EGenerateType)new BehaviourId(BehaviourId).SubType;

    public tazuGenerateBehaviourItem GenerateBehaviourCfg { get; } = DataManager.Instance.GetTazuGenerateBehaviourItemByID(behaviourId) ?? new();
}
