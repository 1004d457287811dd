using System.Collections;
using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Counts what children do. The counts stay on this machine: they are lines of the log.</summary>
public sealed partial class AnalyticsModule : IAnalyticsModule
{
    const string SCENE_ENTER_SUFFIX = "进入", SCENE_EXIT_SUFFIX = "退出";
    const string SCENE_STAY_EVENT = "time";
    const string CREATE_ROLE_DELAY_TIME_EVENT = "捏人界面的时长";

    static readonly int[] ValidRoleNumbers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20, 30];

    static readonly string[] SwitchColors = ["紫", "绿", "橙"];

    /// <summary>Scenes whose areas have names of their own, by their ids.</summary>
    static readonly Dictionary<int, string[]> AreaEvents = new()
    {
        [28] = ["自助餐桌区域的点击次数"],
        [36] = ["足球场区域点击次数", "颁奖台区域点击次数", "棒球场区域点击次数", "篮排网球场区域点击次数"],
        [40] =
        [
            "公寓波普柜子的点击次数", "公寓波普冰箱的点击次数", "公寓波普灶台的点击次数", "公寓一楼电梯的点击次数",
            "公寓ins衣柜的点击次数", "公寓ins灶台的点击次数", "公寓ins冰箱的点击次数",
        ],
        [41] =
        [
            "公寓公主衣柜的点击次数", "公寓公主化妆台的点击次数", "公寓二楼电梯的点击次数", "公寓冰雪冰箱的点击次数",
            "公寓冰雪灶台的点击次数", "公寓冰雪衣架的点击次数", "公寓冰雪淋浴间的点击次数",
        ],
    };

    readonly Dictionary<string, double> SceneStayDict = [];
    double CreateRolePanelTimes;
    bool isAnalyticsReady;

    public bool ifStarted => false;

    static double Now => World.Current.Clock.Real;

    public void Start() => GetReady().StartRoutine();

    /// <summary>Counts an event. What happens before the module is ready isn't counted.</summary>
    public void LogEvent(string name)
    {
        if (isAnalyticsReady) Log.Info($"count: {name}");
    }

    public void LogEvent(string name, string parameter, float value)
    {
        if (isAnalyticsReady) Log.Info(string.Create(CultureInfo.InvariantCulture, $"count: {name} {parameter} {value:0.###}"));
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
        if (ValidRoleNumbers.Contains(number)) LogEvent($"捏出{number}个人的人数");
    }

    /// <summary>A tap on one of the numbered areas of a scene, counted from 1.</summary>
    public void TriggerSceneAreaTimes(tazuSceneItem scene, int area)
    {
        if (!AreaEvents.TryGetValue(scene.id, out var events)) LogEvent($"{scene.sceneName}区域{area}的点击次数");
        else if (area > 0 && area <= events.Length) LogEvent(events[area - 1]);
    }

    IEnumerator GetReady()
    {
        yield return null;
        isAnalyticsReady = true;
    }
}
