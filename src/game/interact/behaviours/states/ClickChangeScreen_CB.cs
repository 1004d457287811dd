namespace QuorrinWorld.Interact;

/// <summary>The computer in the pet house: a tap changes what is on its screen.</summary>
public sealed class ClickChangeScreen_CB(ITazuUnit inner, int behaviourId) : DivineroomGroud_CB(inner, behaviourId)
{
    public override string IMG_AB_NAME => "images/tazuscene/pethouse/dynamic/";

    public override string[] RandomImgs { get; } = ["Chong_ywu_40.png", "Chong_ywu_41.png"];

    protected override void OnClickGroundHandle(TazuGesture gesture)
    {
        ShowNext();
        State<DivineroomGroundCustomDirty>().index = curInd;
        Save();
    }
}

public class ClickChangeScreenCustomDirty(int behaviourID) : DivineroomGroundCustomDirty(behaviourID);
