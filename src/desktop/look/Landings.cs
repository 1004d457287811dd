using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Desktop;

/// <summary>Remembers for each unit the places that were tried when it was last let go, and what it would have hidden at each.</summary>
sealed class Landings : IDisposable
{
    readonly List<(ITazuUnit Unit, long Tick, string Line)> tried = [];

    public Landings() => Sights.Tried += Remember;

    public void Dispose() => Sights.Tried -= Remember;

    void Remember(ITazuUnit unit, ITazuUnit surface, Vector2 place, IEnumerable<ITazuUnit> hidden)
    {
        var now = World.Current.Clock.Tick;
        tried.RemoveAll(other => other.Unit.UnitIndex == unit.UnitIndex && other.Tick != now);
        var names = string.Join(", ", hidden.Select(UnitState.NameOf).Distinct());
        var harm = names == "" ? "hides nothing" : $"hides {names}";
        tried.Add((unit, now, FormattableString.Invariant($"{UnitState.NameOf(surface)} at {place.X * 100:0},{place.Y * -100:0}: {harm}")));
    }

    /// <summary>A line for each place, in the order in which they were tried, for all units of a name.</summary>
    public IEnumerable<string> Of(string name) =>
        tried.Where(other => other.Unit.TazuUnitCfg.unitName == name).Select(other => other.Line).Distinct()
            .DefaultIfEmpty("no place was looked for: a holder has its own, or it was only tapped or brought back");
}
