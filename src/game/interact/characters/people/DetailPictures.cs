using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

/// <summary>
/// The pictures in the creator's cells. Each is a collage of the drawings that the person will get, in that person's colours;
/// what belongs on a head is shown on one.
/// </summary>
public sealed class DetailPictures
{
    /// <summary>Has the pictures that rows name.</summary>
    public const string Folder = "images/ui/uicreaterole/banner/";

    const string BareHead = "tazuscenedata/role/people/human/bodyRoot/head/db_head/" + HUMAN_FACE_SLOT;
    const string FeltFaces = Folder + "faces/";
    const int SkinBanner = (int)UICreateRole.EBaseBannerType.Figure;
    const int ColoursOfABanner = 100;

    /// <summary>What a cell's head has of the person's own face.</summary>
    static readonly UICreateRole.EBaseBannerType[] Features =
        [UICreateRole.EBaseBannerType.Eye, UICreateRole.EBaseBannerType.Mouse, UICreateRole.EBaseBannerType.Nose];

    /// <summary>From the chin to where glasses, masks and scarves hang.</summary>
    static readonly Vector2 Eyes = new(0, 0.5f), Mouth = new(0, 0.16f), Trunk = new(0, -0.42f);

    readonly List<(ERoleSortLayer Layer, CollagePiece Piece)> pieces = [];
    readonly TazuRolesManager.RoleGenData? person;

    DetailPictures(TazuRolesManager.RoleGenData? person) => this.person = person;

    /// <param name="person">Whose colours it has; null gives the first of each list.</param>
    public static Picture? Of(tazuBannerDetailItem detail, TazuRolesManager.RoleGenData? person)
    {
        if (detail.detailpic != "") return Extensions.LoadAsset<Picture>(Folder + detail.detailpic);
        var collage = new DetailPictures(person);
        if (WearOf(detail) is { } wear) collage.AddWear(wear, collage.DyeOf(detail.bannerDetailType));
        else collage.AddFacePart(detail);
        return Picture.Collage(detail.name, collage.pieces.OrderBy(each => RoleLayerOrder.IndexOf(each.Layer)).Select(each => each.Piece));
    }

    /// <summary>The row of a detail's shape; null for a part of the face.</summary>
    static tazuWearItem? WearOf(tazuBannerDetailItem detail)
    {
        if (detail.relatedStrVals is not [var first, ..]) return ShapeOfUnit(detail.relatedIntVal);
        return int.TryParse(first, out var unit) ? ShapeOfUnit(unit) : null;

        static tazuWearItem? ShapeOfUnit(int unit) =>
            WearRowOfUnit(unit) is { } wear ? DataManager.Instance.GetTazuWearItemByID(wear.baseInfoId) : null;
    }

    Color DyeOf(int banner) =>
        Dyes.Of(person?.CreatedData.GetValueOrDefault(banner)?.val2 ?? 0) ?? Dyes.Of(banner * ColoursOfABanner + 1) ?? Color.White;

    /// <summary>Marks and wrinkles need the whole head; brows, eyes, a nose and a mouth are seen larger, on a small face of felt.</summary>
    void AddFacePart(tazuBannerDetailItem detail)
    {
        foreach (var entry in detail.relatedStrVals)
        {
            if (entry.Split(SPLIT_SEP, FaceSlot.BeforeColour) is not [var slot, var address, .. var colour]) continue;
            if (slot is HUMAN_TATOO_SLOT or HUMAN_WRINKLE_SLOT) AddHead();
            else if (pieces.Count == 0) Add(ERoleSortLayer.MainHead, FeltFaces + slot, DyeOf(SkinBanner));
            Add(ERoleSortLayer.MainHead, address, DyeOf(colour.Length > 0 ? detail.bannerDetailType : SkinBanner));
        }
    }

    void AddHead()
    {
        Add(ERoleSortLayer.MainHead, BareHead, DyeOf(SkinBanner));
        var details = DataManager.Instance.p_tazuBannerDetail?.Dict;
        foreach (var banner in Features)
            if (details?.GetValueOrDefault(person?.CreatedData.GetValueOrDefault((int)banner)?.val1 ?? 0) is { } part) AddFacePart(part);
    }

    void AddWear(tazuWearItem wear, Color dye)
    {
        var type = WearTypeOfRow(wear.id);
        var isLimb = type is >= ERoleWearType.LeftArm and <= ERoleWearType.RightLeg;
        var folder = isLimb ? TazuWearFourLimbs.LIMB_PATH
            : type == ERoleWearType.Clothes ? TazuWearClothes.CLOTHES_PATH
            : AbsRoleWear.HEAD_PATH;
        if (folder == AbsRoleWear.HEAD_PATH) AddHead();
        var worn = folder == AbsRoleWear.HEAD_PATH ? PlaceOnHead(wear, type) : Vector2.Zero;
        foreach (var entry in wear.unitNodes)
        {
            if (entry.Split(SPLIT_SEP) is not [var number, var picture, .. var transforms]) continue;
            var layer = type == ERoleWearType.Beard ? ERoleSortLayer.MainHead : Enum.Parse<ERoleSortLayer>(number);
            var (at, scale) = (Item(POS_PREFIX) ?? Vector2.Zero, Item(SCALE_PREFIX) ?? Vector2.One);
            Add(layer, folder + picture, dye, worn + at, scale);

            Vector2? Item(string key) => transforms.Select(item => item.Split(TRANS_DATA_SEP)).FirstOrDefault(item => item[0] == key)
                is [_, var value] ? Extensions.String2Vec2(string.Join(';', value.Split(';').Take(2))) : null;
        }
    }

    static Vector2 PlaceOnHead(tazuWearItem wear, ERoleWearType type)
    {
        if (type is ERoleWearType.Hair or ERoleWearType.Beard) return Vector2.Zero;
        var root = type == ERoleWearType.Eye || wear.roleWearRelatedRoleRootNode == 1 ? Eyes
            : type == ERoleWearType.Mouse ? Mouth
            : type == ERoleWearType.Neck ? Trunk
            : Vector2.Zero;
        return root + Extensions.String2Vec3(wear.roleNodes[0]).AsVector2();
    }

    void Add(ERoleSortLayer layer, string address, Color dye, Vector2 at = default, Vector2? scale = null)
    {
        if (Extensions.LoadAsset<Picture>(address) is not { } picture) return;
        var (place, by) = (picture.Place, scale ?? Vector2.One);
        pieces.Add((layer, new CollagePiece(picture, new Box(at + place.Min * by, at + place.Max * by), dye)));
    }
}
