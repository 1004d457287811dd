using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>Something with renderers in one or more draw layers of a character.</summary>
    public interface IRoleSortLayer
    {
        /// <summary>Numbers its renderers in one layer, and returns the last order used.</summary>
        int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }

    /// <summary>Base of the sorters of a bare body. One that overrides nothing stands for a part that the body lacks.</summary>
    public abstract class BodyLayer : IRoleSortLayer
    {
        public virtual int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) => baseorder;
    }

    public abstract class AbsFourLimbsLayer : BodyLayer;

    public abstract class AbsMainBodyLayer : BodyLayer;

    public abstract class AbsMainHeadLayer : BodyLayer;

    public abstract class AbsEmotionLayer(AbsRoleHead? head) : BodyLayer
    {
        public AbsRoleHead? Head { get; } = head;
    }

    /// <summary>Arms, then legs, each with what is worn on it alone.</summary>
    public sealed class RealRoleFourLimbsLayer(AbsRoleBody body) : AbsFourLimbsLayer
    {
        public AbsRoleBody Rolebody { get; } = body;

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.RoleFourPart) return baseorder;
            foreach (var arm in Rolebody.Arms.Values) baseorder = Number(arm.BodyPartRenderer, arm.LimbNode, arm.ClothesRender, baseorder);
            foreach (var leg in Rolebody.Legs.Values) baseorder = Number(leg.BodyPartRenderer, leg.LimbNode, leg.ClothesRender, baseorder);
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
        public AbsMainBody Mainbody { get; } = body;

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.MainBody) return baseorder;
            baseorder = Number(Mainbody.BodyParts, baseorder);
            if (Mainbody.BodyPartRenderer is { } trunk) Mainbody.ClothesRender?.Order = trunk.Order;
            return baseorder;
        }
    }

    /// <summary>The armature of a character's head, or the picture of a mannequin's.</summary>
    public sealed class RealRoleMainHeadLayer(AbsRoleHead head) : AbsMainHeadLayer
    {
        public AbsRoleHead Head { get; } = head;

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) => Head.ReorderBase(baseorder);
    }

    /// <summary>Animals have no emotion sprites, so there is nothing to number.</summary>
    public sealed class RealRoleEmotionLayer(AbsRoleHead? head) : AbsEmotionLayer(head);

    /// <summary>The effect of a person's feeling.</summary>
    public sealed class HumanRoleEmotionLayer(AbsRoleHead? head) : AbsEmotionLayer(head)
    {
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) =>
            Head?.CurEmoGo is { } effect ? NumberBelow(effect, baseorder) : baseorder;

        /// <summary>An armature has one order for all that is in it.</summary>
        static int NumberBelow(Node node, int order)
        {
            if (node.Get<Armature>() is { } armature) return armature.Order = order + 1;
            if (node.Get<Renderer>() is { } renderer) renderer.Order = ++order;
            foreach (var child in node.Children) order = NumberBelow(child, order);
            return order;
        }
    }
}
