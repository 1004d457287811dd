using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Rows can only name classes of the game. A test that derives its own behaviour from a base adds it with this.</summary>
public static class TestBehaviours
{
    /// <summary>Stacks a behaviour on a live unit as its outermost one, as the unit factory would have.</summary>
    public static T With<T>(this ITazuUnit unit, Func<ITazuUnit, T> create) where T : TazuBehaviourDecoratorBase
    {
        var behaviour = create(unit);
        behaviour.InitBehaviour();
        TazuInteractManager.Instance.AllUnitDict[unit.UnitIndex] = behaviour;
        unit.UnitInScene!.SceneUnitDict[unit.UnitIndex] = behaviour;
        return behaviour;
    }
}
