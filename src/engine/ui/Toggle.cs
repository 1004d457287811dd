namespace QuorrinWorld.Engine;

/// <summary>A switch that a click turns on and off. The toggle shows its look "on" or "off", and its mark while it is on.</summary>
public class Toggle : Pressable
{
    bool isOn;
    ToggleGroup? group;
    string mark = "";

    /// <summary>Raised with the new value, after a click or a change by code.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (value == isOn || !value && group?.Keeps(this) == true) return;
            isOn = value;
            if (Node != null) ShowState();
            if (isOn) group?.SwitchOffOthers(this);
            Changed?.Invoke(isOn);
        }
    }

    /// <summary>Only one toggle of a group is on. By default a toggle joins the nearest group among its ancestors.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    public override void Read(Settings settings) => (isOn, mark) = (settings.Has("on"), settings.Text("mark"));

    public override void Click(PointerEvent pointer) => IsOn = !IsOn;

    protected override void OnAdded()
    {
        ShowState();
        Group = group ?? Node.Parent?.GetAbove<ToggleGroup>();
    }

    void ShowState()
    {
        ShowLook(isOn);
        if (mark != "") Node.Find(mark)?.Active = isOn;
    }

    protected override void OnDestroyed() => Group = null;

    protected internal override Component CopyFor(Node node)
    {
        var copy = (Toggle)base.CopyFor(node);
        (copy.Changed, copy.group) = (null, null);
        return copy;
    }
}
