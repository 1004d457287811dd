using System.Globalization;
using System.Numerics;

namespace QuorrinWorld.Engine;

/// <summary>
/// One line of text that the keyboard writes, shown by the first label below the node. A click gives the field the focus; Enter or a
/// press elsewhere ends the editing.
/// </summary>
public sealed class InputField : Pressable
{
    const string Caret = "|";

    /// <summary>Raised with the new text, after typing or a change by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the field loses the focus.</summary>
    public event Action<string>? EditEnded;

    /// <summary>The most characters that the text may have; 0 for any number.</summary>
    public int Limit { get; set; }

    public bool HasFocus => World.Keyboard.Focus == this;

    public string Text
    {
        get;
        set
        {
            var before = field;
            field = Limit > 0 ? Beginning(value, Limit) : value;
            Show();
            if (field != before) Changed?.Invoke(field);
        }
    } = "";

    protected override bool ShowsPressBySinking => false;

    public override void Read(Settings settings) => Limit = settings.Int("limit");

    public override void Click(PointerEvent pointer)
    {
        if (HasFocus) return;
        World.Keyboard.Focus?.EndEdit();
        World.Keyboard.Focus = this;
        World.Pointers.Pressed += EndEditUnlessInside;
        Show();
    }

    /// <summary>Gives up the focus.</summary>
    public void EndEdit()
    {
        if (!HasFocus) return;
        World.Keyboard.Focus = null;
        World.Pointers.Pressed -= EndEditUnlessInside;
        Show();
        EditEnded?.Invoke(Text);
    }

    internal void EraseLast() => Text = Beginning(Text, new StringInfo(Text).LengthInTextElements - 1);

    protected override void OnRest()
    {
        base.OnRest();
        EndEdit();
    }

    void EndEditUnlessInside(Vector2 screenPosition)
    {
        if (!World.Pointers.Under(screenPosition).Contains(Node)) EndEdit();
    }

    void Show() => Node?.GetBelow<Label>(inactiveToo: true)?.Text = HasFocus ? Text + Caret : Text;

    /// <summary>Counts characters as a reader does, so that no accent or surrogate pair is cut in two.</summary>
    static string Beginning(string text, int characters) =>
        text[..StringInfo.ParseCombiningCharacters(text).Skip(characters).FirstOrDefault(text.Length)];

    protected internal override Component CopyFor(Node node)
    {
        var copy = (InputField)base.CopyFor(node);
        (copy.Changed, copy.EditEnded) = (null, null);
        return copy;
    }
}

/// <summary>Hands the keys that the window reports to the field that has the focus. Without one they do nothing.</summary>
public sealed class Keyboard
{
    public InputField? Focus { get; internal set; }

    public void Type(string text) => Focus?.Text += text;

    public void Erase() => Focus?.EraseLast();

    public void Enter() => Focus?.EndEdit();
}
