using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>A hat is worn as it lay: its own sprites hang at the head, each in the draw layer that its row names.</summary>
    public class RoleWearView_Head : AbsWearRoleView_Dict<int, Sprite>
    {
        const string Tucked = "_tucked", Fringe = "_fringe";

        EHairCover tuckedUnder;

        public RoleWearView_Head(AbsRoleWear wearIns) : base(wearIns) => RoleNodes = ((WearView_Head)wearIns.UnitWearView!).WearNodes;

        public override EWearRoleViewType RoleViewType { get; set; } = EWearRoleViewType.Headwear;

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            if (WearIns.GetRoleWearNodeRoot(role) is not { } root) return;
            HangAt(root, GetWearRolePos());
            View.SetLayerBelow(root.Layer);
        }

        /// <summary>The garment's place, counted from the node under which it hangs.</summary>
        protected virtual Vector3 GetWearRolePos() => Extensions.String2Vec3(WearIns.BaseInfoCfg.roleNodes[0]);

        /// <summary>
        /// Fits hair or a wig under a hat. A picture that would stick out has a twin, "NAME_tucked"; one with long strands has another,
        /// "NAME_fringe", for a turban or a helmet.
        /// </summary>
        public void TuckUnder(EHairCover cover)
        {
            if (cover == tuckedUnder) return;
            tuckedUnder = cover;
            foreach (var (entry, sprite) in WearIns.BaseInfoCfg.unitNodes.Zip(RoleNodes.Values.SelectMany(layer => layer)))
            {
                var address = WearIns.SpResPath + entry.Split(SPLIT_SEP)[1];
                sprite.Enabled = cover < (address.EndsWith("/back") ? EHairCover.Fringe : EHairCover.Hidden);
                if (!HasTwin(Tucked)) continue;
                var twin = cover == EHairCover.Fringe && HasTwin(Fringe) ? Fringe : Tucked;
                Extensions.Release(sprite.Picture);
                sprite.Picture = Extensions.LoadAsset<Picture>(cover == EHairCover.Free ? address : address + twin);

                bool HasTwin(string name) => World.Current.Assets.Exists(address + name, typeof(Picture));
            }
        }

        /// <summary>The sprites leave the body with the garment's node, which the character parents to the scene.</summary>
        public override void RemoveRoleNodes(AbsRoleBody role) => TuckUnder(EHairCover.Free);

        public override void GenerateFakeRoleNodes(AbsRoleBody role, bool ifimmediately) => GenerateRoleNodes(role, ifimmediately);

        public override void RemoveFakeRoleNodes(AbsRoleBody role) => RemoveRoleNodes(role);

        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) =>
            RoleNodes.TryGetValue((int)layer, out var sprites) ? Number(sprites, baseorder) : baseorder;

        public override bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            var touched = RoleNodes.Keys.Where(layer => RoleNodes[layer].Exists(IsTouched)).ToList();
            maxsortType = (ERoleSortLayer)touched.DefaultIfEmpty().Max();
            return touched.Count > 0;

            bool IsTouched(Sprite sprite) => sprite.Enabled && sprite.Bounds.Contains(worldpos.AsVector2());
        }

        public override ERoleSortLayer GetRemoveFromRoleSortLayer() => (ERoleSortLayer)RoleNodes.Keys.Max();
    }

    public class RoleWearView_Eye(AbsRoleWear wearIns) : RoleWearView_Head(wearIns);

    public class RoleWearView_Mouse(AbsRoleWear wearIns) : RoleWearView_Head(wearIns);

    public class RoleWearView_Neck(AbsRoleWear wearIns) : RoleWearView_Head(wearIns);

    public class RoleWearView_Wig(AbsRoleWear wearIns) : RoleWearView_Head(wearIns);

    public class RoleWearView_Earring(AbsRoleWear wearIns) : RoleWearView_Head(wearIns);
}
