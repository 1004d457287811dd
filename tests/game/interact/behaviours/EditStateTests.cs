/*
 * Checks how furniture behaves in a room that can be switched between editing and playing. The
 * constructor builds a room with a door, a chair and a darkness, while lamps and further pieces
 * are generated in the tests. Small decorators at the end of the class are wrapped round the chair
 * to try selection, taps and messages in isolation. Scene.InEditMode changes the mode, and Send
 * delivers the events by which pieces learn of creation, deletion and a change of mode.
 */
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class EditStateTests : PlayTest
{
    const int Room = 1, Door = 101, Chair = 102, Darkness = 103, Lamp = 104;
    const int IsFurnitureDoor = 7962001, IsDarkness = 7006001, IsFurnitureLamp = 7983001, IsShelf = 2006001;

    public EditStateTests()
    {
        Toys.Unit(Door, "door", new(0, 0), [IsFurnitureDoor], "on", "off");
        Toys.Unit(Chair, "chair", new(3, 0), []);
        Toys.Add(new tazuCustomBehaviourItem { id = IsFurnitureDoor, relatedIntVal = (int)ESwitchState.Off });
        Toys.Unit(Darkness, "darkness", new(0, 0), Vector2.Zero, [IsDarkness]);
        Toys.Unit(Lamp, "lamp", new(-3, 0), Vector2.Zero, [IsFurnitureLamp], "target", "trigger");
        Toys.Add(new tazuCustomBehaviourItem { id = IsDarkness });
        // The lamp starts lit, with a weight of 3 given as text.
        Toys.Add(new tazuCustomBehaviourItem { id = IsFurnitureLamp, relatedIntVal = 1, relatedStrVals = ["3"] });
        Toys.Draw("room", Vector2.Zero);
        Toys.Add(new tazuSceneItem
        {
            id = Room,
            sceneType = (int)ETazuSceneType.Edit,
            sceneTemplate = "room",
            camRange = "-10;10",
            sceneUnits = [Door, Chair, Darkness],
        });
        Open();
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(Room);
    }

    /// <summary>
    /// Looked up afresh on each use, so after Leave and Enter it is the new scene; a test that
    /// needs the old one has to keep it.
    /// </summary>
    static EditTazuScene Scene => (EditTazuScene)Game.CurScene!;

    static SameLayerDoorTrigger_CB TheDoor => Unit(Door).GetTargetBehaviourDecorator<SameLayerDoorTrigger_CB>()!;

    [Fact]
    public void A_door_in_furniture_opens_only_outside_edit_mode()
    {
        Scene.InEditMode = true;
        Tap(TheDoor);
        Assert.Equal(ESwitchState.Off, TheDoor.SwitchState);

        Scene.InEditMode = false;
        Tap(TheDoor);
        Assert.Equal(ESwitchState.On, TheDoor.SwitchState);
    }

    [Fact]
    public void A_lamp_that_is_put_up_brightens_the_room_with_its_own_weight()
    {
        var darkness = Unit(Darkness).UnitView.TrsTazu.Get<Sprite>()!;
        Assert.Equal(0.25f, darkness.Alpha, 4);

        var lamp = TazuInteractUtils.Instance.GenerateNewUnit(Lamp, Scene, null, ifSceneUnit: true)!;
        TazuInteractUtils.Instance.GenerateNewUnit(Lamp, Scene, null, ifSceneUnit: true);
        // The darkness fades, so its alpha is read 15 ticks after a change.
        Ticks(15);
        Assert.Equal(0, darkness.Alpha, 4);

        lamp.GetTargetBehaviourDecorator<ClickChangeLightIntensity_CB>()!.ShowState = false;
        Ticks(15);
        // The two lamps weigh the same, so switching one off brings back half of the 0.25.
        Assert.Equal(0.125f, darkness.Alpha, 4);
    }

    [Fact]
    public void A_room_left_in_edit_mode_starts_in_play_and_its_old_self_is_not_heard()
    {
        var earlier = Scene;
        earlier.InEditMode = true;
        Leave();
        Enter(Room);
        // The event carries the scene that was left, which is still in edit mode. The door belongs
        // to the new scene and must not react.
        Send(Events.CHANGE_EDIT_SCENE_EDIT_MODE, earlier);
        Assert.False(TheDoor.InEditState);
    }

    [Fact]
    public void Naming_the_interface_is_enough_to_hear_of_own_creation_and_of_every_deletion()
    {
        // Furniture subscribes to nothing itself; implementing ITazuEdit is enough to have its
        // handlers called.
        var chair = Unit(Chair).With(unit => new Furniture(unit));
        Send(Events.EDIT_FURNITURE_ON_GENERATED, TheDoor.UnitIndex);
        Send(Events.EDIT_FURNITURE_ON_GENERATED, chair.UnitIndex);
        Send(Events.BEGIN_TO_DELETE_EDIT_UNIT, TheDoor.UnitIndex);
        // The door's creation isn't reported to the chair, but its deletion is.
        Assert.Equal(["generated", $"deleting {TheDoor.UnitIndex}"], chair.Told);
    }

    [Fact]
    public void A_piece_that_is_made_while_the_room_is_edited_knows_of_it()
    {
        Scene.InEditMode = true;
        // The mode was changed before this door existed, so it can't have heard the event and must
        // take the mode from the scene when it is made.
        var door = TazuInteractUtils.Instance.GenerateNewUnit(Door, Scene, null, ifSceneUnit: true)!;
        Assert.True(door.GetTargetBehaviourDecorator<SameLayerDoorTrigger_CB>()!.InEditState);
    }

    [Theory]
    [InlineData(false, false, "switch")]
    [InlineData(false, true, "switch")]
    [InlineData(true, false, "whole")]
    [InlineData(true, true, "")]
    public void Furniture_is_found_by_its_drag_collider_alone_while_the_room_is_edited(bool edits, bool isLocked, string found)
    {
        // Button is wrapped last, so its CanBeSelected is the one asked, with Mover beneath it
        // supplying the drag collider and the lock.
        var piece = Unit(Chair).With(unit => new Mover(unit)).With(unit => new Button(unit));
        Scene.InEditMode = edits;
        Dragger(piece).CanBeDragged = !isLocked;
        // Both shapes are tried and the names joined, so finding the two together would give
        // "wholeswitch" and fail.
        string[] shapes = [IsFound(Dragger(piece).DragCollider!) ? "whole" : "", IsFound(piece.Switch) ? "switch" : ""];
        Assert.Equal(found, string.Concat(shapes));

        bool IsFound(TouchShape shape) => piece.CanBeSelected(new(piece.UnitIndex, new RayHit(shape, Vector2.Zero, 0)), []);
    }

    [Fact]
    public void A_bell_on_furniture_rings_in_play_only_and_not_while_it_is_locked()
    {
        // Bell has no selection rule of its own, so this shows what a piece gets by default.
        var chair = Unit(Chair).With(unit => new Mover(unit)).With(unit => new Bell(unit));
        Tap(chair);
        Assert.Equal(1, chair.Rings);

        Scene.InEditMode = true;
        Tap(chair);
        Assert.Equal(1, chair.Rings);

        Scene.InEditMode = false;
        // Back in play, the lock alone has to keep the bell silent.
        Dragger(chair).CanBeDragged = false;
        Tap(chair);
        Assert.Equal(1, chair.Rings);
    }

    /// <summary>
    /// Finds the dragger within the wrapped unit, whatever decorator is outermost.
    /// </summary>
    static TazuDraggerDecorator Dragger(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!;

    /// <summary>Moves a piece of furniture in edit mode, and refuses every touch in play.</summary>
    sealed class Mover(ITazuUnit inner) : TazuDraggerDecorator(inner, 0), ITazuEdit, IEditDragger
    {
        public override TouchShape? DragCollider => View.Get<TouchShape>();

        public Vector3 RedirectUnitPos() => View.Position;

        /// <summary>
        /// evenIfLocked lets a locked piece pass here. In the theory it is Button that turns it
        /// away, as its own call leaves that argument out.
        /// </summary>
        public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
            SelectsFurniture(hit, inPlay: false, evenIfLocked: true);
    }

    /// <summary>Furniture with a selection rule of its own.</summary>
    sealed class Button(ITazuUnit inner) : TazuBehaviourDecoratorBase(inner, 0), ITazuEdit
    {
        /// <summary>
        /// Belongs to no node; the test passes it to CanBeSelected in a hit that it makes itself.
        /// </summary>
        public TouchShape Switch { get; } = new PolygonShape();

        public override void InitBehaviour() { }

        /// <summary>
        /// In play just the switch counts, so a hit on the drag collider is refused.
        /// </summary>
        public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
            SelectsFurniture(hit, inPlay: hit.value.Shape == Switch);
    }

    sealed class Bell(ITazuUnit inner) : TazuBehaviourDecoratorBase(inner, 0), ITazuEdit
    {
        public int Rings { get; private set; }

        public override void InitBehaviour() => OnTap(() => Rings++);
    }

    [Fact]
    public void A_shelf_from_the_panel_begins_like_one_that_was_loaded_with_its_room()
    {
        // The shelf is added after the room has loaded, so it has missed that moment and begins on
        // its own creation event instead. The door's event must not start it.
        var shelf = Unit(Chair).With(unit => new Shelf(unit));
        Send(Events.EDIT_FURNITURE_ON_GENERATED, TheDoor.UnitIndex);
        Assert.False(shelf.HasBegun);
        Send(Events.EDIT_FURNITURE_ON_GENERATED, shelf.UnitIndex);
        Assert.True(shelf.HasBegun);
    }

    sealed class Shelf(ITazuUnit inner) : TazuHolderNormal(inner, IsShelf), ITazuEdit
    {
        public bool HasBegun { get; private set; }

        protected override void OnSceneLoadedExtraHandle() => HasBegun = true;
    }

    sealed class Furniture(ITazuUnit inner) : TazuBehaviourDecoratorBase(inner, 0), ITazuEdit
    {
        /// <summary>
        /// Keeps the messages in order of arrival, so the test checks sequence as well as content.
        /// </summary>
        public List<string> Told { get; } = [];

        public override void InitBehaviour() { }

        public override void OnGeneratedHandle() => Told.Add("generated");

        public override void ReadyToDeleteHandle(TazuIndex furniture) => Told.Add($"deleting {furniture}");
    }
}
