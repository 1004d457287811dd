/*
 * Ties a behaviour id to its texts, which default to empty because TableFile refuses to write
 * null.
 */
namespace QuorrinWorld.Data;

/// <summary>Settings of a behaviour that makes units.</summary>
public sealed class tazuGenerateBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";
    public int behaviourId { get; init; }
    public string[] randomTexes { get; init; } = [];
    public string changeTexNode { get; init; } = "";
}
