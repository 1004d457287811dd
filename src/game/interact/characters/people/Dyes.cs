using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The colours of the creator's table, for skin, hair, eyes and lips.</summary>
public static class Dyes
{
    /// <summary>Null when there is no such row, or its text is no colour.</summary>
    public static Color? Of(int colorId) =>
        Color.TryParse(DataManager.Instance.p_tazuBannerColor?.Dict.GetValueOrDefault(colorId)?.itemInfo, out var color) ? color : null;

    /// <summary>Dyes a sprite. Without such a colour it keeps the one it has.</summary>
    public static void Apply(Sprite? sprite, int colorId)
    {
        if (Of(colorId) is { } color) sprite?.Overrides.SetDye(color);
    }
}
