namespace QuorrinWorld.Engine;

/// <summary>Toggles that exclude each other: switching one on switches the others off.</summary>
public sealed class ToggleGroup : Component, IConfigurable
{
    List<Toggle> toggles = [];

    /// <summary>Whether all toggles of the group may be off.</summary>
    public bool AllowsAllOff { get; set; }

    public void Read(Settings settings) => AllowsAllOff = settings.Has("loose");

    public bool AnyOn => toggles.Exists(toggle => toggle.IsOn);

    /// <summary>Switches all toggles off, also in a group that needs one to be on.</summary>
    public void SetAllOff()
    {
        var allowed = AllowsAllOff;
        AllowsAllOff = true;
        foreach (var toggle in toggles.ToArray()) toggle.IsOn = false;
        AllowsAllOff = allowed;
    }

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Whether a toggle must stay on because no other is on.</summary>
    internal bool Keeps(Toggle toggle) => !AllowsAllOff && IsLive && !toggles.Exists(other => other != toggle && other.IsOn);

    internal void SwitchOffOthers(Toggle toggle)
    {
        foreach (var other in toggles.ToArray())
            if (other != toggle) other.IsOn = false;
    }

    protected internal override Component CopyFor(Node node)
    {
        var copy = (ToggleGroup)base.CopyFor(node);
        copy.toggles = [];
        return copy;
    }
}
