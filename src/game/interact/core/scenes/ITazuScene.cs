using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>One room or floor that the child enters, with the units in it.</summary>
public interface ITazuScene : ITazuSorter, IDisposable
{
    /// <summary>Every unit in the scene: the root units, their contents, and visiting characters.</summary>
    OrderedDictionary<TazuIndex, ITazuUnit> SceneUnitDict { get; }

    /// <summary>The root units, whose draw order the scene sets. Held units are ordered by their holders.</summary>
    OrderedDictionary<TazuIndex, ITazuUnit> OrderUnitDict { get; }

    /// <summary>The scene's node, the parent of all units that nothing holds.</summary>
    Node TazuScene { get; }

    ETazuSceneType SceneType { get; }

    tazuSceneItem TazuSceneCfg { get; }

    /// <summary>The height of the camera at each x.</summary>
    Func<float, float> CamMoveFunction { get; }

    /// <summary>Builds the root units and their contents. The first visit gives the roots their identities.</summary>
    void LoadSceneData();

    /// <summary>Puts the camera at its saved or default position, and returns that position.</summary>
    Vector3 InitSceneCamera(Camera? camera, out Vector2 camMoveRange, out Vector2 camRealMoveRange);

    /// <summary>Parents a character's view to the scene's node.</summary>
    void AddRoleDataToTargetScene(ITazuUnit? role);
}
