using System.Collections;
using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Counts what children do. Nothing leaves this machine: each event is a line of the log that begins with "count:".</summary>
public sealed partial class AnalyticsModule : IAnalyticsModule
{
    const string SCENE_ENTER_SUFFIX = "进入", SCENE_EXIT_SUFFIX = "退出";
    const string SCENE_STAY_EVENT = "time";
    const string GEN_NEW_ROLE_EVENT = "捏出{0}个人的人数";
    const string CREATE_ROLE_DELAY_TIME_EVENT = "捏人界面的时长";
    const string SCENE_TRIGGER_AREA_EVENT = "{0}区域{1}的点击次数";
    const int AnyOtherScene = -1;

    static readonly int[] ValidRoleNumbers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30];

    static readonly string[] SwitchColors = ["紫", "绿", "橙"];

    /// <summary>The area logger of each scene that has one of its own.</summary>
    readonly Dictionary<int, AbsTriggerSceneAreaAction> SceneTriggerAreaDict;

    readonly Dictionary<string, double> SceneStayDict = [];
    double CreateRolePanelTimes;
    bool isAnalyticsReady;

    public AnalyticsModule() => SceneTriggerAreaDict = new()
    {
        [AnyOtherScene] = new Default_TriggerSceneAction(this),
        [36] = new SportsMeeting_TriggerSceneAction(this),
        [28] = new Lawn_TriggerSceneAction(this),
        [40] = new Apartment1_TriggerSceneAction(this),
        [41] = new Apartment2_TriggerSceneAction(this),
    };

    public bool ifStarted => false;

    static double Now => World.Current.Clock.Real;

    public void Start() => GetReady().StartRoutine();

    /// <summary>Counts an event. Events before the module is ready are dropped.</summary>
    public void LogEvent(string name)
    {
        if (isAnalyticsReady) Log.Info($"count: {name}");
    }

    public void LogEvent(string name, string parameter, float value)
    {
        if (isAnalyticsReady) Log.Info(string.Create(CultureInfo.InvariantCulture, $"count: {name} {parameter} {value:0.###}"));
    }

    /// <summary>Logs a lasting property of the player. Dropped before the module is ready.</summary>
    public void SetUserProperty(string name, string value)
    {
        if (isAnalyticsReady) Log.Info($"count: {name} {value}");
    }

    public void EnterScene(tazuSceneItem scene)
    {
        SceneStayDict[scene.sceneName] = Now;
        LogEvent(scene.sceneName + SCENE_ENTER_SUFFIX);
    }

    public void ExitScene(tazuSceneItem scene)
    {
        if (!SceneStayDict.Remove(scene.sceneName, out var entered)) return;
        LogEvent(scene.sceneName, SCENE_STAY_EVENT, (float)(Now - entered));
        LogEvent(scene.sceneName + SCENE_EXIT_SUFFIX);
    }

    public void EnterCreateRolePanel() => CreateRolePanelTimes = Now;

    public void ExitCreateRolePanel() =>
        LogEvent(CREATE_ROLE_DELAY_TIME_EVENT, SCENE_STAY_EVENT, (float)(Now - CreateRolePanelTimes));

    public void LogGenRoleNumber(int number)
    {
        if (ValidRoleNumbers.Contains(number)) LogEvent(string.Format(GEN_NEW_ROLE_EVENT, number));
    }

    /// <summary>A tap on one of the numbered areas of a scene, counted from 1.</summary>
    public void TriggerSceneAreaTimes(tazuSceneItem scene, int area) =>
        (SceneTriggerAreaDict.GetValueOrDefault(scene.id) ?? SceneTriggerAreaDict[AnyOtherScene]).TriggerSceneAreaTimes(scene, area);

    IEnumerator GetReady()
    {
        yield return null;
        isAnalyticsReady = true;
    }
}
