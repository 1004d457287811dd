/*
 * Spoils one file of a saved set in a way chosen by name, so that a test can start the game on the
 * result. Damage to bytes leaves the checksum list as it was, while nonsense is written as JSON
 * and followed by a new checksum list, so that only the content can give it away. Nonsense in
 * single values searches all entries, and nonsense about holders edits the tree of scene records.
 * Every choice draws from the one Random passed in, so the same seed and set repeat a damage, and
 * an added or reordered draw changes what a seed does.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The ways in which one file of a saved set can go bad.</summary>
sealed class Damages(Random random, string set)
{
    /// <summary>
    /// The caller takes the kinds in turn by number % 9, so 27 damages try each three times. The
    /// last one has no arm of its own in Apply and is reached by the default, as a misspelt kind
    /// would be.
    /// </summary>
    public static readonly string[] Kinds =
        ["missing", "cut", "flipped", "null list", "not finite", "unknown type", "ring", "two holders", "unknown identity"];

    /// <summary>Damages the set, and returns the name of the file that was hit. Nonsense gets its checksum put right.</summary>
    public string Apply(string kind) => kind switch
    {
        "missing" => ChangeBytes(_ => null),
        "cut" => ChangeBytes(bytes => bytes[..random.Next(bytes.Length)]),
        "flipped" => ChangeBytes(FlipOneBit),
        "null list" => ReplaceAny(node => node is JsonArray || IsMap(node), "null"),
        "not finite" => ReplaceAny(node => node.GetValueKind() == JsonValueKind.Number, Any(["1e999", "-1e999", "NaN", "\"Infinity\""])),
        "unknown type" => ReplaceAny(node => node.Parent is JsonObject && node.GetPropertyName() == "$type", "\"System.IO.FileInfo\""),
        "ring" => ChangeHolders(CloseRing),
        "two holders" => ChangeHolders(CopyToAnotherHolder),
        _ => ChangeHolders(RenumberContent),
    };

    /// <summary>
    /// Sorted and written with forward slashes, so that a seed picks the same file whatever order
    /// or separator the file system uses. The folder is listed anew at each use.
    /// </summary>
    List<string> Names => [.. Directory.GetFiles(set, "*", SearchOption.AllDirectories)
        .Select(path => Path.GetRelativePath(set, path).Replace('\\', '/')).Order(StringComparer.Ordinal)];

    byte[] Read(string name) => File.ReadAllBytes(Path.Combine(set, name));

    /// <summary>
    /// Throws on an empty list, so a set that offers nothing to damage fails the test instead of
    /// passing unharmed.
    /// </summary>
    T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    /// <summary>
    /// May hit any file, the checksum list included. A change that returns null deletes the file; a
    /// cut keeps from 0 to length - 1 bytes, so a file with content always gets shorter.
    /// </summary>
    string ChangeBytes(Func<byte[], byte[]?> change)
    {
        var name = Any(Names);
        if (change(Read(name)) is { } bytes) File.WriteAllBytes(Path.Combine(set, name), bytes);
        else File.Delete(Path.Combine(set, name));
        return name;
    }

    /// <summary>
    /// With bit 3 chosen the mask is 8, and 0x41 becomes 0x49. The file must not be empty, or the
    /// index is out of range.
    /// </summary>
    byte[] FlipOneBit(byte[] bytes)
    {
        bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
        return bytes;
    }

    // Nonsense

    /// <summary>Puts a text in the place of one JSON value that fits, in any entry that has such a value.</summary>
    string ReplaceAny(Func<JsonNode, bool> fits, string text)
    {
        // A JSON tree can't hold raw text such as NaN, so a marker string goes in first and is
        // swapped, quotes and all, in the finished text: {"a":5} becomes {"a":"replace me"} and
        // then {"a":NaN}.
        const string Mark = "replace me";
        // The entry is drawn before the value, so a small entry is hit as often as one with
        // thousands of fitting values.
        var (name, key, json) = Any(Entries().Where(entry => Below(entry.Json).Any(fits)).ToList());
        var node = Any(Below(json).Where(fits).ToList());
        // The root has no parent in which it could be replaced, so for it the text becomes the
        // whole entry.
        if (node != json) node.ReplaceWith(Mark);
        Write(name, key, node == json ? text : json.ToJsonString().Replace($"\"{Mark}\"", text));
        return name;
    }

    /// <summary>The profile is a JSON text by itself, and has no key.</summary>
    IEnumerable<(string Name, string? Key, JsonNode Json)> Entries()
    {
        foreach (var name in Names.Where(name => name != ChecksumList.FileName))
        {
            if (name == PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH)
            {
                yield return (name, null, JsonNode.Parse(Read(name))!);
                continue;
            }
            // Keys without a text, or whose text is the JSON null, are passed over, as there is no
            // node to damage.
            var file = new KeyValueFile(Read(name));
            foreach (var key in file.Keys)
                if (file.Text(key) is { } text && JsonNode.Parse(text) is { } json) yield return (name, key, json);
        }
    }

    /// <summary>
    /// Gives the node itself and then all that is below it, depth first. Nulls are left out:
    /// [1,{"a":null}] gives the array, the 1 and the object.
    /// </summary>
    static IEnumerable<JsonNode> Below(JsonNode? node) => node switch
    {
        null => [],
        JsonObject members => members.SelectMany(member => Below(member.Value)).Prepend(node),
        JsonArray elements => elements.SelectMany(Below).Prepend(node),
        _ => [node],
    };

    /// <summary>
    /// Tells a dictionary with numbers as keys from an object with named members: {"7":{}} is a
    /// map, {"key":7} is not. An empty object counts as a map too.
    /// </summary>
    static bool IsMap(JsonNode node) => node is JsonObject members && members.All(member => int.TryParse(member.Key, out _));

    /// <summary>
    /// Without a key the text becomes the whole file; with one, the other keys keep what they had.
    /// </summary>
    void Write(string name, string? key, string text)
    {
        var file = new KeyValueFile(Read(name));
        if (key != null) file.Set(key, text);
        File.WriteAllBytes(Path.Combine(set, name), key == null ? Encoding.UTF8.GetBytes(text) : file.ToBytes());

        // Must come after the file is written, since the sums are taken from the disk. The list
        // leaves itself out.
        var files = Names.Where(one => one != ChecksumList.FileName).Select(one => KeyValuePair.Create(one, Read(one)));
        File.WriteAllBytes(Path.Combine(set, ChecksumList.FileName), ChecksumList.Write(files));
    }

    // Holders

    /// <param name="change">Gets the contents of every holder, by the holder's instance number.</param>
    string ChangeHolders(Action<List<(string InsId, JsonObject Contents)>> change)
    {
        // The holders handed to the change are live parts of this tree, so whatever it does to
        // them is in the text written below. A unit with several fitting records appears once for
        // each, so an InsId may repeat.
        var (name, key, records) = Entries().Single(entry => entry.Name == SaveFiles.SceneRecordsPath);
        var holders =
            from unit in records.AsObject()
            from record in unit.Value!["DirtyDatas"]!.AsObject()
            where record.Value!["PosDirty"] != null && !record.Value["$type"]!.ToString().Contains("Dustbin")
            select (unit.Key, record.Value!["PosDirty"]!.AsObject());
        change([.. holders]);
        Write(name, key, records.ToJsonString());
        return name;
    }

    /// <summary>Takes a holder from where it stands, and puts it into itself or into a holder that it holds.</summary>
    void CloseRing(List<(string InsId, JsonObject Contents)> holders)
    {
        // Only a holder that stands in another one will do, as it has to be taken out of
        // somewhere.
        var (insId, contents) = Any(holders.FindAll(inner => holders.Exists(outer => outer.Contents.ContainsKey(inner.InsId))));
        var outside = holders.Find(outer => outer.Contents.ContainsKey(insId)).Contents;
        // A JSON node can have only one parent, so the entry has to leave the old holder before it
        // joins the new one. If 5 stands in 2 and holds 8, it ends up in 5 or in 8, and no longer
        // in 2.
        outside.Remove(insId, out var entry);
        Any(holders.FindAll(inner => inner.InsId == insId || contents.ContainsKey(inner.InsId))).Contents[insId] = entry;
    }

    void CopyToAnotherHolder(List<(string InsId, JsonObject Contents)> holders)
    {
        var (insId, entry) = Any(Things(holders));
        // Only a holder without this thing is chosen, or the copy would overwrite an entry instead
        // of adding a second place. The clone is needed because the first entry keeps its parent.
        Any(holders.FindAll(other => !other.Contents.ContainsKey(insId))).Contents[insId] = entry!.DeepClone();
    }

    void RenumberContent(List<(string InsId, JsonObject Contents)> holders)
    {
        var (insId, entry) = Any(Things(holders));
        // Has to be read before the removal, which clears the entry's parent. The entry itself
        // stays as it was; only the number it is filed under changes.
        var contents = entry!.Parent!.AsObject();
        contents.Remove(insId);
        contents["999999"] = entry;
    }

    /// <summary>Without the characters, who may stand in several records.</summary>
    static List<KeyValuePair<string, JsonNode?>> Things(List<(string InsId, JsonObject Contents)> holders) =>
        [.. holders.SelectMany(holder => holder.Contents).Where(content => (int)content.Value!["key"]! / 1000 != 111)];
}
