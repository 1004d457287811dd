namespace QuorrinWorld.Data;

/// <summary>A place of the game with the units that stand in it.</summary>
public sealed class tazuSceneItem : ITableRow
{
    /// <summary>Scene id (0 is the map).</summary>
    public int id { get; init; }

    /// <summary>Scene name used in analytics events and log lines.</summary>
    public string sceneName { get; init; } = "";

    /// <summary>Scene kind: 1 normal, 2 edit.</summary>
    public int sceneType { get; init; }

    /// <summary>Address of the scene's object template.</summary>
    public string sceneTemplate { get; init; } = "";

    /// <summary>Music id, played at volume 0.7 while the scene is shown.</summary>
    public int sceneBgmId { get; init; }

    /// <summary>Sound id of the first entry.</summary>
    public int firstEnterAudio { get; init; }

    /// <summary>Float default camera x.</summary>
    public string camDefaultPos { get; init; } = "";

    /// <summary>Range of the camera x as a 2D vector: minimum;maximum.</summary>
    public string camRange { get; init; } = "";

    /// <summary>Unit config ids of the scene's root units.</summary>
    public int[] sceneUnits { get; init; } = [];

    /// <summary>Characters present by default.</summary>
    public string[] sceneDefaultRoles { get; init; } = [];

    /// <summary>Scale of the loaded scene.</summary>
    public string sceneLoadedScale { get; init; } = "";
}
