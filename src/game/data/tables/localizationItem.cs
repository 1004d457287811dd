namespace QuorrinWorld.Data;

/// <summary>A language with its fonts and pictures.</summary>
public sealed class localizationItem : ITableRow
{
    /// <summary>Row key (1002 is the row in use).</summary>
    public int id { get; init; }
    public string desc { get; init; } = "";

    /// <summary>"cn" or "en"; GameCore.IsChinese() is true when it is "cn".</summary>
    public string languageKey { get; init; } = "";

    /// <summary>Font of the language.</summary>
    public string fontPath { get; init; } = "";

    /// <summary>Font and size of item names.</summary>
    public string bagItemInfoNameFont { get; init; } = "";
    public int bagItemInfoNameFontSize { get; init; }

    /// <summary>Font and size of item descriptions.</summary>
    public string bagItemInfoDescFont { get; init; } = "";
    public int bagItemInfoDescFontSize { get; init; }

    /// <summary>Font and size of dialogue text.</summary>
    public string dialogueTxtFont { get; init; } = "";
    public int dialogueTxtSize { get; init; }

    /// <summary>Per-language tip images of the map.</summary>
    public string mapT1TipsImgPath { get; init; } = "";
    public string mapT2TipsImgPath { get; init; } = "";
    public string mapFutureTipImgPath { get; init; } = "";

    /// <summary>Per-language images of the reset and version-tip buttons.</summary>
    public string resetBtnImgPath { get; init; } = "";
    public string versionTipBtnImgPath { get; init; } = "";
}
