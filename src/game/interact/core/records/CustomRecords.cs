using System.Numerics;

namespace QuorrinWorld.Interact;

// Records of behaviours that are yet to be written; each moves to the foot of its behaviour's file then.
// A member that is null was never saved: the behaviour then starts as its row says.

/// <summary>Where each book of the secret shelf stands.</summary>
public class BookGameCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public OrderedDictionary<int, int> allindex = [];
}

/// <summary>How full a trough is.</summary>
public class CatchTingsBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? catchEnum;
}

/// <summary>Which of the looping animations plays.</summary>
public class ChangeInfiniteDBAnimCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? animInd;
}

public class ClickChangeStateEditModeCustomDirty(int behaviourID) : ClickChangeStateCustomDirty(behaviourID);

/// <summary>Where the arm of a clinic's machine was left.</summary>
public class ClinicDragMachineCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public Vector3? bonepos;
}

/// <summary>Whether water is in a basin.</summary>
public class ClinicWaterlineCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? waterState;
}

public class WaterlineCtrlEditModeCustomDirty(int behaviourID) : ClinicWaterlineCustomDirty(behaviourID);

/// <summary>Which presents of the pass have been unpacked.</summary>
public class ContinusGamePassReceiverDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public List<int> showfun = [];
}

/// <summary>Which game is set up on the sports ground.</summary>
public class GameCtrlSMCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? CurGame;
}

/// <summary>The photo on a postcard.</summary>
public class GenPostcardCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public string? CaptureIndex;
}

/// <summary>What grows in a bed, and how far it has got.</summary>
public class GrowPlantBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? plantstate, plantname;
}

public class GrowPlantDirty(int behaviourID) : GrowPlantBaseCustomDirty(behaviourID);

/// <summary>How full a jug of milk is.</summary>
public class MilkLiquidBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? milkstate;
}

/// <summary>A record without members.</summary>
public class NothingBaseCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID);

/// <summary>Whether a curtain is open.</summary>
public class PethouseCurtainCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? ifOpen;
}

/// <summary>Whether a statue has been put up, and whether its way is open.</summary>
public class StatueCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? isactive, isopen;
}

/// <summary>A door that has to be found first.</summary>
public class DotweenDoorHalloweenDirty(int behaviourID) : SwitchTriggerCustomDirty(behaviourID)
{
    public int isactive;
}
