using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A place of the game with the units that stand in it.</summary>
public sealed class tazuSceneItem : ITableRow
{
    /// <summary>Scene id (0 is the map).</summary>
    public int id { get; init; }

    /// <summary>Scene name used in analytics events and log lines.</summary>
    public string sceneName { get; init; } = "";

    /// <summary>Scene kind: 1 normal, 2 edit.</summary>
    [RefersTo(typeof(ETazuSceneType))]
    public int sceneType { get; init; } = (int)ETazuSceneType.Normal;

    /// <summary>Address of the scene's object template.</summary>
    [RefersTo(typeof(Node))]
    [WrittenAs("drawing")]
    public string sceneTemplate { get; init; } = "";

    /// <summary>Music id, played at volume 0.7 while the scene is shown.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    [WrittenAs("music")]
    public int sceneBgmId { get; init; }

    /// <summary>Sound id of the first entry.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    public int firstEnterAudio { get; init; }

    /// <summary>Float default camera x.</summary>
    [WrittenAs("camera", Form.Lengths)]
    public string camDefaultPos { get; init; } = "";

    /// <summary>Range of the camera x as a 2D vector: minimum;maximum.</summary>
    [WrittenAs("range", Form.Lengths)]
    public string camRange { get; init; } = "";

    /// <summary>Unit config ids of the scene's root units.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int[] sceneUnits { get; init; } = [];

    /// <summary>Characters present by default.</summary>
    public string[] sceneDefaultRoles { get; init; } = [];

    /// <summary>Scale of the loaded scene.</summary>
    public string sceneLoadedScale { get; init; } = "";
}
