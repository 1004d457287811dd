using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A door with a sprite mask. The sprites inside the mask keep the draw orders of the drawing.</summary>
[Needs<SpriteMask>]
public class SpMaskDoorStateTrigger_CB(ITazuUnit inner, int behaviourId) : DoorStateTrigger_CB(inner, behaviourId)
{
    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        Extensions.TraverseChildrenToDo(View, Number, node => node.Get<SpriteMask>() != null, ifparent: true);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);

        void Number(Node node)
        {
            if (node.Get<Sprite>() is { } sprite) sprite.Order = ++order;
        }
    }
}

public class SpMaskDoorStateCustomDirty(int behaviourID) : DoorTriggerCustomDirty(behaviourID);
