using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Brings back what a save has outside the room, where no finger gets at it. No child can put a thing there, but a file that was changed
/// by hand may say so and make sense otherwise.
/// </summary>
static class StrayThings
{
    /// <summary>World units by which things may hang over the edge of the picture.</summary>
    const float Overhang = 1;

    /// <summary>Lets the things fall to the floor, at the end of the room that is nearest. Call it when the floors save.</summary>
    public static void BringBack(ITazuScene scene)
    {
        var room = TazuInteractManager.Instance.Room;
        foreach (var unit in scene.SceneUnitDict.Values.ToArray())
        {
            if (unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is not { PlacerHolder: { } holder } placer) continue;
            var place = placer.RestingPlace;
            if (!IsOutside(place) || IsOutside(holder.UnitView.TrsTazu.Position)) continue;    // part of a machine

            Log.Info($"{unit} lay outside the room");
            var inside = Vector2.Clamp(place.AsVector2(), room.Min + new Vector2(Overhang), room.Max - new Vector2(Overhang));
            unit.UnitView.TrsTazu.Position = new Vector3(inside, place.Z);
            placer.FallOff();
        }

        bool IsOutside(Vector3 place) =>
            Vector2.Distance(place.AsVector2(), Vector2.Clamp(place.AsVector2(), room.Min, room.Max)) > Overhang;
    }
}
