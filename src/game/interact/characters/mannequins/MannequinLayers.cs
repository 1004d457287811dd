/*
 * Supplies the layer sorters for the three partial mannequins: neck, headless trunk and bare head.
 * Each holder installs its own set of four in InitRoleStaticSorters, for limbs, trunk, head and
 * emotion. All but one add nothing to their abstract bases.
 */
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <remarks>The sorters of the mannequins that are only a part of a body. Only the head has anything to number.</remarks>
public partial class TazuPlacerRoleRelated_RoleWear
{
    public sealed class NeckOnlyFakeRoleFourLimbsLayer : AbsFourLimbsLayer;
    public sealed class NeckOnlyFakeRoleMainBodyLayer : AbsMainBodyLayer;
    public sealed class NeckOnlyFakeRoleMainHeadLayer : AbsMainHeadLayer;
    /// <summary>
    /// The neck stand creates no head, so it hands in null here.
    /// </summary>
    public sealed class NeckOnlyEmotionLayer(AbsRoleHead? head) : AbsEmotionLayer(head);

    public sealed class NoHeadEmptyBodyFakeRoleFourLimbsLayer : AbsFourLimbsLayer;
    public sealed class NoHeadEmptyBodyFakeRoleMainBodyLayer : AbsMainBodyLayer;
    public sealed class NoHeadEmptyBodyFakeRoleMainHeadLayer : AbsMainHeadLayer;
    public sealed class NoHeadEmptyBodyFakeRoleEmotionLayer(AbsRoleHead? head) : AbsEmotionLayer(head);

    public sealed class NoBodyEmptyHeadFakeRoleFourLimbsLayer : AbsFourLimbsLayer;
    public sealed class NoBodyEmptyHeadFakeRoleMainBodyLayer : AbsMainBodyLayer;
    public sealed class NoBodyEmptyHeadFakeRoleEmotionLayer(AbsRoleHead? head) : AbsEmotionLayer(head);

    public sealed class NoBodyEmptyHeadFakeRoleMainHeadLayer(AbsRoleHead? head) : AbsMainHeadLayer
    {
        /// <summary>
        /// Null if there is no head or it is of another type; sorting then still uses up a number.
        /// </summary>
        public FakeRoleHead? Rolehead { get; } = head as FakeRoleHead;

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            // The layer asked for is not looked at. With a base of 10 the picture gets 11, and 11
            // is returned even if there is no picture to number.
            Rolehead?.BodyPartRenderer?.Order = baseorder + 1;
            return baseorder + 1;
        }
    }
}
