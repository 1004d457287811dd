using QuorrinWorld.Engine;

namespace QuorrinWorld.Data;

/// <summary>A short effect: stars, smoke, a splash.</summary>
public sealed class tazuEffectItem : ITableRow
{
    /// <summary>Effect id, see the EFF_ constants.</summary>
    public int id { get; init; }
    public string effName { get; init; } = "";

    /// <summary>Address of the effect's object template.</summary>
    [RefersTo(typeof(Node))]
    public string effPath { get; init; } = "";

    /// <summary>Float: seconds the effect lives.</summary>
    [WrittenAs("seconds", Form.Number)]
    public string effDuration { get; init; } = "";
}
