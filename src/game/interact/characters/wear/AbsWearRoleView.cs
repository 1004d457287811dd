using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    public enum EWearRoleViewType
    {
        Invalid = 0,
        SpriteRendererOnly = 1,
        Headwear = 2,
        Fourlimbs = 3,
        Clothes = 4,
        Face = 5,
    }

    /// <summary>What characters and mannequins ask of a garment's worn look.</summary>
    public interface IWearRoleView
    {
        /// <summary>The folder of the picture that a mannequin shows.</summary>
        string SpRoleNodeResPath { get; }

        EWearRoleViewType RoleViewType { get; }

        /// <summary>Shows the garment on a character.</summary>
        void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately);

        void RemoveRoleNodes(AbsRoleBody role);

        /// <summary>Shows the garment on a mannequin.</summary>
        void GenerateFakeRoleNodes(AbsRoleBody role, bool ifimmediately);

        void RemoveFakeRoleNodes(AbsRoleBody role);

        /// <summary>Whether a finger at this point would pull the garment off, and in which layer the finger hits it.</summary>
        bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType);

        /// <inheritdoc cref="CanRemoveWearFromRoleByPos"/>
        bool CanRemoveWearFromFakeRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType);
    }

    /// <summary>Draws a garment on whoever wears it. A mannequin shows the one picture that the row's <c>shelfNodes</c> names.</summary>
    public abstract class AbsWearRoleView(AbsRoleWear wearIns) : IWearRoleView, IRoleSortLayer, IDisposable
    {
        public AbsRoleWear WearIns { get; } = wearIns;

        public virtual string SpRoleNodeResPath => TazuWearClothes.CLOTHES_PATH;

        /// <summary>The picture for mannequins; null until one has worn the garment.</summary>
        public Picture? FakeRoleClothes { get; private set; }

        public abstract EWearRoleViewType RoleViewType { get; set; }

        /// <summary>The garment's own node.</summary>
        protected Node View => WearIns.WearUnit.UnitView.TrsTazu;

        /// <summary>The layer that counts when a mannequin gives up the outermost of its garments.</summary>
        public abstract ERoleSortLayer GetRemoveFromRoleSortLayer();

        public abstract bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType);

        public abstract void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately);

        public abstract void RemoveRoleNodes(AbsRoleBody role);

        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);

        public virtual void GenerateFakeRoleNodes(AbsRoleBody role, bool ifimmediately)
        {
            Store(role);
            if (WearIns.BaseInfoCfg.shelfNodes.Split(SPLIT_SEP) is not [not "" and var picture, .. var transforms]) return;
            var clothes = role.Body!.ClothesRender!;
            clothes.Picture = FakeRoleClothes ??= Extensions.LoadAsset<Picture>(SpRoleNodeResPath + picture);
            Transform(clothes, transforms);
        }

        public virtual void RemoveFakeRoleNodes(AbsRoleBody role)
        {
            var clothes = role.Body!.ClothesRender!;
            clothes.Picture = null;
            ResetTransform(clothes);
        }

        public virtual bool CanRemoveWearFromFakeRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            maxsortType = GetRemoveFromRoleSortLayer();
            return true;
        }

        /// <summary>Puts the garment's own node out of sight, for as long as the body's sprites show the garment.</summary>
        protected void Store(AbsRoleBody role) => HangAt(role.StoredRoot, Vector3.Zero);

        /// <summary>
        /// Parents the garment's node to a part of a body, upright however that part leans just now. It is there at once: a
        /// move could be cut short by leaving the scene, and the garment would be worn without being shown.
        /// </summary>
        protected void HangAt(Node part, Vector3 place)
        {
            TazuInteractManager.Instance.ClearUnitTween(WearIns.WearUnit.UnitIndex, ifFinish: false);
            View.SetParent(part);
            (View.LocalPosition, View.LocalAngle, View.LocalScale) = (place, 0, Vector3.One);
        }

        public virtual void Dispose()
        {
            Extensions.Release(FakeRoleClothes);
            FakeRoleClothes = null;
        }
    }

    /// <summary>A worn look whose nodes are kept in groups.</summary>
    public abstract class AbsWearRoleView_Dict<T1, T2>(AbsRoleWear wearIns) : AbsWearRoleView(wearIns) where T1 : notnull
    {
        public OrderedDictionary<T1, List<T2>> RoleNodes { get; protected set; } = [];
    }
}
