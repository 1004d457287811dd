namespace QuorrinWorld.Interact;

/// <summary>Headwear with a part behind the head. That part is shown only while the headwear is worn.</summary>
public class TazuPlacerRoleRelatedHeadwear : TazuPlacerRoleRelated
{
    public TazuPlacerRoleRelatedHeadwear(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        On(Events.ROLE_PUTON_HEADWEAR, RolePutonHeadwearHandle);
        On(Events.ROLE_TAKEOFF_HEADWEAR, RoleTakeoffHeadwearHandle);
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

    /// <param name="worn">The character and the headwear.</param>
    protected virtual void RolePutonHeadwearHandle(TazuIndex role, TazuIndex headwear) => ShowBack(headwear, true);

    /// <inheritdoc cref="RolePutonHeadwearHandle"/>
    protected virtual void RoleTakeoffHeadwearHandle(TazuIndex role, TazuIndex headwear) => ShowBack(headwear, false);

    void ShowBack(TazuIndex headwear, bool isWorn)
    {
        if (headwear == UnitIndex && HeadwearView?.BackNode is { } back) back.Active = isWorn;
    }
}
