namespace QuorrinWorld.Interact;

/// <summary>The nest: a bird that is put on it squats, and an egg flies into the tray for its kind, or falls when that is full.</summary>
[Needs(DuckSpot, GooseSpot, HenSpot)]
public sealed class TazuHolderCreatEgg(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    const string DuckSpot = "ya", GooseSpot = "e", HenSpot = "ji";

    [Sound] const int DuckLays = 3215, GooseLays = 3218, HenLays = 3204;

    /// <summary>The unit rows of a bird's egg and of its tray, the node at which the egg appears, and the sound.</summary>
    static (int Egg, int Tray, string Spot, int Sound)? LayingOf(int bird) => bird switch
    {
        32123 or 32124 or 32125 => (32074, 32073, DuckSpot, DuckLays),
        32118 or 32119 or 32120 => (32075, 32072, GooseSpot, GooseLays),
        32115 or 32116 or 32117 => (32076, 32071, HenSpot, HenLays),
        _ => null,
    };

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.CREAT_EGG, CreatEgg);
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        Send(Events.CREAT_EGG_ANI, new(placer.UnitIndex, TazuUnitCfg.id, UnitIndex));
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        Send(Events.CREAT_EGG_UP_ANI, placer.UnitIndex);
    }

    void CreatEgg(int bird, TazuIndex nest)
    {
        if (nest != UnitIndex || ContainedUnits.Count == 0 || !IsSceneReady || LayingOf(bird) is not { } laying) return;
        Puff(View.Position);
        Analytics.Express_MakeEggPeopleNumbers();
        PlaySound(laying.Sound);

        var spot = Find(laying.Spot).Position;
        if (Produce(laying.Egg, spot)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { } egg) return;
        var tray = AllHolders.Find(holder => holder.TazuUnitCfg.id == laying.Tray && holder.CanPlacerPutOnThisHolder(egg, out _));
        if (tray?.SetPlacerOnHolder(egg, HoldId.Point, spot, ifOrder: true, ifImmediately: false) == null) LetFall(egg);
        ReorderScene();
    }
}
