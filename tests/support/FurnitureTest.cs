using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The snail's house, with words to put up furniture, open its doors and put things into it.</summary>
public abstract class FurnitureTest : StoryTest
{
    protected const int House = 26;

    protected FurnitureTest()
    {
        PlayerManager.Instance.playerData.IfEditSceneGuide = true;
        Enter(House);
    }

    protected static bool IsFurnishing { set => ((EditTazuScene)Manager.CurScene!).InEditMode = value; }

    /// <summary>Pulls a piece out of the panel to a point of the screen, and goes on playing.</summary>
    protected ITazuUnit Put(int row, Vector2 to)
    {
        IsFurnishing = true;
        ITazuUnit? piece = null;
        var hearing = new Listeners(this);
        hearing.On(Events.EDIT_FURNITURE_ON_GENERATED, made => piece = Manager.AllUnitDict[made]);
        Events.GEN_FURNITURE_AT_SCREEN.Send(new(House, row, to));
        hearing.End();
        Events.GEN_FURNITURE_DRAGGING.Send(to);
        World.Tick();
        Events.GEN_FURNITURE_DRAG_END.Send(to);
        Do("wait 0.5");
        IsFurnishing = false;
        return piece!;
    }

    /// <summary>Lets a new thing go with its foot at a place of the room.</summary>
    protected ITazuUnit LetGoAt(Vector2 place, int thing, float seconds = 1)
    {
        var unit = TazuInteractUtils.Instance.GenerateSceneUnit(thing, Manager.CurScene)!;
        var view = unit.UnitView.TrsTazu;
        view.Position += new Vector3(place, 0) - unit.GetDragEndValidatePos();
        Events.DRAGGER_MOVE_END.Send(new(unit.UnitIndex, unit.GetDragEndValidatePos()));
        if (seconds > 0) Do($"wait {seconds}");
        return unit;
    }

    /// <summary>A door is a node "on" or "off", or the first child of one. Open drawers are in "front".</summary>
    protected static Node? DoorOf(ITazuUnit piece, string look)
    {
        var view = piece.UnitView.TrsTazu;
        var name = look == "on" && view.Find("front") != null ? "front" : look;
        return view.Subtree().Where(node => node.Name == name).SelectMany(node => node.Children.Prepend(node))
            .FirstOrDefault(leaf => leaf.Get<PolygonShape>() != null);
    }

    /// <summary>Taps the first door or drawer that shows this look; a piece without one is left alone.</summary>
    protected void TapDoor(ITazuUnit piece, string look)
    {
        if (DoorOf(piece, look) is not { Active: true } leaf) return;
        new Finger(World).Press(OnScreen(new(MiddleOf(leaf), 0))).LetGo();
        Do("wait 0.1");
    }

    /// <summary>The middle of a node's first outline.</summary>
    protected static Vector2 MiddleOf(Node node)
    {
        var corners = node.Get<PolygonShape>()!.Paths[0];
        return node.PointToWorld(corners.Aggregate(Vector2.Add) / corners.Length);
    }

    protected static string HolderOf(ITazuUnit unit) => unit.ifDisposed ? "gone" : unit.Holder()?.TazuUnitCfg.unitName ?? "nobody";
}
