using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;

namespace QuorrinWorld.Interact;

/// <summary>
/// A wardrobe: a garment that is let go with its foot over a free compartment lies there folded, and a finger pulls it out again.
/// Everything else falls to the boards.
/// </summary>
/// <remarks>
/// The compartments are the children of "shelf": each has an outline, and a node "clothes" where the garment lies. They share their
/// numbers with the boards, and all are drawn in the order of these numbers. A garment that the row puts at 0,0 comes with the wardrobe
/// and lies in the first free compartment.
/// </remarks>
[Needs("droparea", "min", "max", "shelf")]
public class TazuHolderNAreaDropperNDropareaWithShelf_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperNDropareas_EditMode(inner, behaviourId)
{
    /// <summary>The compartments in the order of their numbers.</summary>
    protected List<ShelfArea> AllShelves { get; } = [];

    /// <summary>The node with all compartments.</summary>
    protected Node TrsShelf => Find("shelf");

    protected override void InitAllDropNodes()
    {
        base.InitAllDropNodes();
        AllShelves.AddRange(TrsShelf.Children.Select(area => new ShelfArea(this, area)).OrderBy(area => area.Index));
    }

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnTouch(PullOut);
    }

    // Putting clothes in

    /// <summary>The garment that can lie folded in a compartment; null for other things, and for one on which others are piled.</summary>
    static TazuPlacerRoleRelated_RoleWear? GarmentOf(TazuPlacerDecoratorBase placer) =>
        placer is TazuPlacerRoleRelated_RoleWear { WearData: TazuWearClothes, HolderIns: null or { ContainedUnits.Count: 0 } } garment
            ? garment : null;

    /// <summary>The free compartment over which a garment is let go.</summary>
    protected virtual ShelfArea? CheckPlacerClothesAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        if (GarmentOf(placer) == null) return null;
        var free = AllShelves.FindAll(shelf => !SetDict.ContainsValue(shelf.Index) && (ifLoadDirtyState || IsOpen(shelf)));
        var cameWithWardrobe = ifLoadDirtyState && worldpos.AsVector2() == View.Position.AsVector2();
        if (cameWithWardrobe) return free.FirstOrDefault();

        var foot = FootOf(placer, worldpos);
        return free.Find(shelf => shelf.ShelfCollider.Contains(foot));
    }

    public override bool GetHolderFilterCondition(TazuPlacerDecoratorBase placer, DKValue<TazuIndex, RayHit> raycast) =>
        AllShelves.Exists(shelf => shelf.ShelfCollider == raycast.value.Shape) || base.GetHolderFilterCondition(placer, raycast);

    protected override bool IsReachable(TazuPlacerDecoratorBase placer) =>
        CheckPlacerClothesAreaHandle(placer, placer.UnitView.TrsTazu.Position) != null || base.IsReachable(placer);

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        if (CheckPlacerClothesAreaHandle(placer, worldpos) is not { } shelf) return base.Place(placer, holdTypeId, worldpos, ifImmediately);
        if (Take(placer, holdTypeId) is not { } holdRoot) return null;
        SetDict[placer.UnitIndex] = shelf.Index;
        ApplyHeldPose(placer);
        shelf.SetClothesInArea((TazuPlacerRoleRelated_RoleWear)placer);
        if (!ifImmediately) placer.Land();
        Remember(placer);
        return holdRoot;
    }

    // Taking them out

    void PullOut(TazuGesture gesture)
    {
        var touched = AllShelves.Find(shelf => shelf.ShelfCollider == gesture.FirstCollider);
        if (touched?.PlacerClothes is { } garment) HandDragTo(garment.Outermost, gesture);
    }

    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        AllShelves.Find(shelf => shelf.PlacerClothes == placer)?.RemoveClothesFromArea();
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        base.CanBeSelected(hit, hits)
        || SelectsFurniture(hit, inPlay: AllShelves.Exists(shelf => shelf.ShelfCollider == hit.value.Shape && IsOpen(shelf)));

    protected override IEnumerable<IReorder> ReorderedParts => base.ReorderedParts.Concat(AllShelves).OrderBy(part => part.Index);

    /// <summary>A compartment for one garment. Its picture shows the garment, whose own unit is hidden.</summary>
    public class ShelfArea : IReorder
    {
        /// <summary>How much of the compartment a large picture fills.</summary>
        const float Margin = 0.92f;

        readonly Node? back, front;
        readonly Sprite SpClothes;
        readonly LoadedPicture picture;

        public ShelfArea(TazuHolderNAreaDropperNDropareaWithShelf_EditMode wardrobe, Node area)
        {
            Index = int.Parse(area.Name, CultureInfo.InvariantCulture);
            ShelfCollider = area.Get<PolygonShape>() ?? throw new InvalidOperationException($"{area} has no polygon");
            (back, front) = (wardrobe.TrsB?.Find(area.Name), wardrobe.TrsF?.Find(area.Name));
            var place = area.Find("clothes") ?? throw new InvalidOperationException($"{area} has no \"clothes\"");
            SpClothes = GetNewBodyViewNode(wardrobe, place);
            picture = new LoadedPicture(SpClothes);
            wardrobe.AtEnd(picture.Clear);
        }

        public int Index { get; }

        public PolygonShape ShelfCollider { get; }

        /// <summary>The garment in this compartment; null when it is free.</summary>
        public TazuPlacerRoleRelated_RoleWear? PlacerClothes { get; private set; }

        /// <summary>
        /// Shows a garment, and hides its unit where a garment would be let go to come here: there the next visit looks for it.
        /// </summary>
        public void SetClothesInArea(TazuPlacerRoleRelated_RoleWear garment)
        {
            PlacerClothes = garment;
            picture.Show(((WearView_Clothes)garment.WearData!.UnitWearView!).FoldedAddress);
            Fit();
            var view = garment.UnitView.TrsTazu;
            view.Position += new Vector3(ShelfCollider.Bounds.Center - FootOf(garment, view.Position), 0);
            view.Active = false;
        }

        /// <summary>Lets the picture stand on the board, no larger than the compartment.</summary>
        void Fit()
        {
            SpClothes.Node.LocalScale = Vector3.One;
            SpClothes.Node.LocalPosition = Vector3.Zero;
            var (size, room) = (SpClothes.Bounds.Size, ShelfCollider.Bounds.Size);
            if (size is not { X: > 0, Y: > 0 }) return;
            SpClothes.Node.LocalScale = new Vector3(Math.Min(1, Margin * Math.Min(room.X / size.X, room.Y / size.Y)));
            var foot = new Vector2(SpClothes.Bounds.Center.X, SpClothes.Bounds.Min.Y);
            SpClothes.Node.Position += SpClothes.Node.Parent!.Position - new Vector3(foot, SpClothes.Node.Position.Z);
        }

        public void RemoveClothesFromArea()
        {
            picture.Clear();
            PlacerClothes = null;
        }

        public int ReOrder(int baseorder, bool ifSaveOrder)
        {
            SpClothes.Order = Extensions.ReorderGenericNode(back, baseorder + 1) + 1;
            return Extensions.ReorderGenericNode(front, SpClothes.Order);
        }
    }
}
