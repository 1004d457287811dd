using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRolesManager;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>The character of one slot while the creator is open: its choices, and a living figure that shows them.</summary>
    public sealed class RoleEdit : IDisposable
    {
        /// <summary>The save index of an empty slot.</summary>
        public const int Nobody = -1;

        /// <summary>The figure with which a new character begins. A figure's template is the row with its id.</summary>
        const int FirstFigure = 1002;

        /// <summary>Out of 100 random characters, so many lack a part that is left to chance.</summary>
        const int WithoutInAHundred = 51;

        /// <summary>A random character always has these.</summary>
        public static readonly IReadOnlyList<EBaseBannerType> RequiresTypes =
        [
            EBaseBannerType.Figure, EBaseBannerType.Clothes, EBaseBannerType.Eye, EBaseBannerType.Nose,
            EBaseBannerType.Mouse, EBaseBannerType.Eyebrow, EBaseBannerType.Hair,
        ];

        /// <summary>A random character never has these.</summary>
        public static readonly IReadOnlyList<EBaseBannerType> ExceptTypes =
        [
            EBaseBannerType.Hat, EBaseBannerType.Beard, EBaseBannerType.HeadDeco,
            EBaseBannerType.Decorate, EBaseBannerType.Tatoo, EBaseBannerType.Wrinkle,
        ];

        readonly Listeners listeners;

        /// <summary>Everything that the figure has tried on. Each tap on a part makes a unit.</summary>
        readonly List<TazuIndex> triedOn = [];

        public RoleEdit(int saveInd, Node root, RoleGenData? createData, RoleItem item)
        {
            (SaveInd, RoleRoot, GenData, RItem) = (saveInd, root, createData, item);
            listeners = new Listeners(this);
            listeners.On(Events.UPDATE_ROLEEDIT_DATA, UpdateCreateDataHandle);
            listeners.On(Events.GET_RANDOM_ROLE_DATA, GetRandomRoleHandle);
            listeners.On(Events.REMOVE_ROLEEDIT_INVALID_WEAR, RemoveInvalidWearsHandle);
        }

        /// <summary>The node on which the figure stands.</summary>
        public Node RoleRoot { get; }

        /// <summary>The figure: a unit of the creator's own, not the one that lives in the rooms. Null in an empty slot.</summary>
        public TazuHolderRoleHuman? HumanIns { get; set; }

        /// <summary>The choices; of a saved character the stored object itself. Null in an empty slot.</summary>
        public RoleGenData? GenData { get; private set; }

        public int SaveInd { get; private set; }

        /// <summary>False while stored choices are being applied: what the banners report then is no change.</summary>
        public bool ifInitDataLoaded { get; private set; }

        public RoleItem RItem { get; }

        public UICreateRole UIIns => RItem.Window;

        public RoleSenderData? ChoiceOf(EBaseBannerType type) => GenData?.CreatedData.GetValueOrDefault((int)type);

        /// <summary>A new copy of the choices with which a figure begins.</summary>
        static RoleGenData TemplateOf(int figure) =>
            new(Nobody, DataManager.Instance.GetCreatedRoleDataItemByID(figure)?.defCreatedData ?? []);

        // Loading

        public void Init()
        {
            if (GenData == null) return;
            LoadCurRoleData();
            if (TazuRolesManager.Instance.AllCreatedRoleDict.GetValueOrDefault(SaveInd) is not { } person) return;
            foreach (var unitId in person.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()!.Record.WornBeyondChoices) Wear(unitId);
            HumanIns?.ReOrder(0, true);    // wings and tails belong behind the body
        }

        /// <summary>Gives an empty slot a new character.</summary>
        public void Focus()
        {
            if (HumanIns != null) return;
            GenData = TemplateOf(FirstFigure);
            SaveInd = GenData.createId = RItem.saveInd = CreatedRoleUnitData.GetNewIndex();
            LoadCurRoleData();
            Note(RItem.RoleChange.AddRoles);
        }

        /// <inheritdoc cref="LoadRoleData"/>
        public void LoadCurRoleData(IReadOnlyList<int>? validIds = null)
        {
            ifInitDataLoaded = false;
            LoadRoleData(GenData!, validIds);
            ifInitDataLoaded = true;
        }

        /// <summary>Has the banners apply choices to the figure. The figure's own comes first, because it makes the unit.</summary>
        /// <param name="validIds">The only banners to apply; without any, all.</param>
        public void LoadRoleData(RoleGenData roledata, IReadOnlyList<int>? validIds = null)
        {
            foreach (var (type, choice) in roledata.CreatedData.ToArray())
                if (validIds.isNullOrEmpty() || validIds.Contains(type))
                    Events.INFORM_BANNERBTN_LOAD_ROLEDATA.Send(new(this, type, choice));
            HumanIns?.ReOrder(0, true);
        }

        // Changing

        /// <summary>Makes a unit and dresses the figure in it. What was worn in its place is taken away.</summary>
        public ITazuUnit? Wear(int unitId)
        {
            var worn = HumanIns?.WearRolePossession(unitId, EPlacerHandleType.Wear);
            if (worn != null) triedOn.Add(worn.UnitIndex);
            return worn;
        }

        /// <summary>Notes that the character in the rooms must be changed too.</summary>
        public void MarkUpdated() => Note(RItem.RoleChange.UpdateRoles);

        void Note(List<int> changed)
        {
            if (GenData != null && !changed.Contains(GenData.createId)) changed.Add(GenData.createId);
        }

        void UpdateCreateDataHandle(RoleEdit edit, int type, RoleSenderData choice, EBaseBannerType[] displaced)
        {
            if (edit != this || !ifInitDataLoaded) return;
            MarkUpdated();
            GenData!.CreatedData[type] = choice;
            foreach (var other in displaced) ChoiceOf(other)?.val1 = 0;
            HumanIns?.ReOrder(0, true);
        }

        void GetRandomRoleHandle()
        {
            if (this != RoleItem.CurCenter?.roleEdit || GenData is not { CreatedData: var choices }) return;
            MarkUpdated();
            foreach (var type in choices.Keys.ToArray()) TakeOff(type);
            choices.Clear();

            var figureId = GetRandomBannerDetailFromBannerBtnRange((int)EBaseBannerType.Figure);
            foreach (var type in Enum.GetValues<EBaseBannerType>())
                choices[(int)type] = IsDrawn(type) ? GetBannerDetailSubBtnsBehaviour((int)type).GenRandomRoleData(figureId) : new();
            LoadCurRoleData();
        }

        static bool IsDrawn(EBaseBannerType type) =>
            RequiresTypes.Contains(type) || !ExceptTypes.Contains(type) && World.Current.Random.Next(100) >= WithoutInAHundred;

        /// <summary>Does what the banner's reset cell does, if it has one.</summary>
        void TakeOff(int type) => ButtonOf(type)?.subbtnBehaviour.AllBanners[0].detailBehaviour.ExecuteResetHandle(this);

        /// <summary>After a change of figure, replaces the parts that are not made for it with those of its template.</summary>
        void RemoveInvalidWearsHandle(RoleEdit edit)
        {
            if (edit != this || ChoiceOf(EBaseBannerType.Figure) is not { val1: var figure }) return;
            var choices = GenData!.CreatedData;
            var unfit = choices.Keys.Where(type => !AbsSubBtnsBehaviour.CheckDetailValid(choices[type].val1, figure)).ToList();
            if (unfit.Count == 0) return;
            var template = TemplateOf(figure).CreatedData;
            foreach (var type in unfit)
            {
                TakeOff(type);    // the template may have nothing to put in its place
                choices[type] = template.GetValueOrDefault(type) ?? new();
            }
            LoadCurRoleData(unfit);
        }

        /// <summary>Takes every part off the figure that it can do without. The choices stay.</summary>
        public void ClearCurOptionTypeData()
        {
            foreach (var type in GenData?.CreatedData.Keys.ToArray() ?? [])
                if (!RequiresTypes.Contains((EBaseBannerType)type)) ButtonOf(type)?.banselBehaviour.ClearViewOnly(this);
        }

        /// <summary>One of a banner's lists of parts, at random.</summary>
        public int GetRandomBannerDetailFromBannerBtnRange(int basebannerid) =>
            GetBannerDetailSubBtnsBehaviour(basebannerid).AnyDetailType();

        public AbsSubBtnsBehaviour GetBannerDetailSubBtnsBehaviour(int type) => ButtonOf(type)!.subbtnBehaviour;

        BannerBtnItem? ButtonOf(int type) =>
            UIIns.AllBannerGroups.SelectMany(group => group.CurBtns).FirstOrDefault(button => (int)button.enumVal == type);

        // Coming and going

        /// <summary>Shows the sparkle in which a character comes or goes.</summary>
        public void ShowEffect()
        {
            var effect = UIIns.trsEffect.Clone(RoleRoot);
            (effect.LocalScale, effect.LocalPosition, effect.Active) = (Vector3.One, Vector3.Zero, true);
        }

        /// <summary>Removes the character for good. The slot is empty again.</summary>
        public void ClearCurRoledata()
        {
            if (GenData == null) return;
            Note(RItem.RoleChange.RemoveRoles);
            GenData.ClearData();
            (GenData, SaveInd, ifInitDataLoaded) = (null, Nobody, false);
            ShowEffect();
            TakeFigureAway();
        }

        /// <summary>Takes the figure away and keeps the choices.</summary>
        public void Dispose()
        {
            listeners.End();
            TakeFigureAway();
        }

        void TakeFigureAway()
        {
            if (HumanIns is not { UnitIndex: var figure }) return;
            HumanIns = null;
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(figure);
            foreach (var unit in triedOn.Append(figure)) TazuIndex.Forget(unit);
            triedOn.Clear();
        }
    }
}
