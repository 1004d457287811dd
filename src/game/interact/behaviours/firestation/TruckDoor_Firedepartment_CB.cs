using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shutter of the fire engine, which rolls away under a mask.</summary>
[Needs(Mask, Door), Needs<Animator>("/"), Needs<SpriteMask>(Mask)]
public sealed class TruckDoor_Firedepartment_CB(ITazuUnit inner, int behaviourId) : CommonDoorCtrl_CB(inner, behaviourId)
{
    const string Mask = "mask", Door = "mask/door";

    SpriteMask smask = null!;
    Sprite spdoor = null!;

    protected override void InitNode() => (smask, spdoor) = (Find(Mask).Get<SpriteMask>()!, Find(Door).Get<Sprite>()!);

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        (smask.BackOrder, smask.FrontOrder) = (0, baseOrder + 3);
        spdoor.Order = baseOrder + 2;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + 3);
    }
}

public class TruckDoorFireDepartmentCustomDirty(int behaviourID) : CommonDoorCtrlCustomDirty(behaviourID);
