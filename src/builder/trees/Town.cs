using QuorrinWorld.Engine;

namespace QuorrinWorld.Builder;

/// <summary>Puts the house of each place on its plot in the town. A plot whose place has no house yet keeps its trees.</summary>
/// <remarks>
/// The town's tree lists all plots, each named after its scene: "28_wedding". So adding a place changes no file of the town.
/// </remarks>
sealed class Town(ContentFolder content, KnownNodes nodes, Faults faults)
{
    const string TownAddress = "ui/uimap/UIMap";

    /// <summary>The address of the drawing or tree that stands for a place in the town.</summary>
    public static string HouseOf(string place) => $"{ContentFolder.Scenes}/{place}/house";

    public void BuildHouses()
    {
        if (nodes.Nodes(TownAddress) is not { } plans) return;
        var town = TreeNode.From(plans);
        if (town.Find("map/dynamic") is not { } street || street.Find("plots") is not { } plots) return;

        foreach (var place in content.Places)
        {
            if (nodes.Nodes(HouseOf(place.Name)) is not { } house) continue;
            if (plots.Children.Find(each => IsPlotOf(place, each)) is not { } plot)
            {
                faults.Add(FileOfHouse(place), 0, $"{TownAddress}.tree has no plot for scene {string.Join(" or ", place.Scenes)}");
                continue;
            }
            plots.Children.Remove(plot);
            Group(street, "building").Children.Add(Build(plot, TreeNode.From(house)));
            Check(place);
        }
        Group(street, "custom").Children.AddRange(plots.Children);
        street.Children.Remove(plots);
        nodes.Add(TownAddress, town.ToPlans());
    }

    static bool IsPlotOf(PlaceFolder place, TreeNode plot) =>
        int.TryParse(plot.Name.Split('_')[0], out var scene) && place.Scenes.Contains(scene);

    static TreeNode Build(TreeNode plot, TreeNode house)
    {
        var building = new TreeNode(plot.Name) { Position = plot.Position, Scale = plot.Scale, Layer = plot.Layer };
        building.Take(house);
        return building;
    }

    TreeNode Group(TreeNode street, string name)
    {
        if (street.Find(name) is { } group) return group;
        faults.Add(TownAddress + ".tree", 0, $"a town with plots needs a node {name} beside them");
        return new TreeNode(name);
    }

    void Check(PlaceFolder place)
    {
        var house = HouseOf(place.Name);
        if (!nodes.HasComponent(house, "c2d", typeof(TouchShape)))
            faults.Add(FileOfHouse(place), 0, "a house needs a node c2d with a touch shape, or no tap leads in");
        if (place.Scenes.Count > 1 && !nodes.HasNode(house, "layer"))
            faults.Add(FileOfHouse(place), 0, "a house with two scenes needs a node layer at the height where the upper one begins");
    }

    /// <summary>The drawing; or the tree, when a house is put together from other drawings.</summary>
    string FileOfHouse(PlaceFolder place) =>
        content.With(".svg").Concat(content.With(".tree")).First(file => file.Address == HouseOf(place.Name)).Path;
}
