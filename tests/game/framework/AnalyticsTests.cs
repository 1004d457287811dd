using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class AnalyticsTests : PlayTest
{
    readonly List<string> log = [];

    public AnalyticsTests()
    {
        Open();
        Ticks(3);
        Log.Sink = log.Add;
    }

    static AnalyticsModule Counts => GameCore.Modules.AnalyticsModule;

    [Fact]
    public void A_stay_is_counted_with_its_seconds_and_only_once()
    {
        var lawn = new tazuSceneItem { id = 28, sceneName = "Lawn" };
        Counts.EnterScene(lawn);
        Ticks(750);
        Counts.ExitScene(lawn);
        Counts.ExitScene(lawn);

        Assert.Equal(["count: Lawn进入", "count: Lawn time 12.5", "count: Lawn退出"], log);
    }

    [Theory]
    [InlineData(28, 1, "count: 自助餐桌区域的点击次数")]
    [InlineData(28, 2, null)]
    [InlineData(40, 4, "count: 公寓一楼电梯的点击次数")]
    [InlineData(41, 7, "count: 公寓冰雪淋浴间的点击次数")]
    [InlineData(36, 2, "count: 颁奖台区域点击次数")]
    [InlineData(40, 0, null)]
    [InlineData(40, 8, null)]
    [InlineData(7, 3, "count: Farm区域3的点击次数")]
    public void Areas_are_counted_by_the_names_of_their_scene(int scene, int area, string? line)
    {
        Counts.TriggerSceneAreaTimes(new tazuSceneItem { id = scene, sceneName = "Farm" }, area);
        Assert.Equal(line, log.SingleOrDefault());
    }

    [Fact]
    public void A_property_of_the_player_is_noted_only_once_the_module_is_ready()
    {
        new AnalyticsModule().SetUserProperty("age", "3");
        Counts.SetUserProperty("age", "4");
        Assert.Equal(["count: age 4"], log);
    }
}
