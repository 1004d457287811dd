namespace QuorrinWorld.Data;

/// <summary>How a value is written in a content file, where the game reads another form.</summary>
public enum Form
{
    /// <summary>Unconverted.</summary>
    Plain,

    /// <summary>Unconverted, but checked to be a number.</summary>
    Number,

    /// <summary>A place "x,y" in pixels with y downwards, like drawings; the game reads units with y upwards.</summary>
    Place,

    /// <summary>One length or several in pixels; the game reads units.</summary>
    Lengths,

    /// <summary>Degrees clockwise; the game reads an angle around each of three axes, the other way round.</summary>
    Turn,

    /// <summary>One scale or two, "x,y"; the game reads three.</summary>
    Scale,

    /// <summary>"yes" or "no"; the game reads 0 as yes.</summary>
    YesIsZero,
}

/// <summary>The word and the form in which people write a field, where they differ from what the game reads.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class WrittenAsAttribute(string? word, Form form = Form.Plain) : Attribute
{
    public string? Word { get; } = word;
    public Form Form { get; } = form;
}
