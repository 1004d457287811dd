using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// Does behind the first loading window what is slow the first time and quick ever after: a letter, a line, a photo, a save,
/// picking something up. Otherwise the game would stall when a child does it. Whatever else is slow only at its first use belongs
/// here too.
/// </summary>
static class Rehearsal
{
    /// <summary>Long enough to be painted, and over before the loading window goes.</summary>
    const float Seconds = 0.5f;

    static bool isOver;

    /// <summary>Plays in the middle of the room that has just loaded, if it is the first.</summary>
    public static void PlayOnce()
    {
        if (isOver || TazuInteractManager.Instance is not { CurScene: { } room, TazuCam: { } eye }) return;
        isOver = true;
        var stage = new Node("rehearsal", room.TazuScene) { Position = new Vector3(eye.View.Center, 0) };
        new Node("letters", stage).Add(new WorldText { Text = "Hello" });
        new Node("line", stage).Add(new Line { InWorldSpace = false, Points = { Vector2.Zero } });
        var photo = new Node("camera", stage).Add(new PhotoCamera { OrthographicSize = 0.1f }).Render();
        Snapshot.FromPng(photo.ToPng());
        SaveJson.WakeUp();
        foreach (var unit in room.SceneUnitDict.Values) LookForHitsAndFloor(unit);
        TakeOffLists(stage);
        stage.Run(Leave(stage));
    }

    /// <summary>The questions that are asked when a finger picks a thing up and lets it go. They change nothing.</summary>
    static void LookForHitsAndFloor(ITazuUnit unit)
    {
        TazuInteractManager.Instance.UnitsAt(unit.UnitView.TrsTazu.Position.AsVector2());
        unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.HasFloor();
    }

    /// <summary>What picking up does to a holder's lists, which the runtime compiles anew for each structure.</summary>
    static void TakeOffLists(Node thing)
    {
        new OrderedDictionary<TazuIndex, int> { [default] = 0 }.Remove(default);
        new OrderedDictionary<int, Node> { [0] = thing }.Remove(0);
        new OrderedDictionary<TazuIndex, Node>().ContainsKey(default);
    }

    static IEnumerator Leave(Node stage)
    {
        yield return Wait.Seconds(Seconds);
        stage.Destroy();
    }
}
