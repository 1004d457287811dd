using System.Numerics;
using System.Text;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Drawings and rows that a test makes up, served to the game as if they had been built.</summary>
public sealed partial class Toybox
{
    const int Normal = 1, Custom = 4;
    const string SilentFile = "silence.wav";

    readonly CatalogueWriter catalogue = new();
    readonly Dictionary<Type, List<ITableRow>> tables = typeof(ITableRow).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(ITableRow))).ToDictionary(type => type, _ => new List<ITableRow>());

    ComponentPlan? worn;

    public Toybox() => Draw("common/TazuRoot", Vector2.Zero, "SceenRoot", "HideSceneRoot", "TazuCam", "defSp", "star_eff");

    /// <summary>A drawing with a picture for itself and for each of its parts, which are paths such as "door/open".</summary>
    /// <param name="touch">Width and height of its touch shape; none when it is zero.</param>
    public void Draw(string address, Vector2 touch, params string[] parts)
    {
        var nodes = new List<NodePlan> { Picture(address[(address.LastIndexOf('/') + 1)..]) };
        var known = new Dictionary<string, int> { [""] = 0 };
        if (touch != Vector2.Zero) nodes[0].TouchPaths.Add(Rectangle(touch / 2));
        PutOn(nodes[0]);
        foreach (var part in parts)
        {
            for (int end = 0, above = 0; end < part.Length;)
            {
                var from = end == 0 ? 0 : end + 1;
                end = part.IndexOf('/', from) is var slash and > 0 ? slash : part.Length;
                if (!known.TryGetValue(part[..end], out var at))
                {
                    known[part[..end]] = at = nodes.Count;
                    nodes.Add(Picture(part[from..end], above));
                }
                above = at;
            }
        }
        catalogue.AddTemplate(address, nodes);
    }

    /// <summary>Puts in a window of the real game.</summary>
    public void Window(string address)
    {
        var real = Catalogue.Read(File.ReadAllBytes(Path.Combine(BuiltContent.Folder, Catalogue.FileName)));
        if (catalogue.Pictures.Count == 0)
        {
            catalogue.Pages.AddRange(real.Pages);
            catalogue.Pictures.AddRange(real.Pictures);
        }
        catalogue.AddTemplate(address, real.Template(address)!);
    }

    static NodePlan Picture(string name, int parent = -1) =>
        new() { Name = name, Parent = parent, Components = [new ComponentPlan("sprite", new Dictionary<string, string>(), 0.01f, name)] };

    static Vector2[] Rectangle(Vector2 half) => [-half, half with { Y = -half.Y }, half, half with { X = -half.X }];

    /// <summary>Gives the drawing of a unit that comes next something to wear at its root, such as its sounds.</summary>
    public void Wear(string word, params (string Word, string Value)[] settings) =>
        worn = new ComponentPlan(word, settings.ToDictionary(setting => setting.Word, setting => setting.Value), 0.01f, word);

    void PutOn(NodePlan root)
    {
        if (worn != null) root.Components.Add(worn);
        worn = null;
    }

    /// <summary>A second of silence under a number.</summary>
    public void Sound(int id)
    {
        catalogue.AddSound($"sounds/{id}", [SilentFile]);
        Add(new tazuAudioItem { id = id, audioPath = $"sounds/{id}" });
    }

    public void Text(string address, string text = "") => catalogue.AddText(address, Encoding.UTF8.GetBytes(text));

    /// <summary>Passes that always take place, in a game without a server.</summary>
    public void Passes(params int[] activities)
    {
        foreach (var id in activities)
            Add(new tazuActivityItem { id = id, activityType = (int)ETazuActivityType.ContinusGamePass, actServerId = $"{id}" });
        Text("activities", $"{{{string.Join(',', activities.Select(id => $$"""
            "{{id}}": { "start": 0, "lastStart": 9000000000, "end": 9000000000 }
            """))}}}");
    }

    public T Add<T>(T row) where T : ITableRow
    {
        tables[typeof(T)].Add(row);
        return row;
    }

    /// <summary>A unit with a drawing of its own, one unit wide and high.</summary>
    public void Unit(int id, string name, Vector2 at, int[] behaviours, params string[] parts) =>
        Unit(id, name, at, new Vector2(1), behaviours, parts);

    public void Unit(int id, string name, Vector2 at, Vector2 touch, int[] behaviours, params string[] parts)
    {
        Draw($"toys/{name}", touch, parts);
        Add(new tazuAssetItem { id = id, assetType = Custom, assetPath = $"toys/{name}" });
        Add(new tazuUnitItem
        {
            id = id,
            unitName = name,
            unitType = Normal,
            unitAssetID = id,
            behaviourID = behaviours,
            unitPos = FormattableString.Invariant($"{at.X};{at.Y}"),
        });
    }

    /// <summary>A scene in which the camera may go from -10 to 10.</summary>
    public void Scene(int id, params int[] units)
    {
        Draw($"scenes/{id}", Vector2.Zero);
        tables[typeof(tazuSceneItem)].RemoveAll(row => row.id == id);
        Add(new tazuSceneItem
        {
            id = id,
            sceneName = $"scene {id}",
            sceneType = Normal,
            sceneTemplate = $"scenes/{id}",
            camRange = "-10;10",
            sceneUnits = units,
        });
    }

    /// <summary>Writes everything down as the builder would.</summary>
    public void BuildInto(string folder)
    {
        foreach (var (type, rows) in tables)
            catalogue.AddText(TableFile.AddressOf(type), TableFile.Write(type, rows));
        Directory.CreateDirectory(Path.Combine(folder, "sounds"));
        File.WriteAllBytes(Path.Combine(folder, "sounds", SilentFile), Wav.File(Mixer.SampleRate, _ => 0));
        File.WriteAllBytes(Path.Combine(folder, Catalogue.FileName), catalogue.ToBytes());
    }
}
