using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>A real disk that fails when a test says so, by the operation's name and its path.</summary>
sealed class FailingDisk(Func<string, string, bool> fails) : Disk
{
    /// <summary>Takes half of each file and then has no space left.</summary>
    public static FailingDisk Full => new((operation, _) => operation == nameof(Write));

    public static FailingDisk ReadOnly => new((operation, _) => operation != nameof(Read));

    public override byte[]? Read(string path)
    {
        FailIfTold(nameof(Read), path);
        return base.Read(path);
    }

    public override bool Holds(string path, ReadOnlySpan<byte> bytes)
    {
        FailIfTold(nameof(Read), path);
        return base.Holds(path, bytes);
    }

    public override void Write(string path, byte[] bytes)
    {
        if (fails(nameof(Write), path))
        {
            if (!fails(nameof(Delete), path)) base.Write(path, bytes[..(bytes.Length / 2)]);
            throw new IOException("the disk takes no more");
        }
        base.Write(path, bytes);
    }

    public override void Move(string from, string to)
    {
        FailIfTold(nameof(Move), to);
        base.Move(from, to);
    }

    public override void Delete(string path)
    {
        FailIfTold(nameof(Delete), path);
        base.Delete(path);
    }

    void FailIfTold(string operation, string path)
    {
        if (fails(operation, path)) throw new IOException($"{operation} has failed");
    }
}
