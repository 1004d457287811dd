using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of a behaviour that is told of every tap in the scene and decides itself which are for it.</summary>
public abstract class TazuClickableDecoratorBase : TazuBehaviourDecoratorBase, ITazuClickable
{
    protected TazuClickableDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        Colliders = [.. View.GetAllBelow<TouchShape>(inactiveToo: true)];
        ClickableBehaveCfg = DataManager.Instance.GetTazuClickableBehaviourItemByID(behaviourId) ?? new();
        TazuInteractManager.Instance.ClickEvent += OnClickInvoke;
        AtEnd(() => TazuInteractManager.Instance.ClickEvent -= OnClickInvoke);
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Clickable;

    public virtual TouchShape[] Colliders { get; set; }

    public tazuClickableBehaviourItem ClickableBehaveCfg { get; }

    public abstract EClickableType ClickableType { get; }

    public abstract void OnClickInvoke(TazuGesture gesture);
}
