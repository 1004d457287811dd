using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of things that show one picture after the other in their node "target".</summary>
[Needs("target")]
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public abstract class DivineroomGroud_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    readonly Dictionary<string, Picture?> ImgDict = [];

    Sprite spTarget = null!;

    /// <summary>The folder of the pictures.</summary>
    public abstract string IMG_AB_NAME { get; }

    /// <summary>File names of the pictures, in the order in which they are shown.</summary>
    public abstract string[] RandomImgs { get; }

    protected int curInd { get; private set; }

    public override void InitBehaviour()
    {
        spTarget = Find("target").GetOrAdd<Sprite>();
        curInd = (State<DivineroomGroundCustomDirty>().index ?? Row.relatedIntVal) - 1;
        ShowNext();
        OnTap(OnClickGroundHandle);
        AtEnd(ReleasePictures);
    }

    protected abstract void OnClickGroundHandle(TazuGesture gesture);

    protected void ShowNext()
    {
        curInd = (curInd + 1) % RandomImgs.Length;
        var name = RandomImgs[curInd];
        if (!ImgDict.TryGetValue(name, out var picture)) ImgDict.Add(name, picture = Extensions.LoadAsset<Picture>(IMG_AB_NAME + name));
        spTarget.Picture = picture;
    }

    void ReleasePictures()
    {
        foreach (var picture in ImgDict.Values) Extensions.Release(picture);
    }
}

/// <summary>The index of the shown picture.</summary>
public class DivineroomGroundCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? index;
}
