using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Pet food: when its 0,0 is held to an animal that likes it, it is eaten and goes home.</summary>
public sealed class TazuDraggerPetFeed(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    protected override Vector3 ProbePoint => View.Position;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (PethousePetAttr_CB.EaterAt(ProbePoint, PethousePetAttr_CB.ECMNFoodType.PetHouse_PetFood) is not { } pet) return;
        pet.Munch();
        Puff(View.Position);
        SendHome();
    }
}
