using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;
using static QuorrinWorld.Interact.UICreateRole;
using RoleGenData = QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Desktop;

/// <summary>Renders people side by side, put together as the game does it, for the <c>look</c> command.</summary>
sealed class PeopleSheet(Random random)
{
    public const string Thing = "people";

    const int HumanUnit = 111021, PlainLook = 1001, HowManyAtRandom = 60, TicksToSettle = 30;
    const int Figure = (int)EBaseBannerType.Figure;

    static readonly Vector2 Cell = new(2.6f, 4.2f);

    readonly ILookup<int, tazuBannerDetailItem> details =
        DataManager.Instance.p_tazuBannerDetail!.Dict.Values.ToLookup(detail => BannerOf(detail.bannerDetailType));

    readonly ILookup<int, tazuBannerColorItem> colours =
        DataManager.Instance.p_tazuBannerColor!.Dict.Values.ToLookup(row => row.baseBannerType);

    sealed record Sitter(string Caption, RoleGenData Look, int Feeling = 0, tazuBannerDetailItem? Detail = null);

    /// <param name="world">Can't be used for anything else afterwards.</param>
    public static SKBitmap Take(World world, Offscreen camera, Settings wishes)
    {
        SceneTour.StartGame(world);
        var sitters = new PeopleSheet(new Random(wishes.Int("seed"))).Choose(wishes.Text("of")).ToList();
        var columns = Math.Max(1, (int)Math.Ceiling(Math.Sqrt(sitters.Count * 2.4)));
        foreach (var (i, sitter) in sitters.Index()) Stand(sitter, new Vector2(i % columns + 0.5f, -(i / columns) - 0.88f) * Cell, wishes);
        for (var tick = 0; tick < TicksToSettle; tick++) world.Tick();

        var size = new Vector2(columns, Math.Max(1, (sitters.Count + columns - 1) / columns)) * Cell;
        foreach (var other in world.Drawing.Cameras.ToList()) other.Enabled = false;
        world.Screen.Settle((int)(size.X / Picture.UnitsPerPixel), (int)(size.Y / Picture.UnitsPerPixel));
        var eye = new Node("eye") { Position = new Vector3(size.X, -size.Y, 0) / 2 }
            .Add(new Camera { OrthographicSize = size.Y / 2, Background = wishes.Color("wall", Preview.Paper) });
        eye.Sees.UnionWith(Enum.GetValues<Layer>().Where(layer => layer != Layer.UI));
        return camera.Render(world, wishes.Number("zoom", Math.Min(1, 20 / size.X)));
    }

    IEnumerable<Sitter> Choose(string wanted)
    {
        var tables = DataManager.Instance;
        return wanted switch
        {
            "cast" => tables.p_createdRoleData!.Dict.Values.Select(row => new Sitter(row.name, new(0, row.defCreatedData))),
            "feelings" => tables.p_tazuEmo!.Dict.Values.Select(row => new Sitter(row.desc, Anybody(), row.id)),
            "skins" => colours[Figure].Select(row => new Sitter(row.name, WithSkin(row))),
            _ when int.TryParse(wanted, out var type) => details[BannerOf(type)].Where(row => row.bannerDetailType == type)
                .Select(row => new Sitter(row.name, With(row), Detail: row)),
            _ => Enumerable.Range(0, HowManyAtRandom).Select(_ => new Sitter("", Anybody())),
        };
    }

    static RoleGenData Plain() => new(0, DataManager.Instance.GetCreatedRoleDataItemByID(PlainLook)!.defCreatedData);

    RoleGenData With(tazuBannerDetailItem detail)
    {
        var (look, banner) = (Plain(), BannerOf(detail.bannerDetailType));
        look.CreatedData[Figure].val2 = AnyColour(Figure);
        look.CreatedData[banner] = new([detail.id, AnyColour(banner)]);
        return look;
    }

    static RoleGenData WithSkin(tazuBannerColorItem row)
    {
        var look = Plain();
        if (IsMarking(row)) look.CreatedData[Figure].val3 = row.id;
        else look.CreatedData[Figure].val2 = row.id;
        return look;
    }

    RoleGenData Anybody()
    {
        var look = new RoleGenData();
        foreach (var banner in details.OrderBy(each => each.Key).Where(each => IsWanted(each.Key)))
            look.CreatedData[banner.Key] = new([Any(banner)!.id, AnyColour(banner.Key)]);
        return look;
    }

    /// <summary>Of what nobody needs, one person in five has something.</summary>
    bool IsWanted(int banner) => RoleEdit.RequiresTypes.Any(needed => (int)needed == banner) || random.Next(5) == 0;

    int AnyColour(int banner) => Any(colours[banner].Where(row => !IsMarking(row)))?.id ?? 0;

    T? Any<T>(IEnumerable<T> rows) => rows.ElementAtOrDefault(random.Next(rows.Count()));

    static bool IsMarking(tazuBannerColorItem row) => row.relatedStringVals.Length > 0;

    static void Stand(Sitter sitter, Vector2 feet, Settings wishes)
    {
        var place = new Node("place") { Position = new Vector3(feet, 0) };
        new Node("caption", place) { LocalPosition = new Vector3(0, -0.25f, 0) }
            .Add(new WorldText { Text = sitter.Caption, Size = 0.3f, Color = Preview.Ink });
        if (wishes.Has("cells") && sitter.Detail != null)
        {
            new Node("cell", place) { LocalPosition = Vector3.UnitY }
                .Add(new Sprite { Picture = DetailPictures.Of(sitter.Detail, sitter.Look) });
            return;
        }

        var unit = TazuInteractUtils.Instance.GenerateSceneUnit(HumanUnit, scene: null)!;
        var human = unit.GetTargetBehaviourDecorator<TazuHolderRoleHuman>()!;
        Dress(human, sitter.Look);
        unit.UnitView.TrsTazu.SetParent(place, keepPose: false);
        unit.LoadDefUnitRotAndScaleData();
        if (wishes.Has("seated")) Events.TRY_SET_ROLE_AS_SEATED_STATE.Send(unit.UnitIndex);
        if (sitter.Feeling != 0) human.Head.ChangeRoleEmotion(sitter.Feeling);
        unit.ReOrder(0, true);
    }

    static void Dress(TazuHolderRoleHuman human, RoleGenData look)
    {
        human.Record.saveInd = CreatedRoleUnitData.GetNewIndex();
        CreatedRoleUnitData.CreatedRoleGenDict[human.Record.saveInd] = look;
        human.Record.LoadRoleStaticData(human);
        human.Record.SyncHumanWearDataAndViewWithCreateData(human);
    }
}
