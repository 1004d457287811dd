using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The pen. Every few seconds it asks one of its troughs; when that is full, one of its animals walks there and eats.</summary>
/// <remarks>
/// <c>troughs</c> lists the water trough, then the hay rack. The nodes "water" and "grass" are where an animal goes when nobody stands
/// there. On the way from one to the other, the next ones find their places.
/// </remarks>
[Needs("droparea", "min", "max", "water", "grass"), Needs<PolygonShape>("droparea")]
[Reads("troughs", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(tazuUnitItem))]
public sealed class TazuHolderBigAnimal(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    /// <summary>Two animals whose middles are this far apart both show their faces.</summary>
    const float Apart = 1.4f;

    const float SecondsBetweenQuestions = 3, SecondsOfWalk = 2, SecondsBetweenSortings = 0.2f, ShareOfHay = 5 / 9f;

    [Sound] const int Munching = 3216;

    /// <summary>The unit rows that count as animals.</summary>
    static readonly int[] allani = [32093, 32098, 32099, 32104, 32105, 32222];

    /// <summary>The pen's animals, in the order of arrival.</summary>
    readonly List<TazuPlacerDecoratorBase> mytazuindex = [];

    int waterTrough, hayRack, mybase;

    /// <summary>The latest walk; the pen asks nothing while it lasts, unless another animal arrives.</summary>
    Tween? walk;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        waterTrough = UnitRows.Parse(Row.relatedStrVals[0]);
        hayRack = UnitRows.Parse(Row.relatedStrVals[1]);
        OnMyRow(Events.GO_WATER_OR_GRASS, Check);
        Run(CheckMove());
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        mybase = baseOrder;
        base.ReOrder(baseOrder, ifSaveOrder);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!allani.Contains(placer.TazuUnitCfg.id) || mytazuindex.Contains(placer)) return;
        mytazuindex.Add(placer);
        walk = null;
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        mytazuindex.RemoveAll(animal => animal.UnitIndex == placer.UnitIndex);
    }

    protected override void AnimRoutine(TazuPlacerDecoratorBase placer, Vector2 targetPos, bool ifImmediately) =>
        base.AnimRoutine(placer, targetPos, ifImmediately: false);

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer) => Litter.MaybeLeave(placer, on: this);

    IEnumerator CheckMove()
    {
        var askForHay = Events.CHECK_GRASS.SenderOf(new(hayRack, false, TazuUnitCfg.id));
        var askForWater = Events.CHECK_WATER.SenderOf(new(waterTrough, false, TazuUnitCfg.id));
        while (true)
        {
            if (walk is { IsOver: false })
            {
                ReOrder(mybase, ifSaveOrder: true);    // the walker passes before some and behind others
                yield return Wait.Seconds(SecondsBetweenSortings);
            }
            else if (mytazuindex.Count == 0) yield return null;
            else
            {
                for (var pause = new Countdown(SecondsBetweenQuestions); !pause.IsOver;) yield return null;
                if (Chance.Between(0, 1) < ShareOfHay) askForHay();
                else askForWater();
            }
        }
    }

    void Check(bool isWater)
    {
        if (mytazuindex.Count > 0) ChoseAnimalMove(isWater);
    }

    void ChoseAnimalMove(bool isWater)
    {
        var animal = Chance.OneOf(mytazuindex);
        Send(Events.ANIMAL_CHANGE_ANI, new(animal.UnitIndex, Big_Animal_CB.walk, true));
        StopMoving(animal);
        walk = animal.UnitView.TrsTazu.Move(PlaceAtTrough(animal, isWater), SecondsOfWalk).SetEase(Ease.Linear);
        walk.OnComplete(() =>
        {
            if (isWater) Send(Events.REMOVE_SOME_WATER, new(waterTrough, 0));
            else Send(Events.REMOVE_SOME_GRASS, new(hayRack, 0));
            Send(Events.ANIMAL_CHANGE_ANI, new(animal.UnitIndex, Big_Animal_CB.eat, false));
            PlaySound(Munching);
            if (animal.PlacerHolder == this) Remember(animal);
        });
    }

    /// <summary>The place nearest to a trough where an animal stands in no other and before no friend; else the largest gap.</summary>
    Vector3 PlaceAtTrough(TazuPlacerDecoratorBase animal, bool isWater)
    {
        const int Places = 20;
        const float SameRow = 1;    // animals whose heights differ by more don't hide each other's faces
        var (trough, other) = isWater ? (Find("water").Position, Find("grass").Position) : (Find("grass").Position, Find("water").Position);
        var neighbours = HeldUnits.Where(unit => unit.UnitIndex != animal.UnitIndex)
            .Select(unit => unit.UnitView.TrsTazu.Position).Where(at => MathF.Abs(at.Y - trough.Y) < SameRow).ToList();
        return Enumerable.Range(0, Places + 1).Select(i => Vector3.Lerp(trough, other, i / (float)Places))
            .MaxBy(place => neighbours.Select(at => MathF.Abs(at.X - place.X)).Append(Apart).Min());
    }
}
