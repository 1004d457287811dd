using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Furniture that does something when it is touched in play, and only moves while the room is edited.</summary>
public class ToyFurnitureTests : PlayTest
{
    const int Room = 1, Table = 11, Bird = 12, Lamp = 13, Pet = 14, Sparkler = 15, Shelf = 16, MusicBox = 17;
    const int Song = 31, Bark = 32, Hiss = 33, Tune = 34, Waltz = 100013;

    public ToyFurnitureTests()
    {
        const string Disc = """<circle r="40"/>""";
        var touch = Disc + Shape(-40, -40, 40, 40);
        Draw("room");
        Draw("common/floor_shadow", Disc);
        Draw("floor", """<polygon class="collider" points="-1900,400 1900,400 1900,100 -1900,100"/>""");
        Draw("table", touch + Part("floorbounds", Shape(-40, 0, 40, 40), isOff: true) + Part("notes"));
        Draw("bird", touch + Part("collider", Shape(-20, -20, 20, 20)) + Part("body", Disc));
        Draw("lamp", touch + Part("target", Disc));
        Draw("pet", touch);
        Draw("sparkler", touch + Part("eff"));
        Draw("shelf", touch + Part("bulb", Disc));
        Draw("musicbox", touch
            + Part("key1", """<circle cx="-20" r="15"/>""" + Part("switch", Disc))
            + Part("key2", """<circle cx="20" r="15"/>""" + Part("switch", Disc)));
        Write("musicbox.tree", "/ musicbox keys=key1,key2");
        Write("table.tree", "notes particles rate=10");
        Write("sparkler.tree", "eff particles rate=10 waits");
        Write("bird.tree", "/ armature clips=bird");
        Write("bird.clips", "hd_red 1 loop\nat 0 .5\nbody turn 0 9\n\ndj_red .5 once\nat 0 .5\nbody y 0 -9\n");
        Write("shelf.tree", "/ animator clips=shelf play=idle");
        Write("shelf.clips", "idle 1 loop\nat 0 .5\nbulb alpha 1 0\n\nstop 1 loop\nat 0 .5\nbulb alpha 1 1\n");
        foreach (var sound in (string[])["song", "bark", "hiss", "tune", "waltz"]) Write($"{sound}.wav", Wav.File(44100, _ => 0.5f));
        Write("room.rows", $"""
            audio {Song} song
            audio {Bark} bark
            audio {Hiss} hiss
            audio {Tune} tune
            audio {Waltz} waltz

            preset toy
              placer RoleRelatedPlacer holdAreaType=0,2
              rollback Placer

            scene 1 Room sceneType=Edit drawing=room music=tune range=-600,600
              unit 2 floor order=3
                holder DropperBase_Editmode 1 holdAreaType=2
              unit {Table} table at=-600,200 order=10
                dragger EditTable2 song=song
              unit {Bird} bird at=-400,-200 order=10
                dragger EditPetDeco5
              unit {Lamp} lamp at=-200,200 order=10
                dragger EditLight2
                is toy
              unit {Pet} pet at=0,200 order=10
                dragger EditDraggerHousePet sounds=bark
                is toy
              unit {Sparkler} sparkler at=200,200 order=10
                dragger EditDraggerPlayEff relatedIntVal={Hiss}
                is toy
              unit {Shelf} shelf at=400,200 order=10
                dragger Edit_AreaDropperWithLight
              unit {MusicBox} musicbox at=550,200 order=10
                dragger Edit_FloorBasedSound
                rollback Placer
            """);
        Build();
        Open();
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(Room);
    }

    static bool IsFurnishing { set => ((EditTazuScene)Game.CurScene!).InEditMode = value; }

    static T In<T>(int unit) where T : Component => Unit(unit).UnitView.TrsTazu.GetBelow<T>(inactiveToo: true)!;

    [Fact]
    public void A_table_sings_to_the_end_of_its_song_in_play_only()
    {
        Tap(Unit(Table));
        Tap(Unit(Table));
        Assert.Equal((1, true), (Sounds.Count(sound => sound == Song), In<Particles>(Table).IsPlaying));
        Ticks(90);
        Assert.DoesNotContain(Song, Sounds);
        IsFurnishing = true;
        Tap(Unit(Table));
        Assert.DoesNotContain(Song, Sounds);
    }

    [Fact]
    public void A_music_box_plays_while_a_key_is_down_and_gives_the_room_its_music_back()
    {
        var music = GameCore.Modules.AudioModule;
        var box = In<SoundCtrl>(MusicBox);
        var tapped = new List<int?>();
        foreach (var key in (int[])[0, 1, 1, 0])
        {
            Tap(box.Buttons[key].Root.Get<Sprite>()!.Bounds.Center);
            tapped.Add(music.CurBgm?.Index.AudioCfgID);
        }
        Assert.Equal([Waltz, Waltz, Tune, Waltz], tapped);
        Events.TRY_ROLLBACK_TARGET_UNIT.Send(Unit(MusicBox).UnitIndex);
        Ticks(5);
        Assert.Equal(Tune, music.CurBgm?.Index.AudioCfgID);
    }

    [Fact]
    public void A_bird_hops_once_at_each_tap()
    {
        var bird = In<Armature>(Bird);
        Assert.Equal("hd_red", bird.LastClip);
        Tap(Unit(Bird));
        Assert.Equal("dj_red", bird.LastClip);
        Ticks(40);
        Assert.Equal("hd_red", bird.LastClip);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Toys_are_carried_and_played_with_in_both_states(bool isFurnishing)
    {
        IsFurnishing = isFurnishing;
        var light = Unit(Lamp).UnitView.TrsTazu.Find("target")!;
        Drag(Unit(Lamp), new(-3, -3));
        Assert.True(light.Active);
        Tap(Unit(Lamp));
        Assert.False(light.Active);
        Assert.NotEqual(-2, PlaceOf(Unit(Lamp)).X);

        Tap(Unit(Pet));
        Tap(Unit(Pet));
        Assert.Single(Sounds, Bark);

        var finger = Finger().TakeHold(Unit(Sparkler)).Carry(new(3, 0));
        Assert.True(In<Particles>(Sparkler).IsPlaying);
        Assert.Contains(Hiss, Sounds);
        finger.LetGo();
        Assert.DoesNotContain(Hiss, Sounds);
    }

    [Fact]
    public void The_lights_of_a_shelf_stand_still_while_it_can_be_moved()
    {
        IsFurnishing = true;
        Ticks(70);
        Assert.Equal("stop", In<Animator>(Shelf).State);
        IsFurnishing = false;
        Ticks(70);
        Assert.Equal("idle", In<Animator>(Shelf).State);
    }
}
