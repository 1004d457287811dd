using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>
/// A behaviour that acts differently while its room is in edit mode. Naming this interface is all it takes: the behaviour
/// base then keeps <see cref="InEditState"/> current, keeps taps from the class while the room is being edited, and calls the three
/// handlers, which the class may override.
/// </summary>
public interface ITazuEdit
{
    /// <summary>Whether the unit's room is being edited.</summary>
    bool InEditState { get; }

    /// <summary>A scene has announced its mode. Only the current scene's announcement changes <see cref="InEditState"/>.</summary>
    void OnEditStatChangedHandle(ITazuScene scene);

    /// <summary>This unit has just been created from the furniture panel.</summary>
    void OnGeneratedHandle();

    /// <summary>A piece of furniture, this unit or another, is about to be deleted.</summary>
    void ReadyToDeleteHandle(TazuIndex furniture);
}

/// <summary>A dragger that moves furniture in edit mode.</summary>
public interface IEditDragger
{
    /// <summary>The world position at which the dragged piece belongs in this tick.</summary>
    Vector3 RedirectUnitPos();
}
