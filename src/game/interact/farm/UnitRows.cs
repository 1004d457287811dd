namespace QuorrinWorld.Interact;

/// <summary>Unit rows that a behaviour's row has as text.</summary>
static class UnitRows
{
    /// <summary>The number before the first ";".</summary>
    public static int Parse(string text) => int.Parse(text.Split(';')[0], System.Globalization.CultureInfo.InvariantCulture);
}
