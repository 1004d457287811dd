namespace QuorrinWorld.Interact;

/// <summary>Pet food: when its 0,0 is held to an animal that likes it, it is eaten and goes home.</summary>
public sealed class TazuDraggerPetFeed(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    protected override void DraggingHandle(TazuGesture gesture)
    {
        base.DraggingHandle(gesture);
        if (PethousePetAttr_CB.EaterAt(View.Position, PethousePetAttr_CB.ECMNFoodType.PetHouse_PetFood) is not { } pet) return;
        pet.Munch();
        Puff(View.Position);
        SendHome();
    }
}
