using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>What the random player has brought about: counted from what the game did, not from what the fingers meant.</summary>
enum Deed
{
    Touch,
    PickUp,
    PutOnHolder,
    SeatCharacter,
    GiveToCharacter,
    Feed,
    HoldOverMachine,
    FetchFriend,
    SendFriendBack,
    BringThingFromOtherScene,
    LoseFocus,
    LeaveWithThingInHand,
    LeaveWithThingInFlight,
    SaveInMidAction,
    CheckedSave,
}

/// <summary>
/// Three fingers that play in the shown scene at the same time. Each draws a plan, follows it tick by tick, and draws the next.
/// They use nothing but touches, and know no scene: holders, characters and machines are found by their behaviours.
/// </summary>
sealed class RandomPlayer(Random random)
{
    const int Fingers = 3;

    /// <summary>Pixels in a tick.</summary>
    const float Speed = 48;

    /// <summary>Ticks after which a finger gives up carrying something to a place.</summary>
    const int Patience = 240;

    /// <summary>How many units a finger tries before it concludes that none is within reach.</summary>
    const int Tries = 6;

    const int NotesKept = 30;

    readonly Hand[] hands = [.. Enumerable.Range(0, Fingers).Select(number => new Hand(number))];
    readonly Queue<string> notes = [];

    public SortedDictionary<Deed, int> Deeds { get; } = new(Enum.GetValues<Deed>().ToDictionary(deed => deed, _ => 0));

    /// <summary>What the fingers did last, for the message of a failure.</summary>
    public string Notes => string.Join('\n', notes);

    static World World => World.Current;

    static TazuInteractManager Game => TazuInteractManager.Instance;

    static Finder Finder => new(World);

    static IEnumerable<ITazuUnit> Units => Game.CurScene?.SceneUnitDict.Values ?? Enumerable.Empty<ITazuUnit>();

    /// <summary>Moves the fingers for the next tick.</summary>
    public void Step()
    {
        foreach (var hand in hands)
            if (hand.Plan?.MoveNext() != true) hand.Plan = NextPlan(hand).GetEnumerator();

        if (random.Next(2000) > 0) return;
        Count(Deed.LoseFocus);
        World.Fingers.ReleaseAll();
        World.LoseFocus();
        ForgetPlans();
    }

    /// <summary>For when the fingers have been lifted, or the scene has gone from under them.</summary>
    public void ForgetPlans()
    {
        foreach (var hand in hands) hand.Plan = null;
    }

    public void Count(Deed deed)
    {
        Deeds[deed]++;
        Note($"{deed}");
    }

    public void Note(string what)
    {
        notes.Enqueue($"tick {World.Clock.Tick}: {what}");
        if (notes.Count > NotesKept) notes.Dequeue();
    }

    public override string ToString() => string.Join(", ", Deeds.Where(deed => deed.Value > 0).Select(deed => $"{deed.Key} {deed.Value}"));

    // Plans. Each step of one is a tick.

    IEnumerable<Tick> NextPlan(Hand hand) => random.Next(20) switch
    {
        < 4 => Scribble(hand),
        < 7 => Tap(hand),
        < 11 => PutOnHolder(hand, IsThing, Deed.PutOnHolder),
        < 12 => PutOnHolder(hand, IsCharacter, Deed.SeatCharacter),
        < 15 => GiveToCharacter(hand),
        < 17 => HoldOverMachine(hand),
        < 18 => Units.Count(IsCharacter) < 6 ? FetchFriend(hand) : SendFriendBack(hand),
        _ => Rest(random.Next(60)),
    };

    /// <summary>A child of two: comes down on anything, jerks about, also beside the window, and lets go anywhere.</summary>
    IEnumerable<Tick> Scribble(Hand hand)
    {
        var onThing = random.Next(4) > 0 && Touch(hand, unit => unit.Has<TazuDraggerDecorator>()) != null;
        if (!onThing && !Press(hand, AnyPoint(), "anywhere")) yield break;
        do
        {
            yield return default;
            var act = random.Next(11);
            if (act == 0) Move(hand, AnyPoint());
            else if (act < 7) Move(hand, hand.Point + Jitter(60));
        }
        while (random.Next(12) > 0);
        Lift(hand);
    }

    IEnumerable<Tick> Tap(Hand hand)
    {
        if (Touch(hand, _ => true) == null) yield break;
        foreach (var tick in Rest(random.Next(6))) yield return tick;
        Lift(hand);
    }

    IEnumerable<Tick> PutOnHolder(Hand hand, Func<ITazuUnit, bool> isWanted, Deed deed)
    {
        var holders = TazuHolderDecorator.AllHolders.Where(holder => holder is not (TazuHolderRoleNew or TazuHolderDropperCatcherBase)
            && holder.UnitInScene != null && holder.TriggerInfo.TriggerCollider is { IsLive: true });
        if (Choose(holders) is not { } holder || Touch(hand, isWanted) is not { } thing) yield break;
        foreach (var tick in Carry(hand, thing, holder.TriggerInfo.TriggerCollider!)) yield return tick;
        var wasCarried = thing.IsInHand();
        Lift(hand);
        yield return default;
        if (wasCarried && thing.Holder() == holder) Count(deed);
    }

    /// <summary>To a hand, the head, the mouth or the body.</summary>
    IEnumerable<Tick> GiveToCharacter(Hand hand)
    {
        var character = Choose(TazuHolderRoleNew.AllRoles.Where(role => role.UnitInScene != null));
        if (character?.RoleUnitView?.MainBody is not { } body) yield break;
        var (part, kind) = random.GetItems(body.ColliderTypeDict.ToArray(), 1)[0];
        var isMouth = kind == TazuRoleView.EBodyColliderType.Mouse;
        if (Touch(hand, unit => isMouth ? unit.Has<TazuEatableDecoratorBase>() : IsThing(unit)) is not { } thing) yield break;

        foreach (var tick in Carry(hand, thing, part).Concat(Rest(random.Next(30)))) yield return tick;
        var wasCarried = thing.IsInHand();
        Lift(hand);
        yield return default;
        if (wasCarried && thing.Holder() == character) Count(Deed.GiveToCharacter);
        if (wasCarried && thing.IsBeingEaten()) Count(Deed.Feed);
    }

    /// <summary>Keeps a thing over a machine for up to two seconds, still or stirring.</summary>
    IEnumerable<Tick> HoldOverMachine(Hand hand)
    {
        var shapes = Choose(Units.Where(IsMachine))?.AllColliders.Where(shape => shape.IsLive).ToArray() ?? [];
        if (shapes is [] || Touch(hand, IsThing) is not { } thing) yield break;
        var machine = random.GetItems(shapes, 1)[0];
        foreach (var tick in Carry(hand, thing, machine)) yield return tick;

        var (middle, stirring) = (hand.Point, random.Next(2) * 10);
        foreach (var tick in Rest(random.Next(30, 120)))
        {
            if (stirring > 0) Move(hand, middle + Jitter(stirring));
            yield return tick;
        }
        if (thing.IsInHand() && machine.Contains(thing.GetDragEndValidatePos().AsVector2())) Count(Deed.HoldOverMachine);
        Lift(hand);
    }

    IEnumerable<Tick> FetchFriend(Hand hand)
    {
        foreach (var tick in OpenStrip(hand)) yield return tick;
        foreach (var tick in ChooseTab(hand)) yield return tick;
        var waiting = Finder.WaitingFriends.ToArray();
        random.Shuffle(waiting);
        foreach (var friend in waiting)
        {
            if (Finder.SpotOnStrip(friend) is not { } spot) continue;
            if (!Press(hand, spot, $"{UnitState.NameOf(friend)} on the strip")) yield break;
            foreach (var tick in Slide(hand, spot + new Vector2(0, random.Next(300, 700)))) yield return tick;
            Lift(hand);
            yield return default;
            if (friend.UnitInScene != null) Count(Deed.FetchFriend);
            yield break;
        }
    }

    IEnumerable<Tick> SendFriendBack(Hand hand)
    {
        foreach (var tick in OpenStrip(hand)) yield return tick;
        if (Touch(hand, IsCharacter) is not { } friend) yield break;
        foreach (var tick in Slide(hand, new Vector2(random.Next(400, 1500), 60))) yield return tick;
        Lift(hand);
        yield return default;
        if (friend.UnitInScene == null) Count(Deed.SendFriendBack);
    }

    IEnumerable<Tick> OpenStrip(Hand hand)
    {
        if (TazuInteractManager.RolePanel is { IsReady: true }) yield break;
        var button = GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!.Node.Find("b/btn_switch")!;
        if (Finder.Spot(button) is not { } spot || !Press(hand, spot, "the strip's button")) yield break;
        yield return default;
        Lift(hand);
        foreach (var tick in Rest(60)) yield return tick;
    }

    IEnumerable<Tick> ChooseTab(Hand hand)
    {
        var name = random.GetItems(["animal", "people"], 1)[0];
        var tab = GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!.Node.Find($"b/{name}")!;
        if (Finder.Spot(tab) is not { } spot || !Press(hand, spot, $"the strip's tab {name}")) yield break;
        yield return default;
        Lift(hand);
        yield return default;
    }

    // Parts of plans

    static IEnumerable<Tick> Rest(int ticks) => Enumerable.Repeat(default(Tick), ticks);

    /// <summary>Moves until the foot of the thing is over a shape, however the room scrolls or the shape moves meanwhile.</summary>
    IEnumerable<Tick> Carry(Hand hand, ITazuUnit thing, TouchShape target)
    {
        foreach (var tick in Rest(2)) yield return tick;
        if (thing.IsInHand()) Deeds[Deed.PickUp]++;
        Move(hand, hand.Point + new Vector2(0, 2 * Engine.Fingers.DragThreshold));
        var offCentre = Jitter(25) / 100;
        for (var tick = 0; tick < Patience; tick++)
        {
            yield return default;
            if (thing.ifDisposed || !thing.IsInHand() || !target.IsLive) yield break;
            var place = target.Bounds.Center + target.Bounds.Size * offCentre;
            var way = (place - thing.GetDragEndValidatePos().AsVector2()) * Game.DragMoveRatio;
            if (way.Length() < 3) yield break;
            var screen = new Vector2(World.Screen.Width, World.Screen.Height);
            Move(hand, Vector2.Clamp(hand.Point + StepOf(way), Vector2.Zero, screen));
        }
    }

    IEnumerable<Tick> Slide(Hand hand, Vector2 to)
    {
        do
        {
            yield return default;
            Move(hand, hand.Point + StepOf(to - hand.Point));
        }
        while (Vector2.Distance(hand.Point, to) > 1);
        yield return default;
    }

    static Vector2 StepOf(Vector2 way) => way.Length() > Speed ? Vector2.Normalize(way) * Speed : way;

    /// <summary>Comes down on one of the units in sight. Null when none is within reach.</summary>
    ITazuUnit? Touch(Hand hand, Func<ITazuUnit, bool> isWanted)
    {
        var inSight = Units.Where(unit => IsInSight(unit) && isWanted(unit)).ToArray();
        random.Shuffle(inSight);
        foreach (var unit in inSight.Take(Tries))
            if (Finder.Spot(unit) is { } spot && Press(hand, spot, UnitState.NameOf(unit))) return unit;
        return null;
    }

    /// <summary>One of some units: mostly one in sight, now and then one to which the room has to scroll.</summary>
    T? Choose<T>(IEnumerable<T> units) where T : class, ITazuUnit
    {
        var isFarAway = random.Next(10) == 0;
        var some = units.Where(unit => isFarAway || IsInSight(unit)).ToArray();
        return some is [] ? null : random.GetItems(some, 1)[0];
    }

    static bool IsInSight(ITazuUnit unit) => unit.UnitView.TrsTazu.ActiveInTree && Game.TazuCam.View.Contains(unit.Place());

    static bool IsCharacter(ITazuUnit unit) => unit.Has<TazuHolderRoleNew>();

    static bool IsThing(ITazuUnit unit) => unit.IsLoose() && !IsCharacter(unit);

    /// <summary>Whatever stays in its place and has a behaviour of its own may answer a thing that is held over it.</summary>
    static bool IsMachine(ITazuUnit unit) => !unit.IsLoose() && unit.Has<TazuCustomDecoratorBase>();

    Vector2 AnyPoint() => new(random.Next(-100, World.Screen.Width + 100), random.Next(-100, World.Screen.Height + 100));

    Vector2 Jitter(int most) => new(random.Next(-most, most + 1), random.Next(-most, most + 1));

    // One finger

    /// <summary>False on what leads to town or into the character creator: the test decides when a visit ends.</summary>
    bool Press(Hand hand, Vector2 point, string onWhat)
    {
        if (World.Pointers.Under(point).Exists(LeadsAway)) return false;
        Note($"finger {hand.Number} comes down on {onWhat} at {point}");
        World.Fingers.Press(hand.Number, hand.Point = point);
        Deeds[Deed.Touch]++;
        return true;
    }

    static bool LeadsAway(Node element) => $"{element}".Contains("btn_back") || element.Find("create")?.Active == true;

    static void Move(Hand hand, Vector2 point) => World.Fingers.Move(hand.Number, hand.Point = point);

    void Lift(Hand hand)
    {
        Note($"finger {hand.Number} lets go at {hand.Point}");
        World.Fingers.Release(hand.Number, hand.Point);
    }

    /// <summary>A plan yields this to let a tick pass.</summary>
    readonly struct Tick;

    sealed class Hand(int number)
    {
        public int Number => number;

        public Vector2 Point { get; set; }

        public IEnumerator<Tick>? Plan { get; set; }
    }
}
