/*
 * Turns a cached choice of figure, skin and tattoo into a visible character. In the creator,
 * LoadRoleData and SetBannerDetail both go through LoadRoleFigure, which caches the figure and
 * then makes or resizes the character. Changes of skin and tattoo meet in ShowSkin, which sends
 * the skin to the character and then reports the whole choice. Outside the creator,
 * SetBehaviourValue fills the cache and LoadTypeDataToRole applies it to a given character without
 * a report.
 */
using System.Numerics;
using QuorrinWorld.Data;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Grown-up or child, the skin, and a tattoo on it. The figure is also what brings a slot's character into being.</summary>
    public sealed class FigureBannerSelect(EBaseBannerType baseType) : AbsBannerSelect(baseType)
    {
        /// <summary>The size of a figure in its slot, by role row. At 100 it would be as large as in a room.</summary>
        public static readonly IReadOnlyDictionary<int, Vector3> RoleScaleDict = new Dictionary<int, Vector3>
        {
            [13001] = new(170),
            [13002] = new(140),
        };

        /// <summary>The colour row of the body tattoo.</summary>
        public int? skinScarId { get; private set; }

        tazuRoleItem? Role => Detail is { } figure ? DataManager.Instance.GetTazuRoleItemByID(figure.relatedIntVal) : null;

        public override void SetBehaviourValue(RoleSenderData data)
        {
            base.SetBehaviourValue(data);
            skinScarId = OrNone(data.val3);
        }

        public override void ClearCacheHandle() => detailCfgId = colorCfgId = skinScarId = null;

        public override void LoadRoleData(RoleEdit edit, RoleSenderData sender)
        {
            // The figure goes first, because ShowSkin does nothing without a cached figure and
            // needs a character to paint.
            LoadRoleFigure(edit, sender.val1);
            skinScarId = sender.val3;    // first, so that the skin is painted only once
            SetBannerColor(edit, sender.val2);
        }

        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            // The figure is written straight into the edit's own choice, if it has one, as nothing
            // on this path calls Report.
            edit.ChoiceOf(BaseType)?.val1 = detailid;
            edit.MarkUpdated();
            LoadRoleFigure(edit, detailid);
        }

        public override void SetBannerColor(RoleEdit edit, int colorid)
        {
            colorCfgId = colorid;
            ShowSkin(edit);
        }

        public void SetFigureScar(RoleEdit edit, int scarid)
        {
            // A cell that is switched off passes 0, which is cached as it is and sent on as "no
            // tattoo".
            skinScarId = scarid;
            ShowSkin(edit);
        }

        void ShowSkin(RoleEdit edit)
        {
            // Only null stops here; a 0 from LoadRoleData or SetBannerColor passes. With no
            // character yet, the skin isn't sent but the choice is still reported.
            if (detailCfgId == null || colorCfgId == null) return;
            SyncWithColorState(edit.HumanIns);
            Report(edit, detailCfgId, colorCfgId, skinScarId);
        }

        void SyncWithColorState(TazuHolderRoleHuman? human)
        {
            if (human == null || colorCfgId is not { } skin) return;
            Events.UPDATE_ROLE_SKIN_DATA.Send(new(human.UnitIndex.InsId, new(skin, skinScarId ?? 0)));
        }

        void LoadRoleFigure(RoleEdit edit, int detailid)
        {
            detailCfgId = detailid;
            GenerateNewRole(edit);
        }

        /// <summary>Stands the slot's character on its feet in the figure's size, and makes it first if there is none.</summary>
        void GenerateNewRole(RoleEdit edit)
        {
            // Each role that a figure row points to needs an entry in RoleScaleDict, or the lookup
            // below throws.
            if (Role is not { } role) return;
            if (edit.HumanIns == null) TryGenNewCreatedRole(edit, role);
            if (edit.HumanIns is not { } human) return;
            var view = human.UnitView.TrsTazu;
            view.LocalScale = RoleScaleDict[role.id];
            // The drop root's height is in the character's own units, so it is scaled before it is
            // taken off: a height of 0.1 at scale 140 moves the view down by 14.
            view.LocalPosition = new Vector3(0, -human.TrsDropRoot.LocalPosition.Y * view.LocalScale.X, 0);
        }

        static void TryGenNewCreatedRole(RoleEdit edit, tazuRoleItem role)
        {
            var unit = TazuInteractUtils.Instance.GenerateNewUnit(role.tazuUnitId, scene: null, index: null, ifSceneUnit: true);
            // HumanIns then stays null, and GenerateNewRole stops before it sizes anything.
            if (unit == null) return;
            edit.HumanIns = unit.GetTargetBehaviourDecorator<TazuHolderRoleHuman>();
            Events.UPDATE_HOLDER_DIRTYVALID_STATE.Send(new(unit.UnitIndex, true));
            var view = unit.UnitView.TrsTazu;
            view.SetParent(edit.RoleRoot);
            view.LocalAngle = 0;
            view.SetLayerBelow(TazuRoleItem.UILayer);
            edit.ShowEffect();
        }

        public override void LoadTypeDataToRole(TazuHolderRoleHuman human)
        {
            if (Detail is { } figure) human.RefreshRoleFigureData(figure.relatedIntVal);
            SyncWithColorState(human);
        }

        /// <summary>
        /// Goes from the figure's row to its role and from there to the unit; a missing row on the
        /// way gives 0.
        /// </summary>
        public override int GetRelatedTazuUnitIdFromCurrent() => Role?.tazuUnitId ?? 0;

        public override bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId) =>
            IsFound(OwnRows.FirstOrDefault(row => row.relatedIntVal == unitid), out detailId);
    }
}
