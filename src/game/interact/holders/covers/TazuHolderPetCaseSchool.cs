using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A pet carrier: a tap on its lid shuts it, and the cat is gone until the next one.</summary>
[Needs("droparea", "min", "max", BackOfCase, FrontOfCase, ShutLid, FrontOfShutLid, OpenLid, FrontOfOpenLid, BackOfOpenLid)]
[Needs<PolygonShape>("droparea"), Needs<TouchShape>(ShutLid), Needs<TouchShape>(OpenLid)]
[Needs<Sprite>(BackOfCase), Needs<Sprite>(FrontOfCase)]
[Needs<Sprite>(FrontOfShutLid), Needs<Sprite>(FrontOfOpenLid), Needs<Sprite>(BackOfOpenLid)]
public sealed class TazuHolderPetCaseSchool(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string BackOfCase = "bcase", FrontOfCase = "fcase", ShutLid = "off", OpenLid = "on";
    const string FrontOfShutLid = "off/foff", FrontOfOpenLid = "on/fon", BackOfOpenLid = "on/bon";

    Sprite[] behindContents = [], beforeContents = [];
    TouchShape colOff = null!, colOn = null!;
    bool? caseState;

    /// <summary>Whether the lid is open.</summary>
    public bool CaseState
    {
        get => caseState ?? false;
        set
        {
            if (caseState == value) return;
            caseState = value;
            (colOn.Node.Active, colOff.Node.Active) = (value, !value);
            dropAreaCollider?.Node.Active = value;
            UsedHoldRootDict.Values.FirstOrDefault()?.Active = value;
        }
    }

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        (colOff, colOn) = (Find(ShutLid).Get<TouchShape>()!, Find(OpenLid).Get<TouchShape>()!);
        behindContents = SpritesOf(BackOfCase, BackOfOpenLid);
        beforeContents = SpritesOf(FrontOfCase, FrontOfOpenLid, FrontOfShutLid);

        Sprite[] SpritesOf(params string[] paths) => Array.ConvertAll(paths, path => Find(path).Get<Sprite>()!);
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTap(OnClickHandle, on: colOff.Node);
        OnTap(OnClickHandle, on: colOn.Node);
    }

    protected internal override void RestoreState() => CaseState = State<PetCaseSchoolHolderDirty>().CaseState == 0;

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        hit.value.Shape == colOff || hit.value.Shape == colOn;

    void OnClickHandle()
    {
        CaseState = !CaseState;
        if (!ifDirtyValid) return;
        State<PetCaseSchoolHolderDirty>().CaseState = CaseState ? 0 : 1;
        Save();
    }

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        var order = baseOrder + 1;
        View.Get<SortingGroup>()?.Order = order;
        foreach (var sprite in behindContents) sprite.Order = ++order;
        order = ReOrderHoldedUnits(order);
        foreach (var sprite in beforeContents) sprite.Order = ++order;
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, order);
    }
}

/// <summary>A pet carrier: 0 open, 1 shut.</summary>
public class PetCaseSchoolHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    public int CaseState;
}
