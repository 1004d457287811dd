using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A picture on the wall: a tap shows the next one of its row.</summary>
[Reads("pictures", nameof(tazuCustomBehaviourItem.relatedStrVals), typeof(Picture))]
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public class ClickChangeImgNew_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    protected Sprite spTarget = null!;
    protected int imgInd;

    LoadedPicture shown = null!;

    public override void InitBehaviour()
    {
        InitNode();
        shown = new LoadedPicture(spTarget);
        InitState();
        OnTap(OnClickHandle);
        AtEnd(shown.Clear);
    }

    protected virtual void InitNode() => spTarget = View.GetBelow<Sprite>(inactiveToo: true) ?? View.Add<Sprite>();

    protected virtual void InitState()
    {
        var saved = State<ClickChangeImgCustomDirty>().imgInd;
        imgInd = saved >= 0 && saved < Row.relatedStrVals.Length ? saved.Value : Row.relatedIntVal;
        LoadImg(imgInd);
    }

    protected virtual void OnClickHandle(TazuGesture gesture) => ClickHandle();

    protected virtual void ClickHandle()
    {
        GetNextInd();
        LoadImg(imgInd);
        State<ClickChangeImgCustomDirty>().imgInd = imgInd;
        Save();
    }

    protected virtual void GetNextInd() => imgInd = (imgInd + 1) % Row.relatedStrVals.Length;

    protected void LoadImg(int index) => shown.Show(Row.relatedStrVals[index]);
}

/// <summary>Which picture is shown.</summary>
public class ClickChangeImgCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? imgInd;
}
