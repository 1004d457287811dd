using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An animal that can be fed, anywhere on its body. <c>eats</c> lists 0 pet food, 1 winter grass, 2 mushrooms, 3 hay.</summary>
[Reads("eats", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class PethousePetAttr_CB(ITazuUnit inner, int behaviourId) : Eater(inner, behaviourId)
{
    [Flags]
    public enum ECMNFoodType
    {
        PetHouse_PetFood = 2,
        Santa_Grass = 4,
        Santa_Mushroom = 8,
        Farm_Grass = 16,
    }

    public static List<PethousePetAttr_CB> AllPets => Living<PethousePetAttr_CB>.All;

    public ECMNFoodType FoodType { get; private set; }

    public override void InitBehaviour()
    {
        AtEnd(Living<PethousePetAttr_CB>.Add(this));
        foreach (var kind in Row.relatedStrVals) FoodType |= (ECMNFoodType)(2 << int.Parse(kind, CultureInfo.InvariantCulture));
    }

    /// <summary>Whether a touch shape is where this animal takes such food.</summary>
    public virtual bool IfColliderInMouseArea(ECMNFoodType foodtype, TouchShape collider) =>
        FoodType.HasFlag(foodtype) && AllColliders.Contains(collider);

    /// <summary>The animal that takes such food at a world point, if any.</summary>
    public static PethousePetAttr_CB? EaterAt(Vector3 point, ECMNFoodType food) =>
        HoverProbe.Find(point, AllPets, (pet, shape) => pet.IfColliderInMouseArea(food, shape));
}

/// <summary>The rainbow horse takes pet food alone, and only at its node "mouse".</summary>
[Needs("mouse"), Needs<TouchShape>("mouse")]
public sealed class RainbowHorse_CB(ITazuUnit inner, int behaviourId) : PethousePetAttr_CB(inner, behaviourId)
{
    public override bool IfColliderInMouseArea(ECMNFoodType foodtype, TouchShape collider) =>
        foodtype == ECMNFoodType.PetHouse_PetFood && collider.Node == Find("mouse");
}

/// <summary>A reindeer takes what it eats only at the part "mouse" of its body.</summary>
[Needs<Armature>]
public sealed class SantaReindeerPetAttribute_CB(ITazuUnit inner, int behaviourId) : PethousePetAttr_CB(inner, behaviourId)
{
    Node colMouse => field ??= FindBone("mouse");

    public override bool IfColliderInMouseArea(ECMNFoodType foodtype, TouchShape collider) =>
        FoodType.HasFlag(foodtype) && collider.Node == colMouse;
}
