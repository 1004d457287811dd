namespace QuorrinWorld.Services;

/// <summary>The texts of a yes-or-no alert.</summary>
public sealed record AlertData(string title, string message, string btnYes, string btnNo)
{
    /// <summary>Index of <see cref="btnYes"/> in <see cref="Buttons"/>.</summary>
    public const int Yes = 1;

    public string[] Buttons => [btnNo, btnYes];
}
