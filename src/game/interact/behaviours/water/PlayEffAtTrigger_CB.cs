using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Waves that splash: a tap plays an effect at the finger.</summary>
[Reads("effect", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuEffectItem))]
public sealed class PlayEffAtTrigger_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() =>
        OnTap(gesture => TazuEffectManager.Instance.PlayEffAtPos(Row.relatedIntVal, new Vector3(gesture.WorldPos, View.Position.Z)));
}
