using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A sofa on which two sit or one lies: while one group of holders is in use, nothing can be put on the other.</summary>
/// <remarks>In a row: <c>groups=40121;40122,40123</c>. Each of these units must stand in the scene exactly once.</remarks>
[Reads("groups", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class MultiHolderSycnCtrl_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const int CHECK_RATE = 10;

    int[] listAIds = [], listBIds = [];
    List<TazuHolderDecorator> AHolders = [], BHolders = [];

    /// <summary>Whether a group counts as switched on.</summary>
    bool stateA, stateB;

    public override void InitBehaviour()
    {
        (listAIds, listBIds) = (IdsIn(Row.relatedStrVals[0]), IdsIn(Row.relatedStrVals[1]));
        OnSceneReady(FindHolders);
        EachTick(Check);
    }

    static int[] IdsIn(string list) => Array.ConvertAll(list.Split(';'), id => int.Parse(id, CultureInfo.InvariantCulture));

    void FindHolders()
    {
        (AHolders, BHolders) = (HoldersOf(listAIds), HoldersOf(listBIds));
        (stateA, stateB) = (!IsInUse(AHolders), !IsInUse(BHolders));
    }

    List<TazuHolderDecorator> HoldersOf(int[] ids) =>
    [
        .. UnitInScene!.SceneUnitDict.Values.Where(unit => ids.Contains(unit.TazuUnitCfg.id))
            .Select(unit => unit.GetTargetBehaviourDecorator<TazuHolderDecorator>()).OfType<TazuHolderDecorator>(),
    ];

    static bool IsInUse(List<TazuHolderDecorator> holders) => holders.Exists(holder => holder.ContainedUnits.Count > 0);

    void Check()
    {
        if (World.Current.Clock.Tick % CHECK_RATE != 0) return;
        if (AHolders.Count != listAIds.Length || BHolders.Count != listBIds.Length) return;

        switch (IsInUse(AHolders), IsInUse(BHolders))
        {
            case (false, true) when stateA:
                SetHolderState(AHolders, stateA = false);
                break;
            case (true, false) when stateB:
                SetHolderState(BHolders, stateB = false);
                break;
            case (false, false) when !(stateA && stateB):
                SetHolderState(AHolders, stateA = true);
                SetHolderState(BHolders, stateB = true);
                break;
        }
    }

    static void SetHolderState(List<TazuHolderDecorator> holders, bool state)
    {
        foreach (var holder in holders)
            foreach (var shape in holder.UnitView.TrsTazu.GetAllBelow<TouchShape>(inactiveToo: true)) shape.Enabled = state;
    }
}
