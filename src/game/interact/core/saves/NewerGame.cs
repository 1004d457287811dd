using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Recognises a world that a newer version of the game has saved, as when a family starts an old copy by mistake. To this version
/// such a world looks damaged, or it would lose what this version doesn't know.
/// </summary>
static class NewerGame
{
    /// <exception cref="CannotStartException">A newer version has saved these files.</exception>
    public static void Refuse(SaveFiles save)
    {
        if (!HasSaved(save)) return;
        throw new CannotStartException(
            "A newer Quorrin World has saved this world, and it is left untouched: please start the newer one.");
    }

    static bool HasSaved(SaveFiles save)
    {
        string[] withClasses = [SaveFiles.Records.File, SaveFiles.Activities.File];
        if (withClasses.Any(file => save.BytesOf(file) is { } bytes && SaveJson.NamesUnknownClass(bytes))) return true;
        try
        {
            return save.Get(SaveFiles.Edition) > SaveFiles.CurrentEdition || IsNewer(VersionOf(save));
        }
        catch (InvalidDataException)
        {
            return false;    // damaged, which the other checks will find
        }
    }

    static string? VersionOf(SaveFiles save) =>
        save.BytesOf(PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH) is { } profile
            ? PlayerSaveDataHandlerImpl.Parse(profile, PlayerSaveDataHandlerImpl.PLAYER_DATA_SAVPATH)?.LoadData()?.gameVersion
            : null;

    static bool IsNewer(string? version) =>
        Version.TryParse(version, out var saved) && saved > Version.Parse(CurVersionDefine.GameVersion);
}
