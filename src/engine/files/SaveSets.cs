using System.Globalization;

namespace QuorrinWorld.Engine;

/// <summary>
/// Files that belong together, saved as whole sets. Every save makes a new set, and the set before it is kept and takes
/// over when the newest is damaged. The files of the current set are in memory: only <see cref="Load"/> reads the disk.
/// </summary>
/// <remarks>
/// Each set is a numbered folder with a <see cref="ChecksumList"/>. A set is written into the spare folder, and counts
/// from the moment that folder gets its number. The oldest set then becomes the spare, so files that haven't changed
/// since are compared and not written, and yet no two sets share a file.
/// </remarks>
public sealed class SaveSets(UserFiles user)
{
    public const string FolderName = "saves";

    const int SetsKept = 2, MinutesToCopy = 10;
    const string SpareName = "spare", FirstName = "first", DamagedPrefix = "damaged-", UndeletablePrefix = "undeletable-";
    const string UnreadableName = "unreadable";

    /// <summary>Marks the first set after a wipe. The mark is in the folder's name, where a damaged file can't lose it.</summary>
    const string WipeSuffix = "-wipe";

    /// <summary>How long the computer has been running; tests replace this.</summary>
    internal static Func<TimeSpan> Uptime { get; set; } = () => TimeSpan.FromMilliseconds(Environment.TickCount64);

    /// <summary>The whole sets on the disk, oldest first, and the damaged ones that are yet to be renamed.</summary>
    readonly List<string> sets = [], damaged = [];

    /// <summary>The numbers of all sets on the disk, and of those that were set aside.</summary>
    readonly HashSet<int> numbers = [];

    OrderedDictionary<string, byte[]>? current;
    int lastNumber;

    public bool IsLoaded => current != null;

    /// <summary>Whether <see cref="Files"/> has changes that are not on the disk.</summary>
    public bool IsPending { get; private set; }

    /// <summary>The files by name, as they were loaded or last saved.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => Current;

    /// <summary>The folder of the newest set; null when there is none.</summary>
    public string? NewestFolder => sets is [.., var newest] ? PathOf(newest) : null;

    OrderedDictionary<string, byte[]> Current => current ?? throw new InvalidOperationException("no set is loaded yet");

    Disk Disk => user.Disk;

    /// <summary>Where the next set is written. The first has a place of its own, or a kill would leave a spare without any set.</summary>
    string Unfinished => lastNumber == 0 ? FirstName : SpareName;

    /// <summary>
    /// Loads the newest set that is whole and makes sense, or no files when there is none. Newer sets are set aside,
    /// each with one line in the log.
    /// </summary>
    /// <param name="findNonsense">Says what is wrong with the content of a set; null when nothing is.</param>
    /// <exception cref="CannotStartException">
    /// The disk or the program fails, a backup is still being copied, or there are only sets that are as they were written and yet make
    /// no sense. Then the fault is more likely in this version of the game than in them. Every set stays as it is.
    /// </exception>
    public void Load(Func<IReadOnlyDictionary<string, byte[]>, string?> findNonsense)
    {
        RefuseHalfCopied();
        var files = new OrderedDictionary<string, byte[]>();
        var isAnyWhole = false;
        while (sets is [.., var newest])
        {
            var damage = ReadSet(newest, files, out _);
            isAnyWhole |= damage == null;
            damage ??= ReadOrGiveUp(() => findNonsense(files));
            if (damage == null) break;
            if (isAnyWhole && sets.Count == 1) throw Unreadable("makes no sense to this version of the game", "update the game", damage);
            files.Clear();
            sets.Remove(newest);
            damaged.Add(newest);
            var next = sets is [.., var before] ? $"{before} takes over" : "a new world begins";
            Log.Error($"save {newest} is set aside as {DamagedPrefix}{newest}, and {next}: {damage}");
        }
        current = files;
        if (damaged.Count > 0) Disk.Try("a damaged save keeps its name for now", Tidy);
    }

    /// <summary>
    /// Writes a new set: these files, and all others as they were. False, after a line in the log, when the disk refuses.
    /// The changes then stay in memory, and go into the next save or <see cref="WritePending"/>.
    /// </summary>
    public bool Save(IEnumerable<KeyValuePair<string, byte[]>> changes)
    {
        foreach (var (name, bytes) in changes) Current[UserFiles.Checked(name)] = bytes;
        IsPending = !TryWrite(Current, suffix: "");
        user.WritePending();
        return !IsPending;
    }

    /// <summary>Repeats the last save if it has failed.</summary>
    public void WritePending()
    {
        if (IsPending) IsPending = !TryWrite(Current, suffix: "");
    }

    /// <summary>
    /// Leaves a file out of all later sets, with one line in the log, and keeps a copy of it. For a file that is as it was
    /// written, yet makes no sense, and that no other file depends on.
    /// </summary>
    public void SetAside(string name, string damage)
    {
        if (!Current.Remove(name, out var bytes)) return;
        var copy = string.Create(CultureInfo.InvariantCulture, $"{FolderName}/{UnreadableName}/{lastNumber:D6}/{name}");
        user.Write(copy, bytes);
        Log.Error($"{name} is set aside as {copy}: {damage}");
    }

    /// <summary>Writes a set with only the named files, and deletes the earlier sets. On false nothing has changed.</summary>
    public bool Wipe(params string[] kept)
    {
        var rest = new OrderedDictionary<string, byte[]>(Current.Where(file => kept.Contains(file.Key)));
        if (!TryWrite(rest, WipeSuffix)) return false;
        (current, IsPending) = (rest, false);
        return true;
    }

    // Reading

    /// <summary>
    /// Refuses a backup that is still being copied into the folder, because whatever is saved now would outlast it. The game moves its own
    /// sets into place whole, so one that isn't must be a copy, and so must a spare or photos without any set. Once nothing is copied
    /// any more, the set right before it takes over; an older one can be of a world that was begun here meanwhile. Writes nothing.
    /// </summary>
    /// <exception cref="CannotStartException">A set isn't complete and none takes over, or none has arrived yet.</exception>
    internal void RefuseHalfCopied()
    {
        FindSets();
        string? cut = null;
        foreach (var set in Enumerable.Reverse(sets))
        {
            var damage = ReadSet(set, [], out var isCut);
            if (isCut) cut = set;
            if (damage != null) continue;

            // The game itself keeps two, unless it has set one aside
            var number = NumberOf(set)!.Value;
            var isAlone = sets.Count == 1 && number > 1 && !IsWipe(set) && !numbers.Overlaps([number - 1, number + 1]);
            if (cut == null && !isAlone) return;
            if (cut != null && !Enumerable.Range(number, NumberOf(cut)!.Value - number).All(numbers.Contains)) break;
            if (!IsFilledNow(cut ?? "")) return;
            throw Untouched("isn't complete", $"wait until all of it is copied, or {MinutesToCopy} minutes,");
        }
        var isBegun = lastNumber == 0 && (Directory.Exists(PathOf(SpareName)) || user.List(UserFiles.PhotosName).Any());
        if (cut != null || isBegun) throw Untouched("isn't complete", "wait until all of it is copied, or move it away to begin anew,");
    }

    /// <summary>
    /// Whether anything has come into the folder of a set, or that of all sets, within the last minutes and since the computer was
    /// started: no copying goes on through a power cut.
    /// </summary>
    bool IsFilledNow(string set)
    {
        var age = (DateTime.UtcNow - Directory.GetLastWriteTimeUtc(PathOf(set))).Duration();
        return age.TotalMinutes < MinutesToCopy && age < Uptime();
    }

    void FindSets()
    {
        var folders = ReadOrGiveUp(() => Disk.Subfolders(PathOf("")));
        numbers.Clear();
        numbers.UnionWith(folders.Select(name => NumberOf(name.Replace(DamagedPrefix, "")) ?? 0));
        lastNumber = numbers.DefaultIfEmpty().Max();
        damaged.Clear();
        sets.Clear();
        sets.AddRange(folders.Where(name => NumberOf(name) != null).OrderBy(NumberOf));

        // Sets from before a wipe are left only when the game ended in the middle of it.
        sets.RemoveRange(0, Math.Max(0, sets.FindLastIndex(IsWipe)));
    }

    /// <summary>Fills a dictionary with the files of a set. Returns what is damaged; null when nothing is.</summary>
    /// <param name="isCut">Whether a file, or the end of one, is missing.</param>
    string? ReadSet(string set, OrderedDictionary<string, byte[]> files, out bool isCut)
    {
        isCut = true;
        if (Read(set, ChecksumList.FileName) is not { } list) return $"{ChecksumList.FileName} is missing";
        isCut = ChecksumList.IsCut(list);
        if (ChecksumList.Read(list) is not { } listed) return $"{ChecksumList.FileName} is damaged";
        string? damage = null;
        foreach (var file in listed)
        {
            var bytes = Read(set, file.Name);
            isCut |= bytes == null || file.IsCut(bytes);
            if (bytes == null) damage ??= $"{file.Name} is missing";
            else if (ChecksumList.Of(bytes) != file.Checksum) damage ??= $"{file.Name} fails its checksum";
            else files[file.Name] = bytes;
        }
        return damage;
    }

    byte[]? Read(string set, string name) => ReadOrGiveUp(() => Disk.Read(PathOf(set, name)));

    /// <summary>A save is never blamed for a fault of the disk or the program: that stops the game.</summary>
    T ReadOrGiveUp<T>(Func<T> read)
    {
        try
        {
            return Disk.Patiently(read);
        }
        catch (Exception fault) when (Disk.IsFailure(fault))
        {
            throw Unreadable("can't be read", "check the disk", fault.Message);
        }
        catch (Exception fault) when (fault is not CannotStartException)
        {
            var remedy = fault is OutOfMemoryException ? "close other programs" : "copy the whole game again";
            throw Unreadable("can't be read", remedy, $"{fault}");
        }
    }

    CannotStartException Unreadable(string state, string remedy, string reason)
    {
        Log.Error(reason);
        return Untouched(state, remedy);
    }

    CannotStartException Untouched(string state, string remedy) =>
        new($"The saved world in {user.Folder} {state} and is left untouched; please {remedy} and start again.");

    // Writing

    bool TryWrite(OrderedDictionary<string, byte[]> files, string suffix)
    {
        var set = (lastNumber + 1).ToString("D6", CultureInfo.InvariantCulture) + suffix;
        if (!Disk.Try("nothing is saved", () => WriteSet(set, files))) return false;

        lastNumber++;
        if (IsWipe(set)) sets.Clear();
        sets.Add(set);
        Disk.Try("an old save stays for now", Tidy);
        return true;
    }

    void WriteSet(string set, OrderedDictionary<string, byte[]> files)
    {
        user.Lock();
        if (Disk.Subfolders(PathOf("")).Any(name => NumberOf(name) > lastNumber))
            throw new IOException("another copy of the game, or a backup, has put a newer world into the folder");
        var unfinished = PathOf(Unfinished);
        try
        {
            Fill(unfinished, new(files) { [ChecksumList.FileName] = ChecksumList.Write(files) });
            Disk.Move(unfinished, PathOf(set));
        }
        finally
        {
            if (Directory.Exists(unfinished)) Discard(Unfinished);    // half written
        }
        Disk.FlushFolder(PathOf(""));
        if (sets.Count == 0) Disk.FlushFolder(user.Folder);
    }

    /// <summary>Makes a folder hold exactly these files, flushed to the disk.</summary>
    void Fill(string folder, OrderedDictionary<string, byte[]> files)
    {
        Directory.CreateDirectory(folder);
        foreach (var path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!files.ContainsKey(Path.GetRelativePath(folder, path).Replace('\\', '/'))) Disk.Delete(path);

        foreach (var (name, bytes) in files)
        {
            var path = Path.Combine(folder, name);
            if (!Disk.Holds(path, bytes)) Disk.Write(path, bytes);
        }
        foreach (var subfolder in Directory.GetDirectories(folder, "*", SearchOption.AllDirectories)) Disk.FlushFolder(subfolder);
        Disk.FlushFolder(folder);
    }

    /// <summary>Makes one set too many the spare, deletes the other old ones, and renames the damaged ones.</summary>
    void Tidy()
    {
        user.Lock();
        if (sets.Count > SetsKept && !Directory.Exists(PathOf(SpareName))) Disk.Move(PathOf(sets[^(SetsKept + 1)]), PathOf(SpareName));
        sets.RemoveRange(0, Math.Max(0, sets.Count - SetsKept));

        // Before the renaming: a damaged wipe is the only thing that keeps the sets before it from being loaded.
        foreach (var old in Disk.Subfolders(PathOf("")).Where(name => NumberOf(name) != null).Except(sets).Except(damaged))
            Discard(old);

        foreach (var set in damaged.ToArray())
        {
            Disk.Move(PathOf(set), PathOf(DamagedPrefix + set));
            damaged.Remove(set);
        }
    }

    /// <summary>
    /// Deletes a folder, or renames one that can't be deleted, such as a read-only copy from a backup. As the spare it
    /// would block every save, and as a set it could outlast a wipe.
    /// </summary>
    void Discard(string folder)
    {
        try
        {
            Disk.Delete(PathOf(folder));
        }
        catch (Exception fault) when (Disk.IsFailure(fault))
        {
            Disk.Move(PathOf(folder), PathOf(UndeletablePrefix + Path.GetRandomFileName()));
        }
    }

    // Names

    static bool IsWipe(string set) => set.EndsWith(WipeSuffix, StringComparison.Ordinal);

    /// <summary>Null for a folder that is no set.</summary>
    static int? NumberOf(string folder) =>
        int.TryParse(folder.Replace(WipeSuffix, ""), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    string PathOf(string set, string name = "") => Path.Combine(user.Folder, FolderName, set, name);
}
