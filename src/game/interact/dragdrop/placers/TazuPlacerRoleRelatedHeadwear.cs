using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something for the head with a part behind the head, which is seen only while it is worn.</summary>
public class TazuPlacerRoleRelatedHeadwear : TazuPlacerRoleRelated
{
    public TazuPlacerRoleRelatedHeadwear(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        On(Events.ROLE_PUTON_HEADWEAR, worn => ShowBack(worn.value, true));
        On(Events.ROLE_TAKEOFF_HEADWEAR, worn => ShowBack(worn.value, false));
    }

    protected virtual TazuHeadwearForeBackView? HeadwearView => UnitView as TazuHeadwearForeBackView;

    public virtual int BackReorder(int baseOrder) => HeadwearView?.BackReorder(baseOrder) ?? baseOrder + 1;

    public virtual int ForeReorder(int baseOrder) => HeadwearView?.ForeReorder(baseOrder) ?? baseOrder + 1;

    protected override void OnStartMoveDraggerHandle()
    {
        base.OnStartMoveDraggerHandle();
        HeadwearStartMoveDraggerExtraHandle();
    }

    protected virtual void HeadwearStartMoveDraggerExtraHandle() => ShowBack(UnitIndex, false);

    void ShowBack(TazuIndex headwear, bool isWorn)
    {
        if (headwear == UnitIndex && HeadwearView?.BackNode is { } back) back.Active = isWorn;
    }
}
