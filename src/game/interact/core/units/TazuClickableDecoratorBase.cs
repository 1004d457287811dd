using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of a behaviour that receives every tap in the scene and decides itself which concern its unit.</summary>
public abstract class TazuClickableDecoratorBase : TazuBehaviourDecoratorBase, ITazuClickable
{
    protected TazuClickableDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        Colliders = [.. View.GetAllBelow<TouchShape>(inactiveToo: true)];
        ClickableBehaveCfg = DataManager.Instance.GetTazuClickableBehaviourItemByID(behaviourId) ?? new();
        AtEnd(TazuInteractManager.Instance.Subscribe(up: OnClickInvoke));
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Clickable;

    public virtual TouchShape[] Colliders { get; set; }

    public tazuClickableBehaviourItem ClickableBehaveCfg { get; }

    /// <summary>Short for <see cref="ClickableBehaveCfg"/>.</summary>
    protected tazuClickableBehaviourItem Row => ClickableBehaveCfg;

    public abstract EClickableType ClickableType { get; }

    public abstract void OnClickInvoke(TazuGesture gesture);
}
