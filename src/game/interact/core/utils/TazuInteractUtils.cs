using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The unit factory, the save files, walks of the containment graph, plane geometry and the shared materials.</summary>
public sealed partial class TazuInteractUtils : Singleton<TazuInteractUtils>
{
    public const string TAZU_OBJ_LAYER = nameof(Layer.TazuObj);

    /// <summary>The layer of everything in a scene.</summary>
    public const Layer TazuSceneLayer = Layer.TazuObj;

    public static readonly Vector3 DefRotate = Vector3.Zero, DefScale = Vector3.One;

    Material? _matUnderCover, _matOrigin, _matWaterHuman;

    /// <summary>The material of units under a cover.</summary>
    public Material MatUnderCover => _matUnderCover ??= LoadMaterial("shader/mat_undercover.mat");

    /// <summary>The material that every unit's sprites start with.</summary>
    public Material MatOrigin => _matOrigin ??= LoadMaterial("shader/mat_water.mat");

    /// <summary>The material of a human's hair and beard.</summary>
    public Material MatWaterHuman => _matWaterHuman ??= LoadMaterial("shader/mat_water_human.mat");

    /// <summary>Materials are told apart by reference, so a missing one is replaced by a plain one of its own.</summary>
    static Material LoadMaterial(string path) => Extensions.LoadAsset<Material>(path) ?? Material.Sprite.Copy();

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

    /// <summary>Moves a character's nodes to the scene layer, and its renderers to a sorting layer.</summary>
    public static void ResetSortingLayer(ITazuUnit role, SortingLayer layerName)
    {
        foreach (var node in role.UnitView.TrsTazu.Subtree())
        {
            node.Layer = TazuSceneLayer;
            foreach (var component in node.Components)
                if (component is Renderer renderer and not Light) renderer.SortingLayer = layerName;
        }
    }

    /// <summary>The first recipe whose ingredients are all there; a whole food also counts as its slices.</summary>
    /// <param name="ifSubFoodSlice">Has no effect: slices always count.</param>
    public bool TryFoodCombine([NotNullWhen(true)] out foodCombineItem? recipe, bool ifSubFoodSlice, params IEnumerable<int> foodids)
    {
        var data = DataManager.Instance;
        var available = new HashSet<int>();
        foreach (var food in foodids)
        {
            var slice = food;
            while (slice != 0 && available.Add(slice)) slice = data.GetTazuFoodItemByID(slice)?.hasslice ?? 0;
        }
        var recipes = available.Count == 0 ? null : data.p_foodCombine?.Dict.Values;
        recipe = recipes?.FirstOrDefault(row => row.ingredients.All(available.Contains));
        return recipe != null;
    }

    /// <summary>A short name for a scene that doesn't show its number.</summary>
    public static string GetSceneDataEncodePath(int sceneid) => Extensions.MD5Encrypt(sceneid.ToString(CultureInfo.InvariantCulture), 16);

    /// <summary>Whether a unit is something that a character wears on its head.</summary>
    public bool IfRoleWear(int insid)
    {
        const int FirstWearable = 5002004;
        var placer = TazuInteractManager.Instance.UnitOf(insid)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        return placer is { PlacerType: EPlacerType.RoleRelatedHeadwear } or { BehaviourId: FirstWearable };
    }
}
