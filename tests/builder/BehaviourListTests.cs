using QuorrinWorld.Builder;

namespace QuorrinWorld.Tests;

/// <summary>Whoever furnishes a room looks here for what there is already.</summary>
public class BehaviourListTests
{
    [Fact]
    public void Each_behaviour_is_listed_with_its_words_and_its_first_sentence()
    {
        Assert.Equal(
            ["custom ClickChangeGameobjectState first=\n    A thing whose parts are its looks, one of them shown: a tap shows the next."],
            BehaviourList.Lines("ClickChangeGameobject"));
        Assert.DoesNotContain(BehaviourList.Lines(), line => line.TrimEnd().EndsWith('\n') || line.EndsWith("    "));
    }
}
