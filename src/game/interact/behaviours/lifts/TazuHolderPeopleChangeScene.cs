using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The stairs of the Halloween house: put somebody on them, and he stands on those of the other floor.</summary>
public sealed class TazuHolderPeopleChangeScene(ITazuUnit inner, int behaviourId) : PeopleChangeSceneHolder(inner, behaviourId)
{
    const int LowerStairs = 33067, UpperStairs = 34074;
    const int GroundFloor = 33, Upstairs = 34;

    protected override int sceneindex => TazuUnitCfg.id switch
    {
        LowerStairs => Upstairs,
        UpperStairs => GroundFloor,
        _ => TazuInteractManager.Map,
    };

    protected override float seconds => 0.1f;

    protected override IWait? BeforeLeaving => null;
}
