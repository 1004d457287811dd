using System.Collections;
using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The ground on which one of several courts lies; the children of "ground" are the courts, named by their numbers. When another is
/// chosen, the old one sinks with everybody on it, and the new one brings them up again.
/// </summary>
[Needs("ground", "a", "b")]
public sealed class TazuHolderPlayGround(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The heights of a court that is up, and of one that is down.</summary>
    public const float SHOW_Y_POS = 0, HIDE_Y_POS = -9;

    /// <summary>Seconds of the way down, and as many of the way up.</summary>
    public const float CHANGE_DURATAION = 2;

    /// <summary>How high on the screen a court's far edge is.</summary>
    const float FarEdge = -2.15f;

    static readonly Vector3 AwayFromNet = new(0.6f, 0, 0);

    /// <summary>The unit rows of the balls. They may lie under the net; everything else is moved to one side of it.</summary>
    public static readonly IReadOnlyList<int> ExtraUnitIds = [36191, 36192, 36193, 36194];

    [Sound] const int ChangeSound = 3607;

    Routine? change;
    int curGame;

    /// <summary>The court that is up, or will be when the change is over.</summary>
    public int CurGame
    {
        get => curGame;
        set
        {
            if (value != curGame) ChangeGroundState(value);
        }
    }

    public bool ifGroundChanging() => change is { IsOver: false };

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.VOLLEYBALL_PLAYGROUND_INIT_STATE, InitPlayGroundStateHandle);
        On(Events.VOLLEYBALL_PLAYGROUND_CHANGE, ReceiveChangeSignalHandle);
    }

    void InitPlayGroundStateHandle(int game)
    {
        curGame = game;
        foreach (var court in Find("ground").Children) court.Active = court == CourtOf(game);
    }

    void ReceiveChangeSignalHandle(int game)
    {
        if (!ifGroundChanging()) CurGame = game;
    }

    /// <summary>Brings a court; in the middle of a change, as soon as that is over.</summary>
    public void ChangeGroundState(int game)
    {
        var before = curGame;
        curGame = game;
        change = Run(Change(before, game, earlier: ifGroundChanging() ? change : null));
    }

    IEnumerator Change(int before, int game, Routine? earlier)
    {
        if (earlier != null) yield return earlier;
        var (old, next, contents) = (CourtOf(before), CourtOf(game), UsedHoldRootDict[HoldId.Polygon]);
        Analytics.SportsMeeting_ChangeGroundTimes();
        Send(Events.VOLLEYBALL_GROUND_CHANGE_START);
        PlaySound(ChangeSound);

        contents.MoveLocalY(HIDE_Y_POS, CHANGE_DURATAION).SetEase(Ease.InQuad);
        yield return old.MoveLocalY(HIDE_Y_POS, CHANGE_DURATAION).SetEase(Ease.InQuad);
        old.Active = false;
        Send(Events.VOLLEYBALL_PLAYEGROUND_HIDE, before);

        next.LocalPosition = next.LocalPosition with { Y = HIDE_Y_POS };
        next.Active = true;
        Send(Events.VOLLEYBALL_PLAYEGROUND_SHOW, game);
        contents.MoveLocalY(SHOW_Y_POS, CHANGE_DURATAION).SetEase(Ease.Linear);
        yield return next.MoveLocalY(SHOW_Y_POS, CHANGE_DURATAION).SetEase(Ease.Linear);
        Send(Events.VOLLEYBALL_GROUND_CHANGE_OVER);
    }

    Node CourtOf(int game) => Find($"ground/{game.ToString(CultureInfo.InvariantCulture)}");

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        var farEdge = FarEdge + UsedHoldRootDict[HoldId.Polygon].LocalPosition.Y;    // lower while the court comes up
        var place = worldpos with { Y = MathF.Min(worldpos.Y, farEdge) };
        return base.Place(
            placer, holdTypeId, ExtraUnitIds.Contains(placer.TazuUnitCfg.id) ? place : BesideNet(placer, place), ifImmediately);
    }

    /// <summary>Moves a place between "a" and "b" to the nearer of them.</summary>
    Vector3 BesideNet(TazuPlacerDecoratorBase placer, Vector3 place)
    {
        if (ifLoadDirtyState) return place;
        var (left, right) = (Find("a").Position.X, Find("b").Position.X);
        if (place.X < left || place.X > right) return place;
        return place.X - left < right - place.X
            ? BesideOthers(placer, place with { X = left }, -AwayFromNet)
            : BesideOthers(placer, place with { X = right }, AwayFromNet);
    }

    /// <summary>Of two at the same height, the left one is in front.</summary>
    protected override List<ITazuUnit> GetOrderedPlacers() =>
        [.. HeldUnits.OrderByDescending(SortHeightOf).ThenByDescending(unit => unit.TrsDropRoot.Position.X)];
}
