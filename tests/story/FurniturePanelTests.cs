using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using Tab = QuorrinWorld.Interact.UITazuInteract.EditFurnitureType;

namespace QuorrinWorld.Tests;

/// <summary>A child pulls furniture out of the panel in the snail's house, and follows the guide of the first visit.</summary>
public class FurniturePanelTests : StoryTest
{
    const int House = 26;

    static readonly Vector2 Floor = new(700, 250), Bin = new(120, 980);

    static UITazuInteract Panel => (UITazuInteract)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.TazuInteract)!;

    static bool IsGuideOpen => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.EditSceneGuide) != null;

    static int Pieces => GenEditBorder_CB.BorderCountDict[House];

    static bool IsPanelIn => Panel.fadeAnim.TweenState == UITazuInteract.ITazuTween.ETweenState.End;

    void BeginToFurnish()
    {
        Do("scene 0");
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(House);
        Do("tap btn_edit");
        Do("wait 1");
    }

    void Open(Tab tab)
    {
        Do($"tap editbtns/{Panel.Furnitures[tab].Toggle.Node.Name}");
        Do("wait .2");
    }

    List<EFurNormal.FurnitureItem> Open(FurSubOptionItem kind)
    {
        kind.tg_option!.IsOn = true;
        Do("wait .2");
        return kind.AllFurnitures;
    }

    static Vector2 PlaceOf(Node cell) => GameCore.Modules.GuiModule.UICamera.WorldToScreen(cell.Position);

    Finger Drag(Vector2 from, Vector2 to)
    {
        var finger = new Finger(World).Press(from);
        for (var step = 1; step <= 20; step++) finger.Move(Vector2.Lerp(from, to, step / 20f));
        return finger;
    }

    void Carry(Vector2 from, Vector2 to)
    {
        Drag(from, to).LetGo();
        Do("wait 1.2");
    }

    [Fact]
    public void What_comes_with_presents_is_listed_once_they_have_been_received()
    {
        Assert.Empty(Given());
        Do("scene 0");
        Events.TRY_RECEIVE_COMMON_GIFT.Send(10028);
        Assert.Equal(["bud_armchair", "daisy_table", "ladybird_rug", "lily_lamp", "shell_cupboard", "tulip_bed"], Given());
        Do("scene 0");
        World.Preferences.Set("christmas2023", 1);
        Assert.Contains("winter_wardrobe", Given());

        IEnumerable<string> Given()
        {
            BeginToFurnish();
            var listed = new List<string>();
            foreach (var tab in Panel.Furnitures.Values.OfType<EFurNormal>())
            {
                Open(tab.FurType);
                listed.AddRange(tab.AllOptions.SelectMany(Open).Select(piece => piece.furnitureCfg)
                    .Where(row => row.productRelated != 0).Select(row => row.name));
            }
            return listed.Order();
        }
    }

    [Fact]
    public void A_piece_is_pulled_out_of_each_list()
    {
        BeginToFurnish();
        foreach (var tab in Panel.Furnitures.Values.OfType<EFurNormal>())
        {
            Open(tab.FurType);
            foreach (var kind in tab.AllOptions)
            {
                if (Open(kind) is not [var first, ..]) continue;
                var before = Manager.AllUnitDict.Keys.ToHashSet();
                var finger = Drag(PlaceOf(first.Obj!), Floor);
                Do("wait .4");
                Assert.False(IsPanelIn);
                Assert.Contains(Manager.AllUnitDict, unit =>
                    !before.Contains(unit.Key) && unit.Value.TazuUnitCfg.id == first.furnitureCfg.relatedUnitId);
                finger.LetGo();    // maybe into the toilet, and then it is gone
                Do("wait 1");
                Assert.True(IsPanelIn);
            }
        }
    }

    [Fact]
    public void The_tab_that_was_chosen_last_is_chosen_again_at_the_next_visit()
    {
        BeginToFurnish();
        Open(Tab.Woshi);
        Do("scene 0");
        Enter(House);
        Do("tap btn_edit");
        Do("wait 1");
        Assert.Equal(Tab.Woshi, AbsFurnitureClassify.CurActiveClassify!.FurType);
        Assert.True(Panel.Furnitures[Tab.Woshi].CurMainViewContent!.Node.ActiveInTree);
    }

    [Fact]
    public void Only_the_list_that_is_shown_has_pictures()
    {
        BeginToFurnish();
        Open(Tab.Woshi);
        Open(Tab.Keting);
        var tab = (EFurNormal)Panel.Furnitures[Tab.Keting];
        Open(tab.AllOptions[1]);
        var kinds = Panel.Furnitures.Values.OfType<EFurNormal>().SelectMany(each => each.AllOptions);
        var shown = kinds.SelectMany(kind => kind.AllFurnitures).Where(piece => piece.img_main!.Picture != null);
        Assert.Equal(tab.AllOptions[1].AllFurnitures, shown);
    }

    [Fact]
    public void A_finger_scrolls_the_list_until_it_crosses_its_left_edge()
    {
        BeginToFurnish();
        Open(Tab.Keting);
        var kind = ((EFurNormal)Panel.Furnitures[Tab.Keting]).AllOptions.First(kind => kind.subclassify.classifyname == "large");
        var first = Open(kind)[0].Obj!;
        var (before, place) = (Manager.AllUnitDict.Count, PlaceOf(first));
        var second = place - new Vector2(0, 200);
        var finger = Drag(second, new(1310, second.Y + 500));
        Do("wait .1");
        Assert.Equal(before, Manager.AllUnitDict.Count);
        Assert.True(PlaceOf(first).Y > place.Y + 100);
        finger.Move(new(1270, finger.Place.Y));
        Do("wait .1");
        Assert.Equal(before + 1, Manager.AllUnitDict.Count);
        finger.LetGo();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_another_finger_ends_furnishing_the_panel_stays_away_and_gives_nothing_more(bool isPulledOutBefore)
    {
        BeginToFurnish();
        Open(Tab.Keting);
        var (before, place) = (Pieces, PlaceOf(((EFurNormal)Panel.Furnitures[Tab.Keting]).AllOptions[0].AllFurnitures[0].Obj!));
        var finger = new Finger(World, number: 1).Press(place);
        if (isPulledOutBefore) PullOut();
        Do("tap btn_edit/img");
        Do("wait 1");
        if (!isPulledOutBefore) PullOut();
        finger.LetGo();
        Do("wait 1");
        Assert.False(IsPanelIn);
        Assert.Equal(before + (isPulledOutBefore ? 1 : 0), Pieces);

        void PullOut()
        {
            for (var step = 1; step <= 20; step++) finger.Move(Vector2.Lerp(place, Floor, step / 20f));
            Do("wait .5");
        }
    }

    [Fact]
    public void A_full_house_takes_nothing_more_until_a_piece_is_thrown_away()
    {
        BeginToFurnish();
        Open(Tab.Keting);
        var sofa = ((EFurNormal)Panel.Furnitures[Tab.Keting]).AllOptions[0].AllFurnitures[0];
        FillWith(sofa);
        Assert.True(Panel.Node.Find("tr/panelroot/main/full")!.Active);
        Carry(PlaceOf(sofa.Obj!), Floor);
        Assert.Equal(GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER, Pieces);

        ThrowAway(Manager.AllUnitDict[Manager.UnitsUnder(Floor)[0].key]);
        Assert.False(Panel.Node.Find("tr/panelroot/main/full")!.Active);
        Carry(PlaceOf(sofa.Obj!), Floor);
        Assert.Equal(GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER, Pieces);
    }

    void FillWith(EFurNormal.FurnitureItem sofa)
    {
        while (Pieces < GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER)
        {
            Events.GEN_FURNITURE_AT_SCREEN.Send(new(House, sofa.furnitureCfg.relatedUnitId, Floor));
            Events.GEN_FURNITURE_DRAG_END.Send(Floor);
        }
        Do("wait 1");
    }

    void ThrowAway(ITazuUnit piece)
    {
        var finger = new Finger(World).TakeHold(piece).Move(Bin);
        Do("wait .5");    // the bin comes in
        finger.LetGo();
        Do("wait 1");
    }

    // The guide

    /// <summary>Does what the hand shows, so many times.</summary>
    ITazuUnit? Follow(int steps)
    {
        Enter(House);
        Do("wait 1");
        if (steps == 0) return null;
        Do("tap btnedit");
        Do("wait 2");
        if (steps == 1) return null;
        var sofa = ((EFurNormal)Panel.Furnitures[Tab.Keting]).AllOptions[0].AllFurnitures[0];
        Carry(PlaceOf(sofa.Obj!), Floor);
        Do("wait 1.5");
        var made = Manager.CurScene!.SceneUnitDict.Values.Last(unit => unit.TazuUnitCfg.id == sofa.furnitureCfg.relatedUnitId);
        if (steps == 2) return made;
        ThrowAway(made);
        return made;
    }

    [Fact]
    public void Who_has_followed_the_guide_never_sees_it_again()
    {
        var sofa = Follow(steps: 3)!;
        Assert.True(sofa.ifDisposed);
        Assert.False(IsGuideOpen);
        Reopen();
        Enter(House);
        Assert.False(IsGuideOpen);
    }

    [Fact]
    public void In_a_full_house_the_guide_lets_a_piece_be_thrown_away()
    {
        BeginToFurnish();
        Open(Tab.Keting);
        FillWith(((EFurNormal)Panel.Furnitures[Tab.Keting]).AllOptions[0].AllFurnitures[0]);
        Do("scene 0");
        PlayerManager.Instance.playerData.IfEditSceneGuide = false;
        Follow(steps: 1);
        ThrowAway(Manager.AllUnitDict[Manager.UnitsUnder(Floor)[0].key]);
        Assert.Equal(GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER - 1, Pieces);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_guide_that_was_left_begins_anew_and_leaves_nothing_deaf(int steps)
    {
        Follow(steps);
        Assert.True(IsGuideOpen);
        Do("scene 0");
        Assert.False(IsGuideOpen);
        Enter(40);
        Do("tap btn_switch");
        Do("wait 1");
        Assert.Equal(UITazuInteract.ESwitchState.On, Panel.SwitchState);

        Assert.NotNull(Follow(steps: 2));
        Assert.True(IsGuideOpen);
    }
}
