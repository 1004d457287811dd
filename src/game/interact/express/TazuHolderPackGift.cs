using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The wrapping table: whatever is put on it is wrapped in the top paper of its stack, as long as there is one.</summary>
[Needs("droparea", "min", "max", "paper")]
[Reads("papers", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(giftTemplateItem))]
public class TazuHolderPackGift(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string IMG_PATH_FORMAT = "images/tazuscene/common/{0}";

    [Sound] const int WrappingSound = 3002;

    /// <summary>The node whose children show the papers, the lowest first.</summary>
    protected Node trsPaper { get; private set; } = null!;

    LoadedPicture[] PaperSps = [];

    /// <summary>The gift templates of the papers that are left, the lowest first.</summary>
    public List<int> LeftPapers { get; } = [];

    protected override void InitAreaDropperHolderNode()
    {
        base.InitAreaDropperHolderNode();
        LoadExraNodes();
    }

    protected virtual void LoadExraNodes()
    {
        trsPaper = Find("paper");
        PaperSps = [.. trsPaper.Children.Select(paper => new LoadedPicture(paper.GetOrAdd<Sprite>()))];
        foreach (var paper in PaperSps) AtEnd(paper.Clear);
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.SEND_GIFT_PAPER, TryGenNewPaper);
        ExtraInitBehaviourHandle();
    }

    protected virtual void ExtraInitBehaviourHandle()
    {
        var papers = State<GiftPackHolderDirty>().LeftPapers ?? [.. Row.relatedStrVals.Select(ParsePaper)];
        LeftPapers.AddRange(papers.Take(PaperSps.Length));
        LoadAllSp();
    }

    protected static int ParsePaper(string paper) => int.Parse(paper, CultureInfo.InvariantCulture);

    protected override void OnSceneLoadedExtraHandle()
    {
        base.OnSceneLoadedExtraHandle();
        Send(Events.REGISTER_GIFT_PACK_HOLDER, this);
    }

    // The stack of papers

    public virtual bool IfCanPack() => LeftPapers.Count > 0;

    public virtual bool CanAddNewPaper() => LeftPapers.Count < PaperSps.Length;

    public virtual bool HasNoPaper() => LeftPapers.Count == 0;

    protected virtual void LoadAllSp()
    {
        for (var i = 0; i < LeftPapers.Count; i++) ShowPaper(i);
    }

    void ShowPaper(int at)
    {
        if (DataManager.Instance.GetGiftTemplateItemByID(LeftPapers[at]) is { } template)
            PaperSps[at].Show(string.Format(IMG_PATH_FORMAT, template.paperImgPath));
    }

    /// <summary>Lays a paper on top, if there is room.</summary>
    protected virtual void TryGenNewPaper(int id)
    {
        if (!CanAddNewPaper()) return;
        LeftPapers.Add(id);
        ShowPaper(LeftPapers.Count - 1);
        SavePapers();
    }

    /// <summary>Takes the top paper, and returns its gift template.</summary>
    protected virtual int CostTopPaper()
    {
        var id = LeftPapers[^1];
        LeftPapers.RemoveAt(LeftPapers.Count - 1);
        PaperSps[LeftPapers.Count].Clear();
        SavePapers();
        return id;
    }

    void SavePapers()
    {
        State<GiftPackHolderDirty>().LeftPapers = [.. LeftPapers];
        Save();
    }

    // Wrapping

    /// <summary>A gift is not wrapped again, and what lay here unwrapped comes back unwrapped.</summary>
    protected virtual bool CheckCanPack(TazuPlacerDecoratorBase placer) =>
        !ifLoadDirtyState && IfCanPack() && placer is not TazuPlacerGenGift && !IsComingOutOfGift(placer);

    /// <summary>A gift that is opened on this table drops its item here.</summary>
    bool IsComingOutOfGift(TazuPlacerDecoratorBase placer) => UnitInScene!.SceneUnitDict.Values
        .Any(unit => unit.GetTargetBehaviourDecorator<TazuRollbackGenGift>()?.OriginItem == placer.UnitIndex);

    public override Node? SetPlacerOnHolder(
        TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifOrder, bool ifImmediately)
    {
        var gift = CheckCanPack(placer) ? Wrap(placer, worldpos) : placer;
        return base.SetPlacerOnHolder(gift, holdTypeId, worldpos, ifOrder, ifImmediately);
    }

    /// <summary>Returns the gift box, or the unwrapped thing if the box can't be built. No paper is used up then.</summary>
    TazuPlacerDecoratorBase Wrap(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        var id = CostTopPaper();
        var template = DataManager.Instance.GetGiftTemplateItemByID(id);
        var box = Produce(template?.tazuunitId ?? 0, worldpos)?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>();
        if (box == null)
        {
            TryGenNewPaper(id);
            return placer;
        }
        Puff(worldpos);
        PlaySound(WrappingSound);
        Send(Events.TRY_GEN_GIFT_RUBBISH, id);
        Send(Events.RECORD_ORIGIN_ITEM, new(box.UnitIndex, placer.UnitIndex));
        PackGiftFinishHandle();
        return box;
    }

    /// <summary>Hook: something has been wrapped.</summary>
    protected virtual void PackGiftFinishHandle() { }

    protected override void FirstDropOverHandle(TazuPlacerDecoratorBase placer) => View.Get<Armature>()?.Play("land", times: 1);
}

/// <summary>A packing table with the papers that are left on it.</summary>
public class GiftPackHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID)
{
    public List<int>? LeftPapers;
}
