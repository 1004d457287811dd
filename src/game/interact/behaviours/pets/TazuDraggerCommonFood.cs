using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>
/// Animal food: when its 0,0 is held to an animal that likes it, it is eaten and goes home. <c>food</c> says what it is: 0 pet food,
/// 1 winter grass, 2 mushrooms, 3 hay.
/// </summary>
[Reads("food", nameof(tazuDraggerBehaviourItem.relatedStrVals))]
public sealed class TazuDraggerCommonFood(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    PethousePetAttr_CB.ECMNFoodType FoodType =>
        (PethousePetAttr_CB.ECMNFoodType)(2 << int.Parse(Row.relatedStrVals[0], CultureInfo.InvariantCulture));

    protected override Vector3 ProbePoint => View.Position;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (PethousePetAttr_CB.EaterAt(ProbePoint, FoodType) is not { } pet) return;
        pet.Munch();
        Puff(View.Position);
        Send(Events.EAT_COMMON_FOOD, pet.UnitIndex);
        Send(Events.TRIGGER_EAT_COMMON_FOOD_EVENT, new(Listener, pet.UnitIndex));
        SendHome();
    }
}
