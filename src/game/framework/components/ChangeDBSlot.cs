using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// A tool for whoever draws characters: shows one look of a slot from the beginning, whatever the drawing shows. A name that the slot
/// doesn't have leaves it empty.
/// </summary>
public sealed class ChangeDBSlot : Script, IConfigurable
{
    public string slotname { get; set; } = "";

    public string display { get; set; } = "";

    public void Read(Settings settings) => (slotname, display) = (settings.Text("slot"), settings.Text("look"));

    protected override void Start() => ChangeSlot();

    public void ChangeSlot()
    {
        if (Node.Get<Armature>()?.Slot(slotname) is { } slot) slot.Index = slot.IndexOf(display);
    }
}
