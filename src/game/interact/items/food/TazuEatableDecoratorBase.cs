using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something that can be eaten.</summary>
public interface ITazuEatable : ITazuBehaviour
{
    EEatType EatType { get; }
}

/// <summary>Base of the behaviours that make a unit food. They say what happens when the food is eaten, and brown it on a grill.</summary>
public abstract class TazuEatableDecoratorBase : TazuBehaviourDecoratorBase, ITazuEatable
{
    public const float GrilledDuration = 1;

    public static readonly Color GrilledColor = new(1, 158 / 255f, 158 / 255f);
    public static readonly Color NormalColor = Color.White;

    Tween? grillTweener;

    protected TazuEatableDecoratorBase(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        On(Events.TRIGGER_UNIT_BEEN_EATEN, UnitBeenEatenHandle);
        OnMine(Events.FOOD_BEEN_GRILLED, FoodBeenGrilledHandle);
        OnMine(Events.HOLDER_ROLLBACK_START, HolderRollbackStartHandle);
    }

    public override ETazuBehaviourType BehaviourType => base.BehaviourType | ETazuBehaviourType.Eatable;

    public virtual EEatType EatType => (EEatType)new BehaviourId(BehaviourId).SubType;

    public tazuEatableBehaviourItem EatCfg =>
        field ??= DataManager.Instance.GetTazuEatableBehaviourItemByID(BehaviourId) ?? new();

    /// <summary>Short for <see cref="EatCfg"/>.</summary>
    protected tazuEatableBehaviourItem Row => EatCfg;

    public bool IfGrilled { get; private set; }

    public override void InitBehaviour() { }

    /// <summary>Called for every meal in the world; the payload is the food and the eater's body.</summary>
    protected virtual void UnitBeenEatenHandle(TazuIndex food, TazuRoleView.IBody eater) => ResetGrilledState();

    /// <summary>For food that outlasts its meal: it comes out of the mouth into a free hand, or else falls to the floor.</summary>
    protected void ComeOutWhole(TazuRoleView.IBody eater)
    {
        if (IsSnatchedAway) return;
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);    // a meal ends early when the child leaves
        Outermost.LoadDefUnitRotAndScaleData();
        SmallPuff(View.Position);

        var role = TazuHolderRoleNew.AllRoles.Find(other => other.RoleUnitView?.MainBody == eater && other.UnitInScene == UnitInScene);
        if (role != null && FreeHandOf(role) is { } hand)
            Send(Events.SET_PLACER_ON_ROLE, new RolePlaceData { roleInd = role.UnitIndex, unitInd = UnitIndex, handleType = hand });
        else Send(Events.UNIT_PLACE_INVALID_TRY_TO_DROP, UnitIndex);
    }

    /// <summary>Whether a quick finger has taken the food before it was in the mouth.</summary>
    bool IsSnatchedAway =>
        Sibling<TazuDraggerDecorator>() is { IsInHand: true } || Sibling<TazuPlacerDecoratorBase>()?.PlacerHolder != null;

    EPlacerHandleType? FreeHandOf(TazuHolderRoleNew role)
    {
        if (Sibling<TazuPlacerRoleRelated>() is not { ifHandheld: true }) return null;
        if (role.RoleUnitView?.MainBody is not { IfLying: false, IfHanging: false }) return null;
        if (role.RighthandItem == null) return EPlacerHandleType.RightHand;
        return role.LefthandItem == null ? EPlacerHandleType.LeftHand : null;
    }

    /// <summary>Food that comes back to its default place is fresh.</summary>
    protected virtual void HolderRollbackStartHandle() => ResetGrilledState();

    protected virtual void FoodBeenGrilledHandle()
    {
        if (IfGrilled) return;
        IfGrilled = true;
        grillTweener = Tween.Value(View, 0, 1, GrilledDuration, part => Paint(Color.Lerp(NormalColor, GrilledColor, part)));
    }

    public virtual void ResetGrilledState()
    {
        if (!IfGrilled) return;
        IfGrilled = false;
        grillTweener?.Kill();
        Paint(NormalColor);
    }

    void Paint(Color color)
    {
        foreach (var renderer in AllRenderers)
            if (renderer is Sprite sprite) sprite.Color = color;
    }
}
