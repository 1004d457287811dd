using System.Runtime.CompilerServices;
using QuorrinWorld.Data;

namespace QuorrinWorld;

/// <summary>
/// Marks a field that holds ids of table rows: one int, a list of them, or the values of a dictionary. The builder refuses content
/// that has no row for one of them. It reads constants and static fields as they are, and the fields of a component as each tree
/// sets them.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class RowNumberAttribute(Type table, string file, int line) : Attribute
{
    /// <summary>The class of the table's rows.</summary>
    public Type Table { get; } = table;

    /// <summary>The source file of the field, for the builder's message.</summary>
    public string File { get; } = file;

    public int Line { get; } = line;
}

/// <summary>The field holds sound ids: <c>[Sound] const int Creak = 6401;</c></summary>
public sealed class SoundAttribute([CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    : RowNumberAttribute(typeof(tazuAudioItem), file, line);

/// <summary>The field holds effect ids: <c>[Effect] const int Puff = 103;</c></summary>
public sealed class EffectAttribute([CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    : RowNumberAttribute(typeof(tazuEffectItem), file, line);

/// <summary>The field holds unit ids. Their rows may lie in the shared stock, whatever their numbers.</summary>
public sealed class UnitAttribute([CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    : RowNumberAttribute(typeof(tazuUnitItem), file, line);
