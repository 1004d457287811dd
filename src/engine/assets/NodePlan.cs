using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>The serialised form of one node of a template, in the node's own units with y upwards.</summary>
public sealed class NodePlan
{
    public required string Name { get; init; }

    /// <summary>The parent's index in the template, always lower than the node's own; -1 for the root.</summary>
    public int Parent { get; init; } = -1;

    public Vector2 Position { get; set; }
    public float Angle { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;
    public bool IsActive { get; set; } = true;
    public Layer Layer { get; set; }

    /// <summary>The index of the node's picture in the <see cref="Catalogue"/>; -1 for none.</summary>
    public int Picture { get; set; } = -1;

    public List<Vector2[]> TouchPaths { get; init; } = [];

    public List<ComponentPlan> Components { get; init; } = [];

    /// <summary>The index of the node at a path below the template's root; -1 when there is none.</summary>
    public static int Find(NodePlan[] nodes, string path)
    {
        var at = 0;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = Array.FindIndex(nodes, node => node.Parent == at && node.Name == name);
            if (at < 0) break;
        }
        return at;
    }

    /// <summary>The index of the node whose picture a path means. A root without a picture stands for the template's only one.</summary>
    public static int FindPicture(NodePlan[] nodes, string path)
    {
        var at = Find(nodes, path);
        var isEmptyRoot = at == 0 && nodes[0].Picture < 0;
        if (isEmptyRoot && nodes.Count(node => node.Picture >= 0) == 1) at = Array.FindIndex(nodes, node => node.Picture >= 0);
        return at >= 0 && nodes[at].Picture >= 0 ? at : -1;
    }

    public static void WriteAll(BinaryWriter writer, IReadOnlyList<NodePlan> nodes) =>
        writer.WriteList(nodes, (to, node) => node.Write(to));

    void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write7BitEncodedInt(Parent + 1);
        writer.Write(Position.X);
        writer.Write(Position.Y);
        writer.Write(Angle);
        writer.Write(Scale.X);
        writer.Write(Scale.Y);
        writer.Write(IsActive);
        writer.Write((byte)Layer);
        writer.Write7BitEncodedInt(Picture + 1);
        writer.WriteList(TouchPaths, (to, path) => to.WriteBlock(path));
        writer.WriteList(Components, (to, component) => component.Write(to));
    }

    public static NodePlan[] ReadAll(BinaryReader reader)
    {
        var nodes = new NodePlan[reader.ReadCount()];
        for (var i = 0; i < nodes.Length; i++)
        {
            nodes[i] = Read(reader);
            if (nodes[i].Parent >= i || nodes[i].Parent < 0 != (i == 0)) throw new FormatException("a node stands before its parent");
        }
        return nodes;
    }

    static NodePlan Read(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Parent = reader.Read7BitEncodedInt() - 1,
        Position = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
        Angle = reader.ReadSingle(),
        Scale = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
        IsActive = reader.ReadBoolean(),
        Layer = (Layer)reader.ReadByte(),
        Picture = reader.Read7BitEncodedInt() - 1,
        TouchPaths = reader.ReadList(BinaryLists.ReadBlock<Vector2>),
        Components = reader.ReadList(ComponentPlan.Read),
    };
}

/// <summary>The serialised form of a component: its word in the content, and its settings.</summary>
/// <param name="Place">File and line, for error messages.</param>
public sealed record ComponentPlan(string Word, IReadOnlyDictionary<string, string> Values, float UnitsPerPixel, string Place)
{
    public Component Make() => ComponentRegistry.Make(Word, new Settings(Values, UnitsPerPixel, Place));

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Word);
        writer.Write7BitEncodedInt(Values.Count);
        foreach (var (word, value) in Values)
        {
            writer.Write(word);
            writer.Write(value);
        }
        writer.Write(UnitsPerPixel);
        writer.Write(Place);
    }

    internal static ComponentPlan Read(BinaryReader reader)
    {
        var word = reader.ReadString();
        var values = new Dictionary<string, string>();
        for (var left = reader.ReadCount(); left > 0; left--) values[reader.ReadString()] = reader.ReadString();
        return new ComponentPlan(word, values, reader.ReadSingle(), reader.ReadString());
    }
}
