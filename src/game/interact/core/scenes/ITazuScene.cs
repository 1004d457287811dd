using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>One place of the game with the units in it.</summary>
public interface ITazuScene : ITazuSorter, IDisposable
{
    /// <summary>Every unit in the scene: those that stand in it, those that they hold, and visiting characters.</summary>
    OrderedDictionary<TazuIndex, ITazuUnit> SceneUnitDict { get; }

    /// <summary>The units that the scene orders itself; what is held is ordered by its holder.</summary>
    OrderedDictionary<TazuIndex, ITazuUnit> OrderUnitDict { get; }

    /// <summary>The scene's own node, under which free units hang.</summary>
    Node TazuScene { get; }

    ETazuSceneType SceneType { get; }

    tazuSceneItem TazuSceneCfg { get; }

    /// <summary>The height of the camera at each x.</summary>
    Func<float, float> CamMoveFunction { get; }

    void LoadSceneData();

    /// <summary>Places the camera where the child left it, or where it begins, and answers that place.</summary>
    Vector3 InitSceneCamera(Camera? camera, out Vector2 camMoveRange, out Vector2 camRealMoveRange);

    /// <summary>Hangs a character's view under the scene.</summary>
    void AddRoleDataToTargetScene(ITazuUnit? role);
}
