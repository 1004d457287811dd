using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>A block of wood that each tap carves anew, in a cloud of shavings. Its first picture, the bare block, never returns.</summary>
public sealed class WoodenStatueSchool_CB(ITazuUnit inner, int behaviourId) : ClickChangeImgNew_CB(inner, behaviourId)
{
    [Sound] const int Carve = 1504;

    protected override void ClickHandle()
    {
        base.ClickHandle();
        PlaySound(Carve);
        Puff(new Vector3(spTarget.Bounds.Center, View.Position.Z));
    }

    protected override void GetNextInd()
    {
        base.GetNextInd();
        if (imgInd == 0 && Row.relatedStrVals.Length > 1) imgInd = 1;
    }
}
