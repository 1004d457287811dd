using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A big book, which opens in a reader's hand. Another big book can lie on it, and then it stays shut.</summary>
[Needs("droparea", "min", "max", "coverRoot", "b", "f", Handed)]
[Needs<PolygonShape>("droparea"), Needs<Sprite>(Handed)]
public sealed class TazuHolderPlacerBook(ITazuUnit inner, int behaviourId) : TazuHolderWithCover(inner, behaviourId)
{
    const string Handed = "handed";

    Sprite spHanded = null!;
    bool? openState;

    /// <summary>Whether the book is open. Setting it shows and saves the state.</summary>
    public bool OpenState
    {
        get => openState ?? false;
        set
        {
            if (openState == value) return;
            openState = value;
            (spHanded.Node.Active, b_root.Active, f_root.Active) = (value, !value, !value);
            dropAreaCollider?.Node.Active = true;
            FitDragCollider();
            State<PlacerBookHolderDirty>().OpenState = value ? 1 : 0;
            Save();
        }
    }

    protected override void InitCoverRoot()
    {
        base.InitCoverRoot();
        spHanded = Find(Handed).Get<Sprite>()!;
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.PLACE_AT_HAND, (_, thing, _) => OpenOrShut(thing, isOpen: true));
        On(Events.REMOVE_FROM_HAND, (_, thing, _) => OpenOrShut(thing, isOpen: false));
    }

    protected internal override void RestoreState() => OpenState = State<PlacerBookHolderDirty>().OpenState == 1;

    void OpenOrShut(TazuIndex book, bool isOpen)
    {
        if (book == UnitIndex && !ifSetCover && OpenState != isOpen) OpenState = isOpen;
    }

    /// <summary>The open book is taken hold of anywhere on its picture, the shut one within its drop area.</summary>
    void FitDragCollider()
    {
        if (DraggerIns?.DragCollider is not PolygonShape outline) return;
        if (OpenState) TazuInteractUtils.AdjustPolygonColliderToBounds(outline, spHanded.Bounds);
        else outline.Paths = DropareaPolygons;
    }

    protected override bool IfPlacerIsCover(TazuPlacerDecoratorBase placer) => placer.PlacerType == EPlacerType.PlacerBook;

    protected override bool CheckPlacerValidation(TazuPlacerDecoratorBase placer) =>
        IfPlacerIsCover(placer) && base.CheckPlacerValidation(placer);

    protected override int SortBack(int baseOrder) => SortNode(spHanded.Node, base.SortBack(baseOrder));
}

/// <summary>A big book: 1 open, 0 shut.</summary>
public class PlacerBookHolderDirty(int behaviourID) : AreaDropperWithCoverHolderDirty(behaviourID)
{
    public int OpenState;
}
