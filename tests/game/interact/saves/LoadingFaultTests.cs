/*
 * Empties a column in one unit's row so that building that unit throws, first on entering a scene
 * and then while the game loads behind its title. Living is the measure in both tests: it is noted
 * while all is well and compared after the fault. The first test mends the row and enters the same
 * scene again; the second leaves it broken and goes on through Reopen, to see that the earlier
 * save still gives the whole world.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>The real game, with a row that is broken so that building throws.</summary>
public class LoadingFaultTests : WholeGameTest
{
    const int Scene = 40;

    /// <summary>
    /// Sorted, because a rebuilt world may list its units in another order. Names that occur twice
    /// stay twice, so a unit left over from a failed build shows.
    /// </summary>
    static List<string> Living => [.. Manager.AllUnitDict.Values.Select(unit => unit.UnitView.TrsTazu.Name).Order()];

    [Fact]
    public void A_scene_that_throws_while_it_is_built_is_not_current_and_can_be_entered_later()
    {
        Do($"scene {Scene}");
        var whole = Living;
        Manager.LeaveScene();
        var outside = Living;
        var arrivals = 0;
        new Listeners(this).On(Events.ON_SCENE_LOAD_FINISH, () => arrivals++);

        // The last unit is broken, so that a build in the order of the list fails with the others
        // already standing.
        var mend = Break(DataManager.Instance.GetTazuSceneItemByID(Scene)!.sceneUnits[^1]);
        // The second try starts from whatever the first one left behind.
        for (var tap = 0; tap < 2; tap++)
        {
            Assert.ThrowsAny<Exception>(() => Manager.ChangeToScene(Scene));
            Assert.Null(Manager.CurScene);
            Assert.Equal(outside, Living);
        }
        Assert.Equal(0, arrivals);

        mend();
        Manager.ChangeToScene(Scene);
        Assert.Equal(whole, Living);
    }

    [Fact]
    public void The_title_answers_when_loading_throws_and_the_half_loaded_world_is_not_saved()
    {
        Do($"scene {Scene}");
        var whole = Living;
        var lastFriend = TazuRolesManager.Instance.AllRoleDatas[(int)ERoleType.INIT_ANIMAL_ROLE].AllRoles.Last().RoleCfg!.tazuUnitId;
        Reopen();
        while (GameCore.Instance?.MonoHandle == null) World.Tick();
        // The row is broken after the start has begun and before the title responds, so the fault
        // falls into the loading.
        Break(lastFriend);
        Log.RethrowFaults = false;
        Log.Sink = _ => { };
        while (GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Start) is not UIStart { IsResponsive: true }) World.Tick();
        Assert.Contains("a fault in the game", World.Find<Toast>()!.Node.GetBelow<Label>()!.Text);
        Do($"scene {Scene}");
        // False means that the save was refused, which keeps the half-loaded world off the disk.
        Assert.False(Manager.LeaveScene());

        Reopen();
        Do($"scene {Scene}");
        Assert.Equal(whole, Living);
    }

    /// <summary>Returns how to mend the row again.</summary>
    static Action Break(int unitId)
    {
        var row = DataManager.Instance.GetTazuUnitItemByID(unitId)!;
        var (scale, column) = (row.unitScale, typeof(tazuUnitItem).GetProperty(nameof(row.unitScale))!);
        // The old value is noted above, before this, so that the returned action can put it back.
        column.SetValue(row, null);
        return () => column.SetValue(row, scale);
    }
}
