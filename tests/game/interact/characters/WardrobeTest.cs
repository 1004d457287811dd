/*
 * Builds the small world in which garments are tried on, and gives derived tests their gestures
 * and questions. The constructor writes drawings and rows, builds and opens the game, enters the
 * room and then brings the bear, because BringBear needs a current scene. Carry and PutOn act
 * through a finger and wait for rest, while WornBy, HolderOf and Seen read the outcome from the
 * live units.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A bear in a room with garments of every kind, the four mannequins, a hat stand, a bed and an eyelid brush.</summary>
public abstract class WardrobeTest : PlayTest
{
    protected const int Room = 1, Elsewhere = 2, Floor = 10, Bed = 11, HatStand = 12, Brush = 13, Cup = 14, Sofa = 15;
    protected const int Hat = 21, Cap = 22, Glasses = 23, Mask = 24, Scarf = 25, Dress = 26, Shorts = 27, Cape = 28, Fairy = 29, Ghost = 30;
    /// <summary>
    /// Gown is a second unit on the dress's wear row, with a name of its own, so that
    /// defaultWears=gown doesn't name the dress lying on the floor.
    /// </summary>
    protected const int Mannequin = 41, DressForm = 42, WoodenHead = 43, NeckStand = 44, Gown = 45;
    const int BearUnit = 111001;

    /// <summary>
    /// Rows and drawings count pixels downwards, the world counts units of 100 pixels upwards. The
    /// floor's shape from 270 to 540 is thus -2.7 to -5.4 here, and y = -3 lies on it.
    /// </summary>
    protected static readonly Vector2 Standing = new(0, -3);

    // The bear's parts, seen from where it stands
    protected static readonly Vector2 Belly = new(0, 0.5f), Hand = new(0.95f, 0.8f), Eyes = new(0, 1.9f), AboveHead = new(0, 2.9f);

    protected WardrobeTest()
    {
        DrawEverything();
        // In the roleNodes of clothes, commas part five places: body, l_arm, r_arm, l_leg, r_leg.
        // An empty or missing place leaves the bear's own part alone, 0 takes off the shirt there
        // without a picture in its stead, and -1 hides the limb too. So the dress covers body and
        // l_arm, bares r_arm, swaps l_leg for x/leg and leaves r_leg as it is. For hats, glasses,
        // mask and scarf, roleNodes is the offset from the part they hang on, such as 0;1;0.
        Write("room.rows", $"""
            preset piece
              dragger ActiveDragger DragColliderNode=collider
              rollback Placer
            preset garment
              holder PileClothes 1  holdAreaType=2
              dragger PassiveDragger DragColliderNode=collider
              rollback Placer
            preset floor
              holder DropperBase 2  holdAreaType=2

            wear 1001 hat  unitNodes=16|x/fore,0|x/back|p:0.1;0.3,16|x/stone|s:0.5;0.5;1  roleNodes=0;1;0
            wear 1002 cap  baseInfoId=hat
            wear 2001 glasses  unitNodes=11|x/stone  roleNodes=0;0;0
            wear 3001 mask  unitNodes=12|x/stone  roleNodes=0;0;0
            wear 4001 scarf  unitNodes=9|x/stone  roleNodes=0;0;0
            wear 10001 dress  unitNodes=8|x/clothes  shelfNodes=x/clothes|p:0;-0.9  roleNodes=x/body,x/arm,0,x/leg|-1
            wear 10002 shorts  unitNodes=8|x/clothes  shelfNodes=x/leg  roleNodes=,,,x/leg,x/leg
            wear 10130 cape  unitNodes=8|x/clothes  shelfNodes=x/clothes  roleNodes=x/body  relatedStrVal=x/back|p:0;0.2
            wear 10155 fairy  unitNodes=8|x/clothes  shelfNodes=x/clothes  roleNodes=x/body  relatedStrVal=x/back,x/wing
            wear 10095 ghost  unitNodes=8|x/clothes  shelfNodes=x/clothes  roleNodes=17|0|x/body,8|-1|x/arm

            {Piece(Hat, "hat", "piece", "head=yes")}
            {Piece(Cap, "cap", "piece")}
            {Piece(Glasses, "glasses", "piece", "hand=no")}
            {Piece(Mask, "mask", "piece")}
            {Piece(Scarf, "scarf", "piece")}
            {Piece(Dress, "dress", "garment")}
            {Piece(Shorts, "shorts", "garment")}
            {Piece(Cape, "cape", "garment")}
            {Piece(Fairy, "fairy", "garment")}
            {Piece(Ghost, "ghost", "garment")}
            {Piece(Gown, "dress", "garment").Replace($"{Gown} dress", $"{Gown} gown")}

            unit {BearUnit} bear view=Role
              dragger RoleDragger
              holder RoleHolder 1
              placer RolePlacer holdAreaType=0,2
            role 11 bear roleType=INIT_ANIMAL_ROLE isRealRole=1 tazuUnitId=bear
            role 41 mannequin tazuUnitId=mannequin defaultWears=gown

            scene {Elsewhere} Elsewhere  drawing=room camera=0 range=-1000,1000
              unit 9 other_floor  drawing=floor
                is floor

            scene {Room} Room  drawing=room camera=0 range=-1000,1000
              unit {Floor} floor  order=30
                holder DropperBase 1  holdAreaType=2
                  unit hat  at=-800,480
                  unit cap  at=-650,480
                  unit glasses  at=-500,480
                  unit mask  at=-400,480
                  unit scarf  at=-300,480
                  unit dress  at=-150,480
                  unit shorts  at=150,480
                  unit cape  at=300,480
                  unit fairy  at=450,480
                  unit ghost  at=600,480
                  unit {Brush} brush  at=720,480 drawing=thing
                    dragger RoleMakeUp
                    placer RoleRelatedPlacer holdAreaType=0,2
                    rollback Placer
                  unit {Cup} cup  at=820,480 drawing=thing
                    dragger Normal
                    placer RoleRelatedPlacer holdAreaType=0,2 head=yes
              unit {Bed} bed  at=0,-200 order=10 drawing=seat
                holder RoleBed 1  area=area holdAreaType=0 angle=90
              unit {Sofa} sofa  at=400,100 order=10 drawing=seat
                holder ReplaceHolder 1  area=area holdAreaType=0 isRoleOnly=1
              unit {HatStand} hat_stand  at=700,-200 order=10 drawing=seat
                holder ReplacedOnce_HatOnly 1  area=area holdAreaType=0 roles=no
              unit {Mannequin} mannequin  at=-700,280 order=20 drawing=dummy view=NormalFakeRole
                dragger FakeRoleDragger
                holder FakeRoleHolder 1
              unit {DressForm} dress_form  at=-400,280 order=20 drawing=dummy view=NoHeadEmptyRoleModel
                dragger EmptyBodyNoHeadFakeRole
                holder NoHeadEmptyBodyFakeRole 1
              unit {WoodenHead} wooden_head  at=-700,-100 order=20 drawing=dummy view=NoBodyEmptyHeadRoleModel
                dragger EmptyHeadNoBodyFakeRole
                holder OnlyHeadwearRoleModelHolder 1
              unit {NeckStand} neck_stand  at=-400,-100 order=20 drawing=dummy view=NeckOnlyFakeRole
                dragger NeckOnlyFakeRoleDragger
                holder NeckOnlyFakeRole 1
            """);
        Build();
        Open();
        Enter(Room);
        BringBear();
    }

    /// <summary>
    /// Looked up anew at each use, because a reference kept across Reopen could still point at the
    /// bear of the earlier game.
    /// </summary>
    protected static TazuHolderRoleNew Bear => TazuHolderRoleNew.AllRoles.Find(role => role.TazuUnitCfg.id == BearUnit)!;

    protected static TazuRoleView.AbsRoleBody Body => Bear.RoleUnitView!.MainBody;

    protected void BringBear()
    {
        Game.AddRoleBaseDataToScene(Bear.Outermost, Game.CurScene!);
        Bear.UnitView.TrsTazu.Position = new Vector3(Standing, 0);
        Bear.Outermost.GetTargetBehaviourDecorator<TazuPlacerRole>()!.FallOff();
        Ticks(60);
    }

    protected static int[] WornBy(ITazuUnit wearer) =>
        [.. wearer.GetTargetBehaviourDecorator<TazuHolderRoleNew>()!.RoleWears.Values.Select(wear => wear.TazuUnitCfg.id)];

    /// <summary>
    /// Null means that nothing holds the thing. One that lies on the ground answers Floor, since
    /// the floor is a holder too.
    /// </summary>
    protected static int? HolderOf(int thing) =>
        Unit(thing).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder?.TazuUnitCfg.id;

    /// <summary>Lets a thing go with its foot over a place, and waits until all has come to rest.</summary>
    protected void Carry(int thing, Vector2 place)
    {
        Finger().TakeHold(Unit(thing)).Carry(place).LetGo();
        Ticks(90);
    }

    /// <summary>
    /// Each garment comes to rest before the next is carried, so a later one can push out an
    /// earlier one. Whether the bear took it is not checked here; that is left to the test.
    /// </summary>
    protected void PutOn(params int[] things)
    {
        foreach (var thing in things) Carry(thing, PlaceOf(Bear) + Belly);
    }

    /// <summary>The names of the pictures that are painted of a unit and of all that it wears, from back to front.</summary>
    protected static string[] Seen(ITazuUnit unit) =>
    [
        .. from sprite in unit.UnitView.TrsTazu.GetAllBelow<Sprite>()
           where sprite is { Enabled: true, Picture: not null }
           orderby sprite.Order
           select NameOf(sprite),
    ];

    /// <summary>A garment's picture goes by its own name; one of a body by the part on which it is.</summary>
    static string NameOf(Sprite sprite) => (sprite.Picture!.Address.Split('/'), sprite.Node) switch
    {
        ([.., "x", var name], _) => $"x/{name}",
        (_, { Name: "clothes" } own) => $"own {own.Parent!.Parent!.Name}",
        (_, { Name: "unit" } bare) => bare.Parent!.Name,
        var (_, other) => other.Name,
    };

    /// <summary>
    /// Line breaks inside this string are not indented along with the room's text, so the two
    /// blanks count from the first column, where each use stands. The last argument switches single
    /// uses: head=yes lets the hat stand on top of a head, where the cap falls, and hand=no keeps
    /// the glasses out of the hand.
    /// </summary>
    static string Piece(int id, string wear, string preset, string uses = "") =>
        $"unit {id} {wear} drawing=piece\n  is {preset}\n  placer RoleRelated_RoleWear wear={wear} holdAreaType=0,2 {uses}";

    void DrawEverything()
    {
        Draw("common/TazuRoot", Part("SceenRoot") + Part("HideSceneRoot") + Part("TazuCam") + Part("defSp", Box(9, 9)) + Part("star_eff"));
        Draw("room");
        Draw("floor", Shape(-1200, 270, 1200, 540));
        Draw("thing", Box(40, 40) + Shape(-25, -50, 25, 0));
        Draw("seat", Part("area", Shape(-80, -80, 80, 60)));
        // The collider is a single pixel and there is no picture, so what is seen and the size
        // that can be touched must come from the garment's wear row.
        Draw("piece", Part("collider", Shape(0, 0, 1, 1)) + Part("sortpoint"));
        Draw("tazuscenedata/clothes/headwear/x", Part("fore", Box(120, 60)) + Part("back", Box(100, 50)) + Part("stone", Box(60, 20)));
        Draw("tazuscenedata/clothes/clothes/x", string.Concat(
            ((string[])["clothes", "body", "arm", "leg", "back", "wing"]).Select((name, index) => Part(name, Box(100 - index, 100)))));

        var headNodes = Part("clothes") + Part("eye", Shape(-60, -24, 60, 24), place: "0 -50") + Part("mouse", place: "0 -16");
        Draw("dummy", Part("pole", Box(10, 100)) + Part("collider", Shape(-80, -260, 80, 10)) + Part("storedRoot", place: "0 -10")
            + Part("bodyRoot", Part("body", Limb("body", false))
                + Part("head", Part("unit", Box(150, 120)) + headNodes, "0 -42"), "0 -100"));
        // The drop points of the tests depend on these shapes. With all places added up,
        // rarm_collider covers x 0.6 to 1.2 and y 0.4 to 1.1, which includes Hand, while the main
        // collider ends at x 0.8; at x 0.7 both are hit. The eyes span y 1.68 to 2.16, and top
        // spans 2.08 to 3.28, so AboveHead at 2.9 hits top but not the main collider, which ends
        // at 2.7.
        Draw("bear", Part("collider", Shape(-80, -270, 80, 0)) + Part("storedRoot") + Part("sitpoint", place: "0 -44") + Part("bodyRoot",
            Part("body", Limb("l_leg", false) + Limb("r_leg", false) + Limb("l_arm", true) + Limb("r_arm", true) + Limb("body", true)
                + Part("rarm_collider", Shape(60, -10, 120, 60)))
            + Part("head", Part("db_head", Part("face", Box(180, 128))) + headNodes
                + Part("top", Shape(-70, -60, 70, 60), "0 -126"), "0 -42"), "0 -100"));
        Write("bear.tree", "bodyRoot/head/db_head armature clips=bear reach=bodyRoot");
        // The looping clip turns the head by 8, so a garment that took over this tilt would fail
        // the test for sitting upright.
        Write("bear.clips", """
            moren,shuijiao 2 loop
            at           0
            head  turn   8

            huazhuang1,huazhuang2,huazhuang3,hold_still 3 once
            at           0
            face  tall   .9
            """);

        // NameOf relies on this nesting: a picture on clothes is named after its grandparent, as
        // in "own l_arm", and one on unit after its parent. Without a shirt the clothes node has
        // no picture, so a bare leg gives just one name.
        static string Limb(string name, bool hasShirt) =>
            Part(name, Part("unit", Box(30, 60) + Part("clothes", hasShirt ? Box(34, 30) : "") + Part("hand")));
    }

    /// <summary>A picture that stands on its 0,0.</summary>
    static string Box(int wide, int high) => $"""<rect x="{-wide / 2}" y="{-high}" width="{wide}" height="{high}"/>""";
}
