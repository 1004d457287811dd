using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A part of a person's face that shows one of many displays, such as 26 eyes in a dozen colours. Only the chosen one is loaded.
/// </summary>
/// <remarks>
/// A display's name is the address of its picture, and perhaps the number of a colour: "…/eyes/round:3". The picture goes to the
/// node's child "own". The other children are the looks that clips borrow, such as shut eyes; they take the same colour.
/// </remarks>
/// <param name="colours">What a colour's number is added to, to give its row.</param>
public sealed class FaceSlot(Node node, int colours)
{
    public const char BeforeColour = ':';

    /// <summary>The displays that have been asked for so far.</summary>
    readonly List<string> displays = [];

    readonly Sprite own = (node.Find("own") ?? node).GetOrAdd<Sprite>();

    public Node Node => node;

    /// <summary>The display that is shown; -1 for none.</summary>
    public int Index
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            var (address, colour) = Split(Display ?? "");
            own.Picture = value < 0 ? null : Extensions.LoadAsset<Picture>(address);
            if (colour > 0) Dye(colours + colour);
        }
    } = -1;

    /// <summary>The name of the display that is shown; null for none.</summary>
    public string? Display => Index < 0 ? null : displays[Index];

    /// <summary>The world bounds of what is shown.</summary>
    public Box Bounds => own.Bounds;

    /// <summary>The index of the display with this name; -1 when there is no such picture.</summary>
    public int IndexOf(string? display)
    {
        if (string.IsNullOrEmpty(display) || !World.Current.Assets.Exists(Split(display).Address, typeof(Picture))) return -1;
        if (!displays.Contains(display)) displays.Add(display);
        return displays.IndexOf(display);
    }

    /// <summary>Shows the display with this name, or none when there is no such picture.</summary>
    public void Show(string? display) => Index = IndexOf(display);

    /// <summary>Gives all looks the colour of a row.</summary>
    public void Dye(int colorId)
    {
        foreach (var look in node.GetAllBelow<Sprite>(inactiveToo: true)) Dyes.Apply(look, colorId);
    }

    /// <summary>The colour is 0 when the name has none.</summary>
    static (string Address, int Colour) Split(string display) =>
        display.Split(BeforeColour) is [var address, var number] && int.TryParse(number, out var colour) ? (address, colour) : (display, 0);
}
