namespace QuorrinWorld.Engine;

/// <summary>A switch that stays as it was pressed. It shows its child "on" or "off".</summary>
public class Toggle : Component, IPointerListener
{
    /// <summary>Told the new value, whoever changed it.</summary>
    public event Action<bool>? Changed;

    public bool Interactable { get; set; } = true;

    public bool IsOn { get; set; }

    /// <summary>Of the toggles in one group only one is on.</summary>
    public ToggleGroup? Group { get; set; }

    public virtual void Click(PointerEvent pointer) => throw new NotImplementedException();

    public bool OnPointer(PointerPhase phase, PointerEvent pointer) => throw new NotImplementedException();
}

/// <summary>Toggles that exclude each other.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>The one that is on can be switched off again.</summary>
    public bool AllowsAllOff { get; set; }

    public bool AnyOn => throw new NotImplementedException();

    public void SetAllOff() => throw new NotImplementedException();
}
