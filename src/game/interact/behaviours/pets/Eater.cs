using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of those who live in a room and can be fed there.</summary>
[Reads("munch", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public abstract class Eater(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Eating = "eat";

    /// <summary>
    /// Shows that it tastes good, with the row's sound and the clip "eat", over whatever the eater is doing. It may lack either.
    /// </summary>
    public void Munch()
    {
        if (Row.relatedIntVals is [var sound, ..]) PlaySound(sound);
        if (View.GetBelow<Armature>() is { } body && body.Clips.Names.Contains(Eating)) body.FadeIn(Eating, 0, times: 1, layer: 1);
    }
}
