using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>
    /// A dress is worn limb by limb: each entry of the row's <c>roleNodes</c> gives one part of the body a picture, in place
    /// of the wearer's own clothes. No finger pulls it off a character; it comes off when another is put on.
    /// </summary>
    public class RoleWearView_Clothes(AbsRoleWear wearIns) : AbsWearRoleView(wearIns)
    {
        /// <summary>The field of an entry that hides the bare part.</summary>
        public const int HIDE_BODY_TAG = -1;

        /// <summary>The parts of a body in the order of the entries: trunk, left and right arm, left and right leg.</summary>
        public static readonly PartData[] RoleSpArray =
        [
            new(role => role.Body!.ClothesRender, role => role.Body!.BodyPartRenderer),
            Arm(EBodyDirection.Left),
            Arm(EBodyDirection.Right),
            Leg(EBodyDirection.Left),
            Leg(EBodyDirection.Right),
        ];

        /// <summary>What the wearer's sprites showed before.</summary>
        readonly Dictionary<Sprite, Picture?> ownClothes = [];

        readonly List<Picture?> loaded = [];

        /// <summary>The wearer's sprites that show this garment.</summary>
        public List<Sprite> RoleNodes { get; } = [];

        public override EWearRoleViewType RoleViewType { get; set; } = EWearRoleViewType.Clothes;

        IEnumerable<(PartData Part, string Entry)> Entries => RoleSpArray.Zip(WearIns.BaseInfoCfg.roleNodes);

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            foreach (var (part, entry) in Entries.Where(each => each.Entry != ""))
            {
                if (part.clothesRender(role) is not { } clothes) continue;    // a baby has no sleeves
                (ownClothes[clothes], clothes.Picture) = (clothes.Picture, null);
                Dress(clothes, part.bodyRender(role), entry.Split(SPLIT_SEP));
            }
            foreach (var (sole, picture) in role.Body!.Soles.Zip(WearIns.BaseInfoCfg.soles)) sole.Shoe = LoadWhileWorn(picture);
            Store(role);
        }

        /// <summary>Applies one entry: a number shows or hides the bare part, any other field is a picture.</summary>
        protected virtual void Dress(Sprite clothes, Sprite? bare, IEnumerable<string> fields)
        {
            foreach (var field in fields)
            {
                if (int.TryParse(field, CultureInfo.InvariantCulture, out var tag))
                {
                    ShowBare(bare, tag != HIDE_BODY_TAG);
                    continue;
                }
                clothes.Picture = LoadWhileWorn(field);
                RoleNodes.Add(clothes);
            }
        }

        /// <summary>A bare limb stays hidden while another limb is worn in its place.</summary>
        static void ShowBare(Sprite? bare, bool isShown) =>
            bare?.Enabled = isShown && bare.Node.Find(NODE_LIMB_NAME)?.Get<Sprite>()?.Picture == null;

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            foreach (var (part, _) in Entries) ShowBare(part.bodyRender(role), true);
            foreach (var (sprite, own) in ownClothes) sprite.Picture = own;
            foreach (var sole in role.Body!.Soles) sole.Shoe = null;
            ownClothes.Clear();
            RoleNodes.Clear();
            ReleasePictures();
        }

        public override void GenerateFakeRoleNodes(AbsRoleBody role, bool ifimmediately)
        {
            if (WearIns.BaseInfoCfg.shelfNodes != "") RoleNodes.Add(role.Body!.ClothesRender!);
            base.GenerateFakeRoleNodes(role, ifimmediately);
        }

        public override void RemoveFakeRoleNodes(AbsRoleBody role)
        {
            base.RemoveFakeRoleNodes(role);
            RoleNodes.Clear();
        }

        /// <summary>Last to first, so that the trunk's picture covers the tops of sleeves and legs.</summary>
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) =>
            layer == ERoleSortLayer.MainBodyClothes ? Number(Enumerable.Reverse(RoleNodes), baseorder) : baseorder;

        public override ERoleSortLayer GetRemoveFromRoleSortLayer() => ERoleSortLayer.MainBodyClothes;

        public override bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            maxsortType = default;
            return false;
        }

        /// <summary>Makes a sprite beside the trunk's for a cape or a wing: a picture, then transform items.</summary>
        protected Sprite AddBackPiece(AbsRoleBody role, string piece)
        {
            var (clothes, fields) = (role.Body!.ClothesRender!.Node, piece.Split(SPLIT_SEP));
            var back = clothes.Clone(clothes.Parent).Get<Sprite>()!;
            (back.Node.LocalAngle, back.Node.LocalScale) = (0, Vector3.One);
            (back.Node.Name, back.Node.Active) = (NODE_BEHIND_NAME, !role.IfLying);
            back.Picture = LoadWhileWorn(fields[0]);
            Transform(back, fields[1..]);
            return back;
        }

        Picture? LoadWhileWorn(string name)
        {
            loaded.Add(Extensions.LoadAsset<Picture>(WearIns.SpResPath + name));
            return loaded[^1];
        }

        void ReleasePictures()
        {
            loaded.ForEach(Extensions.Release);
            loaded.Clear();
        }

        public override void Dispose()
        {
            base.Dispose();
            ReleasePictures();
        }

        static PartData Arm(EBodyDirection side) => new(role => role.Arms[side].ClothesRender, role => role.Arms[side].BodyPartRenderer);

        static PartData Leg(EBodyDirection side) => new(role => role.Legs[side].ClothesRender, role => role.Legs[side].BodyPartRenderer);

        /// <summary>Finds the two sprites of one part of a body: that of its clothes, and the bare one.</summary>
        public sealed record PartData(Func<AbsRoleBody, Sprite?> clothesRender, Func<AbsRoleBody, Sprite?> bodyRender);
    }
}
