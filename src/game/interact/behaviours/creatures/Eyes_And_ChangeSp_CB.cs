using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A clown who blinks, and pulls his next face at each tap. Every visit begins with the first face.</summary>
[Needs(OpenEyes, ShutEyes, Faces)]
public sealed class Eyes_And_ChangeSp_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string OpenEyes = "eyes/open", ShutEyes = "eyes/close", Faces = "allsp";

    Node[] allobj = [];
    int index;

    public override void InitBehaviour()
    {
        allobj = [.. Find(Faces).Children];
        Run(Eyes_CB.Blink(Find(OpenEyes), Find(ShutEyes)));
        OnTouch(gesture => LatestGestureFingerIndex = gesture.FingerIndex);
        OnTap(PullNextFace);
    }

    void PullNextFace(TazuGesture gesture)
    {
        if (gesture.FingerIndex != LatestGestureFingerIndex || allobj.Length == 0) return;
        allobj[index].Active = false;
        index = (index + 1) % allobj.Length;
        allobj[index].Active = true;
    }
}
