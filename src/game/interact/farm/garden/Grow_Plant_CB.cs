using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A vegetable bed. Each stage of its crop is a unit of its own, a figure; a drag pulls the ripe crop out.</summary>
/// <remarks><c>grows</c> lists: stage and crop at first; the seedling; the three half-grown figures; the three ripe ones.</remarks>
[Needs("img", "seed", "left", "right"), Needs<TouchShape>]
[ReadsEach("grows", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(EPlantState), typeof(EPlantName),
    typeof(tazuUnitItem), typeof(tazuUnitItem), typeof(tazuUnitItem), typeof(tazuUnitItem), typeof(tazuUnitItem),
    typeof(tazuUnitItem), typeof(tazuUnitItem))]
public sealed class Grow_Plant_CB(ITazuUnit inner, int behaviourId) : AbsGrowPlant(inner, behaviourId)
{
    public const int nangua = 150017, xihongshi = 150001, yumi = 150013;
    public const string grow = "dj", normal = "hd", zhai = "zhai";

    const int Seedling = 2;
    const float GripOfHarvested = 0.66f;

    [Sound] const int Sowing = 3222, Clearing = 3214;
    [Effect] const int FlyingSoil = 106;

    Node mycollider = null!;
    ITazuUnit? figure;
    Armature? ani;
    string nowstate = normal;
    int aniorder;
    bool isHarvesting;

    /// <summary>The unit row of the crop, how many more of it fall out at the harvest, and the height at which it is gripped.</summary>
    (int Row, int Extras, float Grip) Crop => plantname switch
    {
        EPlantName.nangua => (nangua, 0, 0.89f),
        EPlantName.xihongshi => (xihongshi, 2, 2.23f),
        EPlantName.yumi => (yumi, 3, 2.5f),
        _ => default,
    };

    protected override void InitView()
    {
        mycollider = Find<TouchShape>().Node;
        FollowFinger(start: OnBeginDragHandle, end: OnDragEndHandle);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        plantstate == EPlantState.Big;

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        base.ReOrder(baseOrder, ifSaveOrder);
        aniorder = baseOrder;
        ani?.Order = baseOrder;
        Find("img").Get<Sprite>()?.Order = baseOrder + 1;
    }

    public int GetGenUnitId() => Crop.Row;

    public override void TryToSeed(EPlantName name)
    {
        (plantname, plantstate) = (name, EPlantState.Small);
        if (name == EPlantName.nangua) Analytics.Express_PumpokinPeopleNumbers();
        if (name == EPlantName.xihongshi) Analytics.Express_TomatoPeopleNumbers();
        if (name == EPlantName.yumi) Analytics.Express_MaizePeopleNumbers();
        Changeani(Seedling);
        if (IsSceneReady) PlaySound(Sowing);
    }

    public override void TryToAddWater() => Changeani((int)plantname + 3 * (int)plantstate - 1);

    public override void TryToTake() => nowstate = zhai;

    public override void TryToClear()
    {
        (plantname, plantstate) = (EPlantName.Invalid, EPlantState.Small);
        Clearani();
        if (IsSceneReady) PlaySound(Clearing);
        SaveCrop();
    }

    /// <summary>Shows the figure at an index of the row's list.</summary>
    void Changeani(int index)
    {
        Clearani();
        mycollider.LocalPosition = new Vector3(0, plantstate == EPlantState.Big ? Crop.Grip : 0, 0);
        figure = Produce(Row.relatedIntVals[index], Find("seed").Position);
        figure?.UnitView.TrsTazu.SetParent(View);
        if (figure?.UnitView.TrsTazu.Get<Armature>() is not { } armature) return;

        ani = armature;
        armature.Order = aniorder;
        armature.Completed += _ => armature.Play(nowstate);
        armature.Play(grow, times: 1);
    }

    void Clearani()
    {
        if (figure == null) return;
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, figure.UnitIndex);
        TazuIndex.Forget(figure.UnitIndex);    // every visit makes a new one
        (figure, ani) = (null, null);
    }

    void OnBeginDragHandle(TazuGesture gesture)
    {
        if (plantstate != EPlantState.Big) return;
        isHarvesting = true;
        Clearani();
        mycollider.LocalPosition = new Vector3(0, GripOfHarvested, 0);
        TazuEffectManager.Instance.PlayEffAtPos(FlyingSoil, View.Position);

        var (left, right) = (Find("left").Position, Find("right").Position);
        for (var i = 0; i < Crop.Extras; i++) LetFall(Produce(Crop.Row, new Vector3(Chance.Between(left.X, right.X), left.Y, 0)));
        if (Produce(Crop.Row, View.Position) is { } crop) HandDragTo(crop, gesture);
    }

    void OnDragEndHandle(TazuGesture gesture)
    {
        if (!isHarvesting) return;
        (isHarvesting, nowstate) = (false, normal);
        TryToClear();
    }

    public override void Dispose()
    {
        Clearani();
        base.Dispose();
    }
}

public class GrowPlantDirty(int behaviourID) : GrowPlantBaseCustomDirty(behaviourID);
