using System.Globalization;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <remarks>The clothes that are also drawn behind the body or in front of the head.</remarks>
public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>Clothes with a cape or a tail behind the limbs, which the row's <c>relatedStrVal</c> names.</summary>
    public class RoleWearView_ClothesWithBack(AbsRoleWear wearIns) : RoleWearView_Clothes(wearIns)
    {
        public Sprite? ClothesBack { get; private set; }

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            if (WearIns.BaseInfoCfg.relatedStrVal is not "" and var piece) ClothesBack = AddBackPiece(role, piece);
            base.GenerateRoleNodes(role, ifImmediately);
        }

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            Extensions.DestroyObj(ClothesBack?.Node);
            ClothesBack = null;
            base.RemoveRoleNodes(role);
        }

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.ClothesBack) return base.TrySortSpecificLayer(layer, baseorder);
            ClothesBack?.Order = ++baseorder;
            return baseorder;
        }
    }

    /// <summary>Clothes with a back piece and wings behind that: <c>relatedStrVal</c> names the two, with a comma between them.</summary>
    public class RoleWearView_ClothesWithBackAndWing(AbsRoleWear wearIns) : RoleWearView_Clothes(wearIns)
    {
        /// <summary>A shorter text, such as "0", stands for no piece.</summary>
        public const int ShortestPiece = 5;

        public Sprite? ClothesBack { get; private set; }

        public Sprite? ClothesBackWing { get; private set; }

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            var pieces = WearIns.BaseInfoCfg.relatedStrVal.Split(',');
            ClothesBack ??= Piece(0);
            ClothesBackWing ??= Piece(1);
            base.GenerateRoleNodes(role, ifImmediately);

            Sprite? Piece(int at) => pieces.ElementAtOrDefault(at) is { Length: >= ShortestPiece } piece ? AddBackPiece(role, piece) : null;
        }

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            Extensions.DestroyObj(ClothesBack?.Node);
            Extensions.DestroyObj(ClothesBackWing?.Node);
            ClothesBack = ClothesBackWing = null;
            base.RemoveRoleNodes(role);
        }

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (layer != ERoleSortLayer.ClothesBack) return base.TrySortSpecificLayer(layer, baseorder);
            ClothesBackWing?.Order = ++baseorder;
            ClothesBack?.Order = ++baseorder;
            return baseorder;
        }
    }

    /// <summary>Clothes of which a part covers the head. Each entry begins with its draw layer: "17|0|ghost/body".</summary>
    public class RoleWearView_SepLayerClothes(AbsRoleWear wearIns) : RoleWearView_Clothes(wearIns)
    {
        /// <summary>The wearer's sprites that show this garment, by draw layer.</summary>
        public OrderedDictionary<int, List<Sprite>> RoleWearNodes { get; } = [];

        protected override void Dress(Sprite clothes, Sprite? bare, IEnumerable<string> fields)
        {
            base.Dress(clothes, bare, fields.Take(1..3));
            if (RoleNodes.Contains(clothes)) AddToLayer(RoleWearNodes, int.Parse(fields.First(), CultureInfo.InvariantCulture), clothes);
        }

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            base.RemoveRoleNodes(role);
            RoleWearNodes.Clear();
        }

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder)
        {
            if (RoleWearNodes.Count == 0) return base.TrySortSpecificLayer(layer, baseorder);    // the one picture of a mannequin
            if (layer is not (ERoleSortLayer.AllCoverBodyClothes or ERoleSortLayer.MainBodyClothes)) return baseorder;
            return RoleWearNodes.TryGetValue((int)layer, out var sprites) ? Number(sprites, baseorder) : baseorder;
        }
    }
}
