using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Builds units, saves them, and knows who holds whom and what lies where.</summary>
public sealed partial class TazuInteractUtils : Singleton<TazuInteractUtils>
{
    public static readonly Vector3 DefRotate = Vector3.Zero, DefScale = Vector3.One;

    Material? _matUnderCover, _matOrigin, _matWaterHuman;

    /// <summary>For what lies under a cover.</summary>
    public Material MatUnderCover => _matUnderCover ??= LoadMaterial("shader/mat_undercover.mat");

    public Material MatOrigin => _matOrigin ??= LoadMaterial("shader/mat_water.mat");

    public Material MatWaterHuman => _matWaterHuman ??= LoadMaterial("shader/mat_water_human.mat");

    static Material LoadMaterial(string path) => Extensions.LoadAsset<Material>(path) ?? Material.Sprite;

    /// <summary>Moves a character's renderers to the strip's layer, which is drawn over the room.</summary>
    public static void ShowOnPanel(ITazuUnit role)
    {
        foreach (var node in role.UnitView.TrsTazu.Subtree())
        {
            node.Layer = GameConfig.UILayer;
            foreach (var component in node.Components)
            {
                if (component is not Renderer renderer) continue;
                renderer.SortingLayer = SortingLayer.TazuRoleUI;
                if (renderer is Sprite && node.GetAbove<SpriteMask>() == null) renderer.MaskInteraction = MaskInteraction.None;
            }
        }
    }

    /// <summary>Puts a character's whole view into a layer of the drawing order, and into the world.</summary>
    public static void ResetSortingLayer(ITazuUnit role, SortingLayer sortingLayer)
    {
        foreach (var node in role.UnitView.TrsTazu.Subtree())
        {
            node.Layer = GameConfig.TazuLayer;
            foreach (var component in node.Components)
                if (component is Renderer renderer and not Light) renderer.SortingLayer = sortingLayer;
        }
    }

    /// <summary>The first recipe whose ingredients are all there; a whole food also counts as its slices.</summary>
    public bool TryFoodCombine(out foodCombineItem? recipe, params IEnumerable<int> foodids)
    {
        var there = new HashSet<int>();
        foreach (var food in foodids)
            for (var slice = food; slice != 0 && there.Add(slice);) slice = DataManager.Instance.GetTazuFoodItemByID(slice)?.hasslice ?? 0;
        recipe = there.Count == 0 ? null : DataManager.Instance.p_foodCombine?.Dict.Values.FirstOrDefault(row => row.ingredients.All(there.Contains));
        return recipe != null;
    }

    /// <summary>Whether a unit is something that a character wears on its head.</summary>
    public bool IfRoleWear(int insid)
    {
        const int Headwear = 5003, FirstWearable = 5002004;
        return TazuInteractManager.Instance.UnitOf(insid)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.BehaviourId is { } id
            && (id / GameConfig.TazuInsNumExp == Headwear || id == FirstWearable);
    }
}
