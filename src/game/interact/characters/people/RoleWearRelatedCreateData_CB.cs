using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Marks a garment that the creator offers: on a person who puts it on, the creator shows it as chosen.</summary>
[Reads("banner", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(UICreateRole.EBaseBannerType))]
[ReadsEach("choice", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuBannerDetailItem), typeof(tazuBannerColorItem))]
public sealed class RoleWearRelatedCreateData_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public UICreateRole.EBaseBannerType BannerType => (UICreateRole.EBaseBannerType)Row.relatedIntVal;

    /// <summary>The detail, and perhaps its colour.</summary>
    public TazuRolesManager.RoleGenData.RoleSenderData SenderData => field ??= new(Row.relatedIntVals);
}
