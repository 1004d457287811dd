using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Desktop;

/// <summary>Fills a room with furniture: each piece is pulled out of the panel and let go where it may find a place.</summary>
static class Furnisher
{
    const float SecondsOnTheWay = 0.2f, SecondsOfFall = 1;
    const int MostTries = 400;

    static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>How many have a place. What floats is thrown away in the end.</summary>
    static int Placed => GenEditBorder_CB.BorderCountDict.GetValueOrDefault(Game.CurScene!.TazuSceneCfg.id)
        - (TazuHolderFloating_EditMode.CurFloatingHolder?.ContainedUnits.Count ?? 0);

    /// <param name="wait">Plays so many seconds.</param>
    /// <exception cref="FormatException">The room can't be furnished, or has no place for so much.</exception>
    public static void Fill(Action<float> wait)
    {
        if (Game.CurScene is not EditTazuScene room) throw new FormatException("this room can't be furnished");
        var offered = DataManager.Instance.p_editFurniture!.Dict.Values
            .Select(piece => piece.relatedUnitId).Where(unit => unit != 0).ToList();
        room.InEditMode = true;
        var (left, right) = (Game.CameraAdaptRealRange.X, Game.CameraAdaptRealRange.Y);
        for (var i = 0; Placed < GameConfig.EDIT_SCENE_MAX_FURNITURE_NUMBER; i++)
        {
            if (i == MostTries) throw new FormatException($"the room has no place for more than {Placed} pieces");
            Events.REDIRECT_TAZUCAM_POS.Send(left + i * 3.7f % (right - left));
            Put(room, offered[i % offered.Count], wait);
        }
        room.InEditMode = false;
    }

    static void Put(EditTazuScene room, int unit, Action<float> wait)
    {
        ITazuUnit? piece = null;
        var hearing = new Listeners(room);
        hearing.On(Events.EDIT_FURNITURE_ON_GENERATED, index => piece = Game.AllUnitDict[index]);
        Events.GEN_FURNITURE_AT_SCREEN.Send(new(room.TazuSceneCfg.id, unit, OnScreen(0)));
        hearing.End();
        var place = OnScreen(HeightOf(piece));
        Events.GEN_FURNITURE_DRAGGING.Send(place);
        wait(SecondsOnTheWay);
        Events.GEN_FURNITURE_DRAG_END.Send(place);
        wait(SecondsOfFall);
    }

    static float HeightOf(ITazuUnit? piece) => piece?.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() switch
    {
        TazuPlacerWallBased_EditMode => 1,
        TazuPlacerTopLight_EditMode => 4.8f,
        _ => -3.5f,
    };

    static Vector2 OnScreen(float height) => Game.TazuCam.WorldToScreen(new Vector3(Game.TazuCam.Node.Position.X, height, 0));
}
