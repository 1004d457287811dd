using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public abstract partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>Something with renderers in one or more draw layers of a character.</summary>
    public interface IRoleSortLayer
    {
        /// <summary>Numbers its renderers in one layer, and returns the last order used.</summary>
        int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    public abstract class AbsFourLimbsLayer : IRoleSortLayer
    {
        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    public abstract class AbsMainBodyLayer : IRoleSortLayer
    {
        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    public abstract class AbsMainHeadLayer : IRoleSortLayer
    {
        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    public abstract class AbsEmotionLayer : IRoleSortLayer
    {
        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    /// <summary>Arms, then legs, each with what is worn on it alone.</summary>
    public sealed class RealRoleFourLimbsLayer(AbsRoleBody body) : AbsFourLimbsLayer
    {
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.RoleFourPart) return baseorder;
            foreach (var arm in body.Arms.Values) baseorder = Number(arm.BodyPartRenderer, arm.LimbNode, arm.ClothesRender, baseorder);
            foreach (var leg in body.Legs.Values) baseorder = Number(leg.BodyPartRenderer, leg.LimbNode, leg.ClothesRender, baseorder);
            return baseorder;
        }

        // An animal's own sleeve shares its arm's order; among equal orders, the renderer created later is in front.
        static int Number(Sprite? bare, Sprite? worn, Sprite? sleeve, int order)
        {
            order++;
            bare?.Order = order;
            sleeve?.Order = order;
            if (worn != null) worn.Order = ++order;
            return order;
        }
    }

    public sealed class RealRoleMainBodyLayer(AbsMainBody body) : AbsMainBodyLayer
    {
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.MainBody) return baseorder;
            foreach (var part in body.BodyParts) part.Order = ++baseorder;
            if (body.BodyPartRenderer is { } trunk) body.ClothesRender?.Order = trunk.Order;
            return baseorder;
        }
    }

    public sealed class RealRoleMainHeadLayer(AbsRoleHead head) : AbsMainHeadLayer
    {
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) =>
            head is RoleHead ? head.ReorderBase(baseorder) : baseorder;
    }

    /// <summary>Animals have no emotion sprites, so there is nothing to number.</summary>
    public sealed class RealRoleEmotionLayer : AbsEmotionLayer
    {
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) => baseorder;
    }
}
