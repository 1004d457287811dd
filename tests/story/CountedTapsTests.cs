using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

/// <summary>The parts of real rooms in which touches are counted.</summary>
public class CountedTapsTests : StoryTest
{
    [Theory]
    [InlineData(28, "buffet 自助餐桌区域的点击次数")]
    [InlineData(36,
        "goal 足球场区域点击次数", "first 颁奖台区域点击次数", "cannon 棒球场区域点击次数", "court 篮排网球场区域点击次数")]
    [InlineData(40,
        "long_sideboard 公寓波普柜子的点击次数", "fridge_door2 公寓波普冰箱的点击次数", "hob_left 公寓波普灶台的点击次数",
        "rack 公寓ins衣柜的点击次数", "oven_door 公寓ins灶台的点击次数", "fridge_door1 公寓ins冰箱的点击次数", "lift_door 公寓一楼电梯的点击次数")]
    [InlineData(41,
        "wardrobe_doors 公寓公主衣柜的点击次数", "dressingtable_drawer 公寓公主化妆台的点击次数", "mirrorcabinet_door 公寓冰雪冰箱的点击次数",
        "washbasin 公寓冰雪灶台的点击次数", "washline 公寓冰雪衣架的点击次数", "shower 公寓冰雪淋浴间的点击次数",
        "upper_lift_door 公寓二楼电梯的点击次数")]
    public void A_touch_is_counted_by_the_part_of_the_room(int scene, params string[] cases)
    {
        Enter(scene);
        var counted = new List<string>();
        var log = Log.Sink;
        foreach (var (name, line) in cases.Select(each => (each.Split(' ')[0], each.Split(' ')[1])))
        {
            var place = Thing(name).AllColliders.First(shape => shape.IsLive).Bounds.Center;
            ShownScene.LookAt(place.X);
            Log.Sink = counted.Add;
            var finger = new Finger(World).Press(OnScreen(new(place, 0)));
            Log.Sink = log;
            Assert.Equal(["count: " + line], counted);
            counted.Clear();
            finger.LetGo();

            var found = new RayHit[Fingers.MostHits];
            World.TouchShapes.At(place, found);
            Assert.DoesNotContain(found, hit => hit.Shape?.Node == Manager.CurScene!.TazuScene);
        }
    }
}
