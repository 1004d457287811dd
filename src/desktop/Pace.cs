using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Says how many ticks the world has to catch up with. A tick may come half a tick early, so that a screen which
/// refreshes about as often as the world ticks shows one after the other and never two or none.
/// </summary>
sealed class Pace
{
    const double Early = 0.5;
    const int MostAtOnce = 5;    // a longer halt is forgotten: better a pause than a game that rushes

    double begun = double.NaN;
    long ticks;

    /// <param name="now">Seconds on any clock that runs evenly.</param>
    /// <param name="frameRate">How many pictures a second are wanted at most.</param>
    public int TicksDue(double now, int frameRate)
    {
        if (double.IsNaN(begun)) begun = now - Early * Clock.TickLength;
        var behind = Behind(now);
        if (behind < TicksPerPicture(frameRate) - 1 + Early) return 0;

        var due = Math.Max(1, (int)behind);
        if (due > MostAtOnce)
        {
            begun += (due - MostAtOnce) * (double)Clock.TickLength;
            due = MostAtOnce;
        }
        ticks += due;
        return due;
    }

    /// <summary>Seconds until there is something to do.</summary>
    public double Rest(double now, int frameRate) =>
        Math.Max(0, TicksPerPicture(frameRate) - 1 + Early - Behind(now)) * Clock.TickLength;

    double Behind(double now) => (now - begun) / Clock.TickLength - ticks;

    static double TicksPerPicture(int frameRate) => Math.Max(1, 1 / (Clock.TickLength * Math.Max(1, frameRate)));
}
