using System.Runtime.InteropServices;

namespace QuorrinWorld.Engine;

/// <summary>The file operations that saving relies on. Tests derive from it to make a disk that fails.</summary>
class Disk
{
    const int ReadAttempts = 3;
    static readonly TimeSpan PauseBetweenAttempts = TimeSpan.FromMilliseconds(100);

    /// <summary>Whether an exception is the disk's fault and not the program's.</summary>
    public static bool IsFailure(Exception fault) => fault is IOException or UnauthorizedAccessException;

    /// <summary>Runs a read, and repeats it when it fails: a virus scanner or a backup may hold a file for a moment.</summary>
    public static T Patiently<T>(Func<T> read)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return read();
            }
            catch (Exception fault) when (IsFailure(fault) && attempt < ReadAttempts)
            {
                Thread.Sleep(PauseBetweenAttempts);
            }
        }
    }

    /// <summary>Runs a file operation. When the disk fails, logs the consequence with the reason and returns false.</summary>
    public static bool Try(string consequence, Action operation)
    {
        try
        {
            operation();
            return true;
        }
        catch (Exception fault) when (IsFailure(fault))
        {
            Log.Error($"{consequence}: {fault.Message}");
            return false;
        }
    }

    /// <summary>Null only when there is no file of that name. Every other failure throws.</summary>
    public virtual byte[]? Read(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (IOException fault) when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
        catch (UnauthorizedAccessException) when (Directory.Exists(path))
        {
            return null;
        }
    }

    /// <summary>Whether a file has exactly this content.</summary>
    public virtual bool Holds(string path, ReadOnlySpan<byte> bytes)
    {
        if (new FileInfo(path) is not { Exists: true } there || there.Length != bytes.Length) return false;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        Span<byte> piece = stackalloc byte[1 << 14];    // a piece at a time: a second copy of a whole world costs more than reading it
        while (bytes.Length > 0)
        {
            var read = file.Read(piece);
            if (read == 0 || read > bytes.Length || !bytes.StartsWith(piece[..read])) return false;
            bytes = bytes[read..];
        }
        return true;
    }

    /// <summary>The names of a folder's subfolders; none when the folder doesn't exist.</summary>
    public static string[] Subfolders(string folder)
    {
        try
        {
            return [.. new DirectoryInfo(folder).EnumerateDirectories().Select(one => one.Name)];
        }
        catch (DirectoryNotFoundException)
        {
            return [];
        }
    }

    /// <summary>Returns when the bytes are on the disk itself.</summary>
    public virtual void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Renames a folder, or a file over whatever file has that name, in one step.</summary>
    public virtual void Move(string from, string to)
    {
        if (Directory.Exists(from)) Directory.Move(from, to);
        else File.Move(from, to, overwrite: true);
    }

    /// <summary>Deletes a file, or a folder with its contents, if it exists.</summary>
    public virtual void Delete(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        else if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>
    /// Makes the names in a folder survive a power cut. Windows has no such call, and some file systems refuse it; the
    /// checksums of a set catch what is lost there.
    /// </summary>
    public virtual void FlushFolder(string path)
    {
        const int ReadOnly = 0;
        if (OperatingSystem.IsWindows()) return;
        var folder = open(path, ReadOnly);
        if (folder < 0) return;
        _ = fsync(folder);
        _ = close(folder);
    }

    [DllImport("libc")]
    static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    static extern int fsync(int descriptor);

    [DllImport("libc")]
    static extern int close(int descriptor);
}
