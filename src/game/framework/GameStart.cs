using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>The entry point that the desktop window and the tests call.</summary>
public static class GameStart
{
    /// <summary>Begins the game in a new world: its next ticks show the logo, then the title.</summary>
    public static void Begin(World world)
    {
        AddWords();
        WebAddresses.Load();
        Scenes.LoadLaunch();
        TazuUser.DoInit();
        ZeenoFMKUtils.Init();
    }

    /// <summary>Registers the game's own components, so that content files can name them.</summary>
    public static void AddWords()
    {
        ComponentRegistry.Add<BaseAdapter>("adapter");
        ComponentRegistry.Add<UIToggle>("uitoggle");
        ComponentRegistry.Add<TextSpacing>("spacing");
        ComponentRegistry.Add<CombineTex>("combine");
        ComponentRegistry.Add<PolygonTest>("polygontest");
        ComponentRegistry.Add<EnterFalse>("enterfalse");
        ComponentRegistry.Add<ICatchThings>("catchthings");
        ComponentRegistry.Add<Milk_Custom_CB>("milkmark");
        ComponentRegistry.Add<ChangeDBSlot>("changeslot");
        ComponentRegistry.Add<SelfDestroy>("selfdestroy");
        ComponentRegistry.Add<AutoDestroy>("autodestroy");
        ComponentRegistry.Add<IconRotating>("turning");
        ComponentRegistry.Add<TextureFlow>("flowing");
        ComponentRegistry.Add<ScrollBg>("flowingimage");
        ComponentRegistry.Add<AnimatorDelay>("late");
        ComponentRegistry.Add<LocalizedImg>("localized");
        ComponentRegistry.Add<LoadingRotate>("stepping");
        ComponentRegistry.Add<MoveRoundByPos>("circling");
        ComponentRegistry.Add<FurnitureData_Export>("exported");
        ComponentRegistry.Add<TextInfo>("viewer");
        ComponentRegistry.Add<PlayEditToggerAudio>("sounding");
        ComponentRegistry.Add<LoopingSound>("looping");
        ComponentRegistry.Add<SoundCtrl>("musicbox");
        ComponentRegistry.Add<ClickChangeStateEveHandler>("film");
        ComponentRegistry.Add<RopeBridge>("rope");
        ComponentRegistry.Add<FloorRobotAnim>("robotgreeting");
        ComponentRegistry.Add<DeerCartBack>("sleighback");
        ComponentRegistry.Add<CourtCrank>("courtcrank");
        ComponentRegistry.Add<TableLights>("tablelights");
        ComponentRegistry.Add<PhotoCamera>("photocamera");
        ComponentRegistry.Add<RoleScrollRect>("rolescroll");
        ComponentRegistry.Add<UICreateRole.DetailLayout>("detaillayout");
        ComponentRegistry.Add<UICreateRole.ColorDetailLayout>("colorlayout");
        ComponentRegistry.Add<UICreateRole.BannerGroupLayout>("grouplayout");
        ComponentRegistry.Add<MainClassifyLayout>("furnituretab");
        ComponentRegistry.Add<SubClassifyLayout>("furniturekind");
        ServiceWords.Add();
        foreach (var (word, make) in TazuUnitAudioListener.All) ComponentRegistry.Add(word, make);
    }
}
