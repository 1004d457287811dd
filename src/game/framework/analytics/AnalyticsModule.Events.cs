/*
 * Turns each kind of player action into a fixed or filled-in Chinese text and hands it to
 * LogEvent, which writes it as one log line. Nothing is stored here, neither totals nor who has
 * been counted, so a repeated action adds another line. Calls made before the module is ready are
 * dropped. The area loggers hold delegates to the food table, sports ground and apartment
 * furniture methods, so those must keep a signature without parameters.
 */
namespace QuorrinWorld;

// Reports identify events by these texts, so the texts never change.
public sealed partial class AnalyticsModule
{
    public void LogEnterGameTimes() => LogEvent("开始游戏点击次数");
    public void LogClickMapCreateRoleBtnTimes() => LogEvent("大地图捏人按钮点击次数");
    public void LogClickRolePanelEnterCreateRolePanelTimes() => LogEvent("人物板式上捏人按钮的点击次数");

    public void Cinema_RoleOnPlatformTimes() => LogEvent("电影院把人放到舞台上的人数");
    public void Cinema_RoleSeatedTimes() => LogEvent("电影院把人放到座位上的人数");
    /// <summary>
    /// The index must be 0, 1 or 2: 1 picks 绿 and gives "电影院点击绿色切换场景按钮的人数". Another index throws,
    /// even before the module is ready, because the text is built before LogEvent checks that.
    /// </summary>
    public void Cinema_TriggerPlatformSwitchTimes(int index) => LogEvent($"电影院点击{SwitchColors[index]}色切换场景按钮的人数");
    public void Cinema_RoleSetAtSignatureFloorTimes() => LogEvent("电影院签名板区域放的人数");
    public void Cinema_CreateIceCreamTimes() => LogEvent("电影院做冰淇淋的人数");
    public void Cinema_CreatePopcornTimes() => LogEvent("电影院接爆米花的人数");
    public void Cinema_ClickClothesAreaTimes() => LogEvent("电影院服装区域的点击次数");

    public void Express_PackGiftClickTimes() => LogEvent("包礼物区域的点击次数");
    public void Express_RobotCleanerClickTimes() => LogEvent("扫地机器人的点击次数");
    public void Express_RobotGiftSenderClickTimes() => LogEvent("送礼物机器人的点击次数");
    public void Express_RobotWaiterClickTimes() => LogEvent("送包裹小机器人的点击次数");
    public void Express_RobotPaperClickTimes() => LogEvent("送包装纸机器人的点击次数");
    public void Express_TomatoPeopleNumbers() => LogEvent("种西红柿的人数");
    public void Express_PumpokinPeopleNumbers() => LogEvent("种南瓜的人数");
    public void Express_MaizePeopleNumbers() => LogEvent("种玉米的人数");
    public void Express_GifePeopleNumbers() => LogEvent("换礼物的人数");
    public void Express_MakeMilkPeopleNumbers() => LogEvent("挤牛奶的人数");
    public void Express_MakeFurPeopleNumbers() => LogEvent("剃羊毛的人数");
    public void Express_MilkProductPeopleNumbers() => LogEvent("做奶制品的人数");
    /// <summary>
    /// The text counts the making of 图纸 (drawings), so look for that word in the log, not for fur.
    /// </summary>
    public void Express_FurProductPeopleNumbers() => LogEvent("做图纸的人数");
    public void Express_BreakEggPeopleNumbers() => LogEvent("孵蛋的人数");
    public void Express_MakeEggPeopleNumbers() => LogEvent("下蛋的人数");
    public void Express_AddWaterToAnimalPeopleNumbers() => LogEvent("给石槽添水的人数");
    public void Express_FodderClickTimes() => LogEvent("饲料的点击次数");
    public void Express_SheepClickTimes() => LogEvent("羊的点击次数");
    public void Express_AlpacaClickTimes() => LogEvent("羊驼的点击次数");
    public void Express_CowClickTimes() => LogEvent("牛的点击次数");
    public void Express_ChickenClickTimes() => LogEvent("鸡的点击次数");
    public void Express_DuckClickTimes() => LogEvent("鸭的点击次数");
    public void Express_GooseClickTimes() => LogEvent("鹅的点击次数");
    public void Express_ClockPaper() => LogEvent("点击钟表提示纸的人数");
    public void Express_OpenBookDoor() => LogEvent("打开一楼书架的人数");
    public void Express_Downstair() => LogEvent("点击一楼楼梯的人数");
    public void Express_PutPeopleChair() => LogEvent("把人放到餐桌椅的人数");
    public void Express_ClickBojue() => LogEvent("点击伯爵画像的人数");
    public void Express_FountainClick() => LogEvent("点击喷泉的人数");
    public void Express_ChangeBloodMoon() => LogEvent("点击切换血月的人数");
    public void Express_AddStatue() => LogEvent("安装上雕像的人数");
    public void Express_TapClick() => LogEvent("点击水龙头的人数");
    public void Express_ChangeCloth() => LogEvent("换装的人数");
    /// <summary>
    /// The log knows the two pictures by their subjects: 呐喊 (The Scream) for the left one, 蒙娜丽莎
    /// (Mona Lisa) for the right.
    /// </summary>
    public void Express_LeftPictureClick() => LogEvent("点击呐喊的人数");
    public void Express_RightPictureClick() => LogEvent("点击蒙娜丽莎的人数");
    public void Express_StoveClick() => LogEvent("点击炉火的人数");
    /// <summary>
    /// Logged as feeding candy to the bat beside the bed; the text says nothing of a bed being
    /// changed.
    /// </summary>
    public void Express_ChangeBed() => LogEvent("给床边蝙蝠喂糖的人数");
    public void Express_FindBojue() => LogEvent("发现伯爵的人数");

    public void SportsMeeting_ChangeGroundTimes() => LogEvent("篮排网球切换按钮点击次数");

    public void Xmas_OpenGiftTimes() => LogEvent("拉开礼物的次数");
    public void Xmas_SantaBagClickTimes() => LogEvent("大圣诞礼物袋的点击次数");
    /// <summary>
    /// Entering and leaving are two plain counts. No time is measured, unlike in
    /// ExitCreateRolePanel, which logs the seconds spent.
    /// </summary>
    public void Xmas_EnterPostcardMakerTimes() => LogEvent("制作明信片界面进入次数");
    public void Xmas_ExitPostcardMakerTimes() => LogEvent("制作明信片界面退出次数");
    public void Xmas_FeedReindeerTimes() => LogEvent("喂驯鹿的次数");
    public void Xmas_ReindeerCartFlyTimes() => LogEvent("把人放到雪橇车上飞走的次数");
    public void Xmas_SnowmanClickTimes() => LogEvent("雪人的点击次数");
    public void Xmas_OrderCoffeeTimes() => LogEvent("制作咖啡的次数");
    public void Xmas_SantaTreeDecorateTimes() => LogEvent("装饰圣诞树的次数");
    public void Xmas_PackGiftTimes() => LogEvent("礼物包装的次数");
    public void Xmas_PhotographTimes() => LogEvent("和圣诞老人合照的次数");

    public void Lawn_CameraTriggerTimes() => LogEvent("拍照相机点击次数");
    public void Lawn_YellowBtnTriggerTimes() => LogEvent("背景黄按钮点击次数");
    public void Lawn_RedBtnTriggerTimes() => LogEvent("背景红按钮点击次数");
    public void Lawn_BlueBtnTriggerTimes() => LogEvent("背景蓝按钮点击次数");
    public void Lawn_TriggerBalloonTimes() => LogEvent("婚礼草坪场景点破气球次数");
    public void Lawn_BigCakeTriggerTimes() => LogEvent("婚礼大蛋糕的点击次数");
    /// <summary>
    /// Area 1 of the lawn scene leads here; its other areas log nothing.
    /// </summary>
    public void Lawn_TriggerDIYFoodTableTimes() => LogEvent("自助餐桌区域的点击次数");

    /// <summary>
    /// The day goes into the text, so each day is an event of its own: 3 gives "夏季活动免费第3天领取人数". The
    /// day is not checked against a range.
    /// </summary>
    public void PassFreeDay(int day) => LogEvent($"夏季活动免费第{day}天领取人数");
    public void PassVipDay(int day) => LogEvent($"夏季活动会员第{day}天领取人数");
    public void PassButton() => LogEvent("夏季活动按钮点击次数");
    /// <summary>
    /// Has the shape of the summer text with 圣诞 in place of 夏季, which keeps the same day of the two
    /// passes apart.
    /// </summary>
    public void PassChristmasFreeDay(int day) => LogEvent($"圣诞活动免费第{day}天领取人数");
    public void PassChristmasVipDay(int day) => LogEvent($"圣诞活动会员第{day}天领取人数");
    public void PassChristmasButton() => LogEvent("圣诞活动按钮的点击次数");
    public void PassSmallAdBtn() => LogEvent("小广告按钮的点击次数");
    public void PassSmallAdToChristmas() => LogEvent("从小广告跳转到圣诞集市的人数");

    /// <summary>
    /// The name becomes part of the text, so a button needs the same spelling in each call, or its
    /// count splits. The name 关闭 would give the very text of PressShareClose and merge the two.
    /// </summary>
    public void PressShare(string name) => LogEvent($"点击{name}按钮的人数");
    public void PressShareClose() => LogEvent("点击关闭按钮的人数");
    public void PressShareToApp(string name) => LogEvent($"点击{name}按钮跳转到app的人数");
    public void PressShareToNet(string name) => LogEvent($"点击{name}跳转到网站的人数");

    /// <summary>
    /// The four bed events count people put on a bed. They are in none of the area arrays, so a tap
    /// on a numbered area does not lead to them.
    /// </summary>
    public void ApartmentBopuBed() => LogEvent("公寓波普床放人的次数");
    public void ApartmentInsBed() => LogEvent("公寓ins床放人的次数");
    public void ApartmentGongzhuBed() => LogEvent("公寓公主床放人的次数");
    public void ApartmentBingxueBed() => LogEvent("公寓冰雪双层床放人的次数");

    public void SportsMeeting_FootballGroundClickTimes() => LogEvent("足球场区域点击次数");
    public void SportsMeeting_RewardPlatformClickTimes() => LogEvent("颁奖台区域点击次数");
    public void SportsMeeting_BaseballGroundClickTimes() => LogEvent("棒球场区域点击次数");
    public void SportsMeeting_BasketballGroundClickTimes() => LogEvent("篮排网球场区域点击次数");

    /// <summary>
    /// These seven are areas 1 to 7 of scene 40. The numbers come from the argument order in
    /// Apartment1_TriggerSceneAction, not from the order here.
    /// </summary>
    public void ApartmentBopuGuizi() => LogEvent("公寓波普柜子的点击次数");
    public void ApartmentBopuBingxiang() => LogEvent("公寓波普冰箱的点击次数");
    public void ApartmentBopuZaoTai() => LogEvent("公寓波普灶台的点击次数");
    public void ApartmentStair1() => LogEvent("公寓一楼电梯的点击次数");
    public void ApartmentInsYigui() => LogEvent("公寓ins衣柜的点击次数");
    public void ApartmentInsZaotai() => LogEvent("公寓ins灶台的点击次数");
    public void ApartmentInsBingxiang() => LogEvent("公寓ins冰箱的点击次数");

    /// <summary>
    /// These seven are areas 1 to 7 of scene 41, numbered by Apartment2_TriggerSceneAction; area 3,
    /// for example, is the second floor's 电梯 (lift).
    /// </summary>
    public void ApartmentGongzhuYigui() => LogEvent("公寓公主衣柜的点击次数");
    public void ApartmentGongzhuHuazhuang() => LogEvent("公寓公主化妆台的点击次数");
    public void ApartmentStair2() => LogEvent("公寓二楼电梯的点击次数");
    public void ApartmentBingXueBingxiang() => LogEvent("公寓冰雪冰箱的点击次数");
    public void ApartmentBingxueZaoTai() => LogEvent("公寓冰雪灶台的点击次数");
    public void ApartmentBingxueYijia() => LogEvent("公寓冰雪衣架的点击次数");
    public void ApartmentBingxueLinyu() => LogEvent("公寓冰雪淋浴间的点击次数");
}
