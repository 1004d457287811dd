namespace QuorrinWorld.Interact;

/// <summary>A food that is used up by cutting or cooking: a reset of its slice or dish doesn't show it again in this visit.</summary>
public sealed class FoodRollbackHidden_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    bool isUsedUp;

    /// <summary>The slice or dish in which this food is hidden; no unit when there is none.</summary>
    public TazuIndex rootFood => TazuIndex.TryFindIndByInsId(State<FoodWasHiddenCustomDirty>().insid, out var root) ? root : default;

    public override void InitBehaviour()
    {
        On(Events.ORIGIN_FOOD_WAS_HIDDEN, (dish, origin) =>
        {
            if (origin == UnitIndex) SaveRoot(dish.InsId);
        });
        OnReset(ResetStateToPrepareRollbackHandle);
        OnMine(Events.UNIT_ROLLBACK_FINISH, StayOutOfSight);
    }

    void ResetStateToPrepareRollbackHandle()
    {
        if (rootFood.InsId == 0) return;
        SaveRoot(FoodWasHiddenCustomDirty.None);
        isUsedUp = true;
        StayOutOfSight();
    }

    /// <summary>Runs again after the reset, in which the food's default holder has taken it back.</summary>
    void StayOutOfSight()
    {
        if (!isUsedUp) return;
        TazuInteractManager.Instance.ClearUnitTween(UnitIndex, ifFinish: true);
        View.SetParent(TazuInteractManager.Instance.HideSceneRoot);
        View.Active = false;
    }

    void SaveRoot(int insId)
    {
        State<FoodWasHiddenCustomDirty>().insid = insId;
        Save();
    }
}

/// <summary>The instance number of the slice or dish in which a food is hidden.</summary>
public class FoodWasHiddenCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public const int None = -1;

    public int insid = None;
}
