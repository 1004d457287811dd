using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>What the window asks of a list of parts.</summary>
    public interface IBannerDetailBehaviour
    {
        /// <summary>Arranges the window's grid for this list.</summary>
        void LoadLayoutData(UICreateRole window);

        /// <summary>The list's items for a character; null for one without a figure.</summary>
        List<DetailItem>? InitDetails(RoleEdit edit);

        /// <summary>Takes the list's part off a character, if it can do without one.</summary>
        void ExecuteResetHandle(RoleEdit edit);
    }

    /// <summary>Base of the lists of parts: a cell for each part that is made for the character's figure.</summary>
    public abstract class AbsBannerDetailBehaviour(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : IBannerDetailBehaviour, IDisposable
    {
        /// <summary>The <see cref="EBannerDetailType"/> of the list.</summary>
        public int BannerId => bannerid;

        public BannerBtnItem.BannerItem Banner => banner;

        public DetailLayout DetailLayout => layout;

        /// <summary>Whether the list begins with a cell that takes the part off.</summary>
        protected virtual bool HasReset => false;

        /// <summary>The list ends after so many parts.</summary>
        protected virtual int MostParts => int.MaxValue;

        /// <summary>The group for the cells of a new list.</summary>
        protected virtual ToggleGroup Group() => GetNewToggleGroup();

        public virtual void LoadLayoutData(UICreateRole window) => layout.ApplyTo(window);

        public virtual List<DetailItem>? InitDetails(RoleEdit edit)
        {
            if (edit.ChoiceOf(EBaseBannerType.Figure) is not { val1: var figure }) return null;
            var group = Group();
            var rows = AbsSubBtnsBehaviour.GetAllDetails(bannerid, figure).Take(MostParts);
            var cells = rows.Select(row => GenNewDetailItem(row.id, banner, group));
            return HasReset ? [new DetailResetBtn(banner, group), .. cells] : [.. cells];
        }

        public virtual DetailItem GenNewDetailItem(int id, BannerBtnItem.BannerItem banner, ToggleGroup group) =>
            new(id, banner, group) { IsHidden = ChristmasParts.IsLocked(id) };

        public virtual void ExecuteResetHandle(RoleEdit edit) { }

        public virtual void Dispose() { }
    }

    /// <summary>Parts of which a character always has one: hair, eyebrows, eyes, a nose, a mouth.</summary>
    public class BannerDetail_Single(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : AbsBannerDetailBehaviour(bannerid, banner, layout)
    {
        protected override int MostParts => (EBannerDetailType)BannerId switch
        {
            EBannerDetailType.Hair or EBannerDetailType.Eye or EBannerDetailType.Nose => 26,
            EBannerDetailType.Eyebrow => 16,
            EBannerDetailType.Mouse => 27,
            _ => base.MostParts,
        };
    }

    /// <summary>The figures.</summary>
    public sealed class BannerDetail_Figure(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_Single(bannerid, banner, layout)
    {
        public override DetailItem GenNewDetailItem(int id, BannerBtnItem.BannerItem banner, ToggleGroup group) =>
            new FigureDetailItem(id, banner, group);
    }

    /// <summary>Base of the lists whose part a character can do without.</summary>
    public abstract class BannerDetail_SingleOptionsWithReset(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : AbsBannerDetailBehaviour(bannerid, banner, layout)
    {
        protected override bool HasReset => true;

        public override void ExecuteResetHandle(RoleEdit edit) => Banner.baseItem.banselBehaviour.ClearBannerDetail(edit);
    }

    /// <summary>Artificial arms and legs.</summary>
    public sealed class BannerDetail_Limb(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_SingleOptionsWithReset(bannerid, banner, layout);

    /// <summary>Marks on the face, and wrinkles.</summary>
    public sealed class BannerDetail_FaceScar(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_SingleOptionsWithReset(bannerid, banner, layout);

    /// <summary>Glasses and aids.</summary>
    public sealed class BannerDetail_RoleWear(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_SingleOptionsWithReset(bannerid, banner, layout);

    /// <summary>Beards.</summary>
    public sealed class BannerDetail_Beard(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_SingleOptionsWithReset(bannerid, banner, layout);

    /// <summary>Hats and head ornaments. A head has room for one, so both lists share a group.</summary>
    public sealed class BannerDetail_Hat(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : BannerDetail_SingleOptionsWithReset(bannerid, banner, layout)
    {
        /// <summary>Made for the first list that is shown, and forgotten with the window.</summary>
        public static ToggleGroup? CommonGroup { get; internal set; }

        protected override ToggleGroup Group() => CommonGroup ??= GetNewToggleGroup();
    }

    /// <summary>One kind of clothes. All kinds share a group.</summary>
    public sealed class BannerDetail_Clothes(int bannerid, BannerBtnItem.BannerItem banner, DetailLayout layout)
        : AbsBannerDetailBehaviour(bannerid, banner, layout)
    {
        /// <summary>Made for the first list that is shown, and forgotten with the window.</summary>
        public static ToggleGroup? CommonGroup { get; internal set; }

        protected override ToggleGroup Group() => CommonGroup ??= GetNewToggleGroup();
    }

    /// <summary>The clothes and hats that are rewards of the Christmas pass. For one year they were open to all.</summary>
    internal static class ChristmasParts
    {
        static readonly DateTime OpenFrom = new(2024, 1, 4), OpenUntil = new(2025, 1, 1);

        public static bool IsLocked(int detailId)
        {
            var today = World.Clock.Calendar();
            var isOpen = today >= OpenFrom && today < OpenUntil;
            return !isOpen && FlagOf(detailId) is { } flag && World.Preferences.Int(flag) != 1;
        }

        static string? FlagOf(int detailId) => detailId switch
        {
            >= 11052 and <= 11054 or >= 17094 and <= 17096 => UIChristmas.WinterClothesKey,
            11055 or 11056 or >= 17097 and <= 17099 => UIChristmas.WinterWardrobeKey,
            _ => null,
        };
    }
}
