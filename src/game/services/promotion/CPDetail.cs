/*
 * Fills two tiles and a list from the promotion's configuration and slides them up from below.
 * Start reads the configuration once, so a document parsed later changes nothing here. Show can be
 * called again on the same panel: it refits the content to the screen and repeats the slide, and
 * the close button returns only when that has ended.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The panel of other games that slides up over the title: a new one, a featured one, and a list that scrolls.</summary>
public sealed class CPDetail : IconPanel
{
    public const string Address = "cp/recdetail";

    const float RestingHeight = 19, SlideSeconds = 0.5f;

    // The share of the screen's height that stays free above and below the content, on a squat and on a wide screen
    const float SquatMargin = 0.1f, WideMargin = 0.05f;
    const float SquatAspect = 1.33f, WideAspect = 1.77f;

    Tween? slide;

    Node content => Part("content");

    Button btnClose => Part<Button>("content/btn_close");

    Button newGameItem => Part<Button>("content/new_game");

    Button featuredGameItem => Part<Button>("content/featured");

    CPItem itemTpl => Part<CPItem>("item");

    Node listContainer => Part("content/games/list");

    public void Show()
    {
        Node.Active = true;
        FitToScreen();
        btnClose.Node.Active = false;
        // A slide still under way would move the content against the new one, and its end could
        // bring the close button back too early.
        slide?.Kill();
        content.LocalPosition = content.LocalPosition with { Y = -World.Screen.Height / 2f };
        slide = content.MoveLocalY(RestingHeight, SlideSeconds).OnComplete(() => btnClose.Node.Active = true);
    }

    protected override void Start()
    {
        var config = CPNSData.config.config;
        OnClick(btnClose, () => Node.Active = false);
        SetUpTile(newGameItem, config.newGame, "更新位置的点击次数");
        SetUpTile(featuredGameItem, config.feature, "热门推荐的点击次数");
        AddItems(config.detailList, itemTpl, listContainer, isStart: false);
    }

    void SetUpTile(Button tile, Config.GameItem? game, string evtName)
    {
        // Past this check the icon's address is not empty and the link can be opened, which the
        // code below relies on.
        if (game is not { CanBeShown: true })
        {
            tile.Node.Active = false;
            return;
        }
        OnClick(tile, () =>
        {
            CPNSData.LogEvent(evtName);
            TazuUtils.OpenInStore(game.link!);
        });
        WhenIconIsReady(game.icon!, picture => tile.Node.Children[0].Get<Image>()!.Picture = picture);
    }

    void FitToScreen()
    {
        var aspect = (float)World.Screen.Width / World.Screen.Height;
        // 0 up to an aspect of 1.33, 1 from 1.77. An aspect of 1.55 gives 0.22 / 0.44 = 0.5, so a
        // margin of 0.075 and anchors at 0.075 and 0.925.
        var wideness = Math.Clamp((aspect - SquatAspect) / (WideAspect - SquatAspect), 0, 1);
        var margin = float.Lerp(SquatMargin, WideMargin, wideness);
        var rect = content.Get<RectTransform>()!;
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(0.5f, margin), new Vector2(0.5f, 1 - margin));
    }
}
