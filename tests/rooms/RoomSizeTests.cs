using QuorrinWorld.Builder;
using QuorrinWorld.Desktop;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Beyond this limit the painter adds a layer to its texture array, and keeps it for the rest of the game.</summary>
public class RoomSizeTests : EverySceneTest
{
    [Theory, MemberData(nameof(Scenes))]
    public void The_pictures_of_a_room_and_of_all_who_wait_fit_into_the_usual_memory(string scene)
    {
        Enter(scene);
        if (Manager.CurScene is EditTazuScene) Do("furnish");
        var bytes = PageStore.PagesOf(World).Sum(page => page.Width * 4.0 * page.Height);
        Assert.InRange(bytes / RoomSizeCheck.BytesInMegabyte, 1, RoomSizeCheck.MostMegabytes);
    }
}
