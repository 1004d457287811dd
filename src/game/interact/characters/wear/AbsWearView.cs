using System.Globalization;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    public enum EWearViewType
    {
        Invalid = 0,
        SpriteRendererOnly = 1,
        Headwear = 2,
    }

    /// <summary>Draws a garment that nobody wears, and fits the unit to that picture.</summary>
    public abstract class AbsWearView : IDisposable
    {
        protected AbsWearView(AbsRoleWear wearIns)
        {
            WearIns = wearIns;
            Init();
            GenerateWearView();
            RecalculateUnitByWearView(out _, out _);
            AddEvent();
        }

        public AbsRoleWear WearIns { get; }

        public abstract EWearViewType ViewType { get; set; }

        /// <summary>Hook: the sprites are about to be made.</summary>
        protected virtual void Init() { }

        protected virtual void AddEvent() { }

        protected virtual void RemoveEvent() { }

        protected abstract void GenerateWearView();

        /// <summary>Fits the drag collider, the check nodes and the sort node to the sprites.</summary>
        /// <param name="col">The drag collider; null when nothing was fitted.</param>
        /// <param name="tarBounds">The world bounds of the sprites.</param>
        public abstract void RecalculateUnitByWearView(out PolygonShape? col, out Box tarBounds);

        /// <summary>Releases the pictures, and forgets the sprites.</summary>
        public abstract void ReleaseWearView();

        /// <summary>Numbers the sprites, and returns the last order used.</summary>
        public abstract int ReorderWear(int baseorder);

        public virtual void Dispose() => RemoveEvent();
    }

    /// <summary>One sprite for each entry of the row's <c>unitNodes</c>: a draw layer, a picture, then transform items.</summary>
    public class WearView_Head(AbsRoleWear wearIns) : AbsWearView(wearIns)
    {
        /// <summary>The sprites, by the layer of a character in which they are drawn when they are worn.</summary>
        public OrderedDictionary<int, List<Sprite>> WearNodes { get; } = [];

        public override EWearViewType ViewType { get; set; } = EWearViewType.Headwear;

        IEnumerable<Sprite> Sprites => WearNodes.Values.SelectMany(layer => layer);

        protected override void GenerateWearView()
        {
            foreach (var (index, entry) in WearIns.BaseInfoCfg.unitNodes.Index())
            {
                if (entry.Split(SPLIT_SEP) is not [var layer, var picture, .. var transforms]) continue;
                var sprite = GetNewBodyViewNode(WearIns.WearUnit, WearIns.WearUnit.UnitView.TrsTazu);
                sprite.Picture = Extensions.LoadAsset<Picture>(WearIns.SpResPath + picture);
                GenNewSpExtraHandle(index, sprite);
                AddToLayer(WearNodes, int.Parse(layer, CultureInfo.InvariantCulture), sprite);
                Transform(sprite, transforms);
            }
        }

        /// <summary>Hook: a sprite has been made for the entry at an index, and can be recoloured.</summary>
        protected virtual void GenNewSpExtraHandle(int index, Sprite node) { }

        public override void RecalculateUnitByWearView(out PolygonShape? col, out Box tarBounds)
        {
            const float HangBelowTop = 0.1f;
            (col, tarBounds) = (null, default);
            if (WearNodes.Count == 0 || WearIns.RoleWearPlacer is not { DraggerIns.DragCollider: PolygonShape collider } placer) return;
            (col, tarBounds) = (collider, Sprites.Select(sprite => sprite.Bounds).Aggregate((all, next) => all.Union(next)));
            placer.AdjustPlacerNodes(tarBounds, collider);
            // On a rail it hangs by its upper edge
            if (placer.UnitView.TrsTazu.Find("hang") is { } hang)
                hang.Position = hang.Position with { X = tarBounds.Center.X, Y = tarBounds.Max.Y - HangBelowTop };
        }

        public override int ReorderWear(int baseorder) => Number(Sprites, baseorder);

        public override void ReleaseWearView()
        {
            foreach (var sprite in Sprites) Extensions.Release(sprite.Picture);
            WearNodes.Clear();
        }
    }

    public class WearView_Eye(AbsRoleWear wearIns) : WearView_Head(wearIns);

    public class WearView_Mouse(AbsRoleWear wearIns) : WearView_Head(wearIns);

    public class WearView_Neck(AbsRoleWear wearIns) : WearView_Head(wearIns);

    public class WearView_Wig(AbsRoleWear wearIns) : WearView_Head(wearIns);

    public class WearView_Earring(AbsRoleWear wearIns) : WearView_Head(wearIns);

    public class WearView_FourLimbs(AbsRoleWear wearIns) : WearView_Head(wearIns);

    /// <summary>Clothes lie folded on a floor, where they would otherwise stand like somebody without a head.</summary>
    public class WearView_Clothes(AbsRoleWear wearIns) : WearView_Head(wearIns)
    {
        /// <summary>The node of a garment's drawing that shows it folded. Shoes have none.</summary>
        public const string Folded = "folded";

        Picture? folded;

        public bool IsFolded => folded != null;

        string WholeAddress => WearIns.SpResPath + WearIns.BaseInfoCfg.unitNodes[0].Split(SPLIT_SEP)[1];

        /// <summary>The address of the folded look. What has none, such as a towel, is shown whole everywhere.</summary>
        public string FoldedAddress
        {
            get
            {
                var address = WholeAddress[..(WholeAddress.LastIndexOf('/') + 1)] + Folded;
                return World.Current.Assets.Exists(address, typeof(Picture)) ? address : WholeAddress;
            }
        }

        /// <summary>Shows the garment folded, or whole.</summary>
        public void Fold(bool isFolded)
        {
            if (isFolded == IsFolded || WearIns.BaseInfoCfg.unitNodes is not [var entry, ..]) return;
            if (entry.Split(SPLIT_SEP) is not [_, _, .. var transforms] || (isFolded && FoldedAddress == WholeAddress)) return;

            var sprite = WearNodes.GetAt(0).Value[0];
            Extensions.Release(sprite.Picture);
            sprite.Picture = Extensions.LoadAsset<Picture>(isFolded ? FoldedAddress : WholeAddress);
            folded = isFolded ? sprite.Picture : null;
            ResetTransform(sprite);
            if (!isFolded) Transform(sprite, transforms);
            RecalculateUnitByWearView(out _, out _);
        }
    }

    /// <summary>Clothes on which others can be piled: the pile's drop area gets the same shape.</summary>
    public class WearView_PileClothes(AbsRoleWear wearIns) : WearView_Clothes(wearIns)
    {
        public override void RecalculateUnitByWearView(out PolygonShape? col, out Box tarBounds)
        {
            base.RecalculateUnitByWearView(out col, out tarBounds);
            if (col != null) WearIns.RoleWearPlacer!.HolderIns?.ResetNodesByData(tarBounds, col);
        }
    }
}
