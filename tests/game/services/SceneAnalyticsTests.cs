using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>The listeners, put into a scene by its tree as a place would do it.</summary>
public class SceneAnalyticsTests : PlayTest
{
    const string Christmas = "christmascounts", Lawn = "lawncounts";
    const string Cinema = "cinemacounts area=areas", Express = "expresscounts area=areas";

    /// <summary>Four strips from left to right; the first two overlap between x 200 and 250.</summary>
    const string Areas = """
        <g inkscape:label="areas" transform="translate(-100 0)" display="none">
          <polygon class="collider" points="100,-100 350,-100 350,100 100,100"/>
          <polygon class="collider" points="300,-100 500,-100 500,100 300,100"/>
          <polygon class="collider" points="600,-100 700,-100 700,100 600,100"/>
          <polygon class="collider" points="800,-100 900,-100 900,100 800,100"/>
        </g>
        """;

    readonly List<string> counted = [];

    [Theory]
    [InlineData(Christmas, "ate", 37264, "喂驯鹿的次数")]
    [InlineData(Christmas, "opened", 37226, "大圣诞礼物袋的点击次数")]
    [InlineData(Christmas, "shut", 37228, "大圣诞礼物袋的点击次数")]
    [InlineData(Christmas, "played", 37042, "雪人的点击次数")]
    [InlineData(Christmas, "photo", 37147, "和圣诞老人合照的次数")]
    [InlineData(Cinema, "filled", 13004, "电影院做冰淇淋的人数")]
    [InlineData(Cinema, "filled", 13006, "电影院接爆米花的人数")]
    [InlineData(Lawn, "photo", 28173, "拍照相机点击次数")]
    [InlineData(Lawn, "b", 28048, "背景蓝按钮点击次数")]
    [InlineData(Lawn, "r", 28048, "背景红按钮点击次数")]
    [InlineData(Lawn, "y", 28048, "背景黄按钮点击次数")]
    [InlineData(Lawn, "g", 28048, null)]
    [InlineData(Lawn, "popped", 28167, "婚礼草坪场景点破气球次数")]
    [InlineData(Lawn, "gave", 28149, "婚礼大蛋糕的点击次数")]
    public void An_event_counts_for_its_own_unit_and_only_while_the_scene_is_entered(string words, string deed, int uid, string? line)
    {
        EnterWith(words);
        Announce(deed, uid + 500);
        Assert.Empty(counted);
        Announce(deed, uid);
        Leave();
        Enter(2);
        Announce(deed, uid);
        Assert.Equal(line == null ? [] : [line], counted);

        Leave();
        Enter(1);
        Announce(deed, uid);
        Assert.Equal(line == null ? 0 : 2, counted.Count);
    }

    [Theory]
    [InlineData(Cinema, 2.25f, "电影院服装区域的点击次数")]
    [InlineData(Cinema, 7.5f, "电影院服装区域的点击次数")]
    [InlineData(Cinema, 4.5f, null)]
    [InlineData(Express, 2.25f, "包礼物区域的点击次数")]
    [InlineData(Express, 3, "送包装纸机器人的点击次数")]
    [InlineData(Express, 5.5f, "送礼物机器人的点击次数")]
    [InlineData(Express, 7.5f, null)]
    [InlineData("expresscounts", 3, null)]
    public void A_touch_counts_once_for_the_first_area_under_it(string words, float x, string? line)
    {
        EnterWith(words);
        var place = Game.CurScene!.TazuScene.Position.AsVector2() + new Vector2(x, 0);
        Tap(place);
        Game.CurScene.TazuScene.Get<SceneAnalytics>()!.Enabled = false;
        Tap(place);
        Assert.Equal(line == null ? [] : [line], counted);
    }

    [Theory]
    [InlineData(true, 13051, "电影院把人放到舞台上的人数")]
    [InlineData(true, 13043, "电影院签名板区域放的人数")]
    [InlineData(true, 13072, "电影院把人放到座位上的人数")]
    [InlineData(false, 13072, "电影院把人放到座位上的人数")]
    [InlineData(false, 13051, null)]
    [InlineData(false, 13043, null)]
    public void Stage_and_signboard_count_characters_and_seats_count_anything(bool isCharacter, int holder, string? line)
    {
        const int Cup = 101, Bear = 111001;
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5002001 });
        Toys.Unit(Cup, "cup", default, [5002001]);
        Toys.Animal(11, Bear, "bear");
        Toys.Scene(1, Cup);
        OpenAndEnter();
        Game.CurScene!.TazuScene.Add<Cinema_Analytics>();

        var uid = isCharacter ? Bear : Cup;
        var placed = TazuInteractUtils.Instance.GenerateNewUnit(uid, Game.CurScene, TazuIndex.CreateNew(uid), ifSceneUnit: true)!;
        var placement = new DKValue<TazuIndex, TazuIndex>(placed.UnitIndex, new TazuIndex(holder));
        for (var visit = 1; visit <= 2; visit++)
        {
            Send(Events.COMMON_PLACER_SET_AT_HOLDER, placement);
            Send(Events.COMMON_PLACER_SET_AT_HOLDER, placement);    // as each placer does
            Assert.Equal(line == null ? [] : Enumerable.Repeat(line, visit), counted);
            Ticks(1);
        }
    }

    void EnterWith(string words)
    {
        Draw("room", Areas);
        Draw("other");
        Write("room.tree", "/ " + words);
        Write("room.rows", "scene 1 Room drawing=room range=-1920,1920\nscene 2 Other drawing=other range=-1920,1920");
        Build();
        OpenAndEnter();
    }

    void OpenAndEnter()
    {
        Log.Sink = line =>
        {
            if (line.StartsWith("count: ", StringComparison.Ordinal)) counted.Add(line["count: ".Length..]);
        };
        Open();
        Enter(1);
        Ticks(2);
    }

    static void Announce(string deed, int uid)
    {
        var (unit, other) = (new TazuIndex(uid), new TazuIndex(1));
        Action send = deed switch
        {
            "ate" => () => Send(Events.EAT_COMMON_FOOD, unit),
            "opened" => () => Send(Events.TRIGGER_EVENT_DOOR_STATE, new(uid, ESwitchState.On)),
            "shut" => () => Send(Events.TRIGGER_EVENT_DOOR_STATE, new(uid, ESwitchState.Off)),
            "played" => () => Send(Events.TRIGGER_DBIDLE_RANDOMANIM_EVENT, unit),
            "photo" => () => Send(Events.TRIGGER_CAMERA_PHOTOGRAPH_EVENT, unit),
            "filled" => () => Send(Events.ANALYTIC_CINEMA_CONE_ADD_CREAM, new(unit, other)),
            "popped" => () => Send(Events.TRIGGER_BALLOON_SUCCESS, unit),
            "gave" => () => Send(Events.GENAREA_CREATE_ITEM_SUCCESS, new(unit, other)),
            _ => () => Send(Events.TRIGGER_LAWN_FRAME_BTN, new(unit, deed)),
        };
        send();
    }
}
