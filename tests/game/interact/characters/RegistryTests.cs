/*
 * Checks that the game lists each animal once through a restart and a wipe, and that an animal
 * found later joins for good. The constructor fills the toy tables before it calls Open, so each
 * test starts with bear, fox and owl. Listed reads the roles that the manager holds and Living the
 * units that the game holds; comparing both after the wipe shows that neither side lost or doubled
 * anyone.
 */
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Two animals, one that belongs to a scene, and one that waits to be found.</summary>
public class RegistryTests : PlayTest
{
    const int Bear = 111001, Fox = 111002, Owl = 111003, Ghost = 111004;

    public RegistryTests()
    {
        Toys.Add(new tazuDraggerBehaviourItem { id = 3003001 });
        Toys.Add(new tazuPlacerBehaviourItem { id = 5001001 });
        Toys.Animal(11, Bear, "bear");
        Toys.Animal(12, Fox, "fox");
        Toys.Animal(20998, Owl, "owl");
        Toys.Animal(20001, Ghost, "ghost");
        // This second role points at the bear's unit as well, yet Listed must show the bear only
        // once.
        Toys.Add(new tazuRoleItem { id = 13, name = "pattern", tazuUnitId = Bear });
        Toys.Scene(1);
        Open();
    }

    static IEnumerable<int> Listed => TazuRolesManager.Instance.AllRoleDatas.Values
        .SelectMany(roles => roles.AllRoles).Select(role => role.RoleInstance!.TazuUnitCfg.id);

    static IEnumerable<int> Living => Game.AllUnitDict.Values.Select(unit => unit.TazuUnitCfg.id);

    [Fact]
    public void Everybody_is_there_once_after_a_restart_and_after_a_wipe()
    {
        Assert.Equal([Bear, Fox, Owl], Listed);
        var fox = TazuRolesManager.Instance.FindRoleUnitByUnitId(Fox)!.RoleInstance!.UnitIndex;
        TazuInteractUtils.Instance.SaveAll();

        Reopen();
        Assert.Equal([Bear, Fox, Owl], Listed);
        Assert.Equal(fox, TazuRolesManager.Instance.FindRoleUnitByUnitId(Fox)!.RoleInstance!.UnitIndex);

        TazuInteractUtils.Instance.ClearLocalDirty();
        Assert.Equal([Bear, Fox, Owl], Listed);
        Assert.Equal([Bear, Fox, Owl], Living);
    }

    [Fact]
    public void Whoever_was_found_stays()
    {
        var news = new List<DKValue<int, UICreateRole.DRoleChange>>();
        new Listeners(this).On(Events.ROLETYPE_ROLEDATA_CHANGED, news.Add);
        Events.UNLOCK_HALLOWEEN_DOWN_ROLE.Send();
        Events.UNLOCK_HALLOWEEN_DOWN_ROLE.Send();
        var found = Assert.Single(news);
        // The event alone adds nobody: the ghost is listed only once ReGeneratorRoles has been
        // given the announced change.
        Assert.Equal([Bear, Fox, Owl], Listed);

        TazuRolesManager.Instance.AllRoleDatas[found.key].ReGeneratorRoles(found.value);
        Assert.Equal([Bear, Fox, Owl, Ghost], Listed);
        Reopen();
        Assert.Equal([Bear, Fox, Owl, Ghost], Listed);
    }
}
