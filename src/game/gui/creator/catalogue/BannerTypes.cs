/*
 * Ties each choice about a character to the classes that list, colour and apply it, by attributes
 * on enum members that are read at run time. A button leads from its banner through an inclusive
 * range of list numbers to the classes that build those lists. BannerOf goes the other way: 13
 * lies in 10 to 16 and gives 10, 17 gives 11, and 21 lies in no range and gives 0, which no banner
 * uses. It reads the range of each banner it tests without a null check, so a banner needs its
 * HumanBanner attribute, and ranges must not overlap, or the lower banner wins.
 */
namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>The banner that lists a type of parts; 0 for a type that none has.</summary>
    public static int BannerOf(int detailType) => (int)Enum.GetValues<EBaseBannerType>().FirstOrDefault(banner =>
        banner.GetSpecificAttrFromEnum<HumanBannerAttribute>()!.RoleBannerIdRange is var (first, last)
            && first <= detailType && detailType <= last);

    /// <summary>What a child can choose about a character. Each type is a button of the panel, and a key of its choices.</summary>
    public enum EBaseBannerType
    {
        [HumanBanner(ESubBtnsType.Figure, 1, 1), BannerSelect(typeof(FigureBannerSelect)), BannerColor(typeof(FigureBannerColor))]
        [NotWearType]
        Figure = 1,

        [HumanBanner(ESubBtnsType.Clothes, 2, 2), BannerSelect(typeof(OptionRoleWearBannerSelect))]
        Limb = 2,

        /// <summary>
        /// Worn, unlike the eyebrows and eyes, so it lacks NotWearType; the same holds for the
        /// beard among the coloured banners. WhatHidesTheList lifts head wear and wig while this
        /// list is shown.
        /// </summary>
        [HumanBanner(ESubBtnsType.Color, 3, 3), BannerSelect(typeof(HairBannerSelect)), BannerColor(typeof(NormalBannerColor))]
        Hair = 3,

        [HumanBanner(ESubBtnsType.Color, 4, 4), BannerSelect(typeof(FaceBannerSelect)), BannerColor(typeof(NormalBannerColor))]
        [NotWearType]
        Eyebrow = 4,

        [HumanBanner(ESubBtnsType.Color, 5, 5), BannerSelect(typeof(FaceBannerSelect)), BannerColor(typeof(NormalBannerColor))]
        [NotWearType]
        Eye = 5,

        [HumanBanner(ESubBtnsType.Clothes, 6, 6), BannerSelect(typeof(NoseBannerSelect)), NotWearType]
        Nose = 6,

        /// <summary>The mouth.</summary>
        [HumanBanner(ESubBtnsType.Color, 7, 7), BannerSelect(typeof(MouseBannerSelect)), BannerColor(typeof(NormalBannerColor))]
        [NotWearType]
        Mouse = 7,

        [HumanBanner(ESubBtnsType.Color, 8, 8), BannerSelect(typeof(BeardBannerSelect)), BannerColor(typeof(NormalBannerColor))]
        Beard = 8,

        /// <summary>Marks on the face: freckles, paint, a scar.</summary>
        [HumanBanner(ESubBtnsType.Clothes, 9, 9), BannerSelect(typeof(FaceScarBannerSelect)), NotWearType]
        Tatoo = 9,

        /// <summary>
        /// The one banner with several lists. Its seven push the later list numbers ahead of the
        /// banner numbers, so from here the two can't be used for each other.
        /// </summary>
        [HumanBanner(ESubBtnsType.ClothesGroup, 10, 16), BannerSelect(typeof(RoleWearBannerSelect))]
        Clothes = 10,

        /// <summary>
        /// List 17 under banner 11: a part such as 17001 must go through BannerOf to find its
        /// banner.
        /// </summary>
        [HumanBanner(ESubBtnsType.Clothes, 17, 17), BannerSelect(typeof(HatBannerSelect))]
        Hat = 11,

        [HumanBanner(ESubBtnsType.Clothes, 18, 18), BannerSelect(typeof(HeadDecoBannerSelect))]
        HeadDeco = 12,

        /// <summary>Glasses and aids.</summary>
        [HumanBanner(ESubBtnsType.Clothes, 19, 19), BannerSelect(typeof(OptionRoleWearBannerSelect))]
        Decorate = 13,

        [HumanBanner(ESubBtnsType.Clothes, 20, 20), BannerSelect(typeof(FaceWrinkleBannerSelect)), NotWearType]
        Wrinkle = 14,
    }

    /// <summary>The lists of parts. A part's id is its list's number in the thousands, plus a count from 1.</summary>
    public enum EBannerDetailType
    {
        [BannerDetail(typeof(BannerDetail_Figure))] Figure = 1,
        [BannerDetail(typeof(BannerDetail_Limb))] Limb = 2,
        [BannerDetail(typeof(BannerDetail_Single))] Hair = 3,
        [BannerDetail(typeof(BannerDetail_Single))] Eyebrow = 4,
        [BannerDetail(typeof(BannerDetail_Single))] Eye = 5,
        [BannerDetail(typeof(BannerDetail_Single))] Nose = 6,
        [BannerDetail(typeof(BannerDetail_Single))] Mouse = 7,
        [BannerDetail(typeof(BannerDetail_Beard))] Beard = 8,
        [BannerDetail(typeof(BannerDetail_FaceScar))] Tatoo = 9,
        /// <summary>
        /// The seven lists up to 16 share one builder and one banner. Their numbers must stay
        /// contiguous, as the banner holds only a first and a last; 17 is already the hats'.
        /// </summary>
        [BannerDetail(typeof(BannerDetail_Clothes))] Daily_Clothes = 10,
        [BannerDetail(typeof(BannerDetail_Clothes))] Fashion_Clothes = 11,
        [BannerDetail(typeof(BannerDetail_Clothes))] Royal_Clothes = 12,
        [BannerDetail(typeof(BannerDetail_Clothes))] Dress_Clothes = 13,
        [BannerDetail(typeof(BannerDetail_Clothes))] Job_Clothes = 14,
        [BannerDetail(typeof(BannerDetail_Clothes))] Ancient_Clothes = 15,
        [BannerDetail(typeof(BannerDetail_Clothes))] Home_Clothes = 16,
        [BannerDetail(typeof(BannerDetail_Hat))] Hat = 17,
        [BannerDetail(typeof(BannerDetail_Hat))] HeadDeco = 18,
        [BannerDetail(typeof(BannerDetail_RoleWear))] Decorate = 19,
        [BannerDetail(typeof(BannerDetail_FaceScar))] Wrinkle = 20,
    }

    /// <summary>How a banner's buttons behave, and whether the banner has colours.</summary>
    public enum ESubBtnsType
    {
        [SubBtns(typeof(SubBtnsFigure))] Figure = 0,
        /// <summary>
        /// ShowBannerColors shows the strip only for a SubBtnsColor, whose cells come from its
        /// BannerColor, so each banner of this kind names a colour class too.
        /// </summary>
        [SubBtns(typeof(SubBtnsColor))] Color = 1,
        [SubBtns(typeof(SubBtnsClothes))] Clothes = 2,
        [SubBtns(typeof(SubBtnsClothesGroup))] ClothesGroup = 3,
    }
}
