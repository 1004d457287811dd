using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The cabin of the apartment's lift: put somebody in, and he stands in the cabin of the other floor.</summary>
public sealed class TazuHolderPeopleChangeScene2(ITazuUnit inner, int behaviourId) : PeopleChangeSceneHolder(inner, behaviourId)
{
    const int LowerCabin = 40176, UpperCabin = 41165;
    const int GroundFloor = 40, Upstairs = 41;

    protected override int sceneindex => TazuUnitCfg.id switch
    {
        LowerCabin => Upstairs,
        UpperCabin => GroundFloor,
        _ => TazuInteractManager.Map,
    };

    protected override float seconds => 0.3f;

    protected override IWait BeforeLeaving => Wait.Seconds(0.2f);

    public override void GenerateDirty()
    {
        var wasSaved = DirtyData[BehaviourId] != null;
        base.GenerateDirty();
        if (wasSaved && State<TazuHolderPeopleChangeSceneDirty2>().PosDirty.Count > 0) Send(Events.OPEN_DIANTI_DOOR);
    }
}

/// <summary>The record of the lift.</summary>
public sealed class TazuHolderPeopleChangeSceneDirty2(int behaviourID) : PeopleChangeSceneDirty(behaviourID)
{
    public static TazuHolderPeopleChangeSceneDirty2? instence => SharedOf<TazuHolderPeopleChangeSceneDirty2>();
}
