using System.Text;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>The content of a file that is one JSON object with an array of records.</summary>
public class SaveDataBase<TRecord>(TRecord[] Datas)
{
    public TRecord[] Datas { get; private set; } = Datas;

    public void SetDatas(TRecord[] datas) => Datas = datas;
}

/// <summary>Reads and writes one kind of file in the save. A path is the file's name within the set.</summary>
public interface ISaveDataHandler<TFile> where TFile : class
{
    /// <summary>Null when the save has no such file.</summary>
    TFile? LoadDataFromFile(string? path);

    /// <summary>Writes a new set with this file. False when there is no data, or the disk refuses.</summary>
    bool SaveToFile(TFile? data, string? path);
}

/// <summary>Base of the handlers, which store their file as UTF-8 JSON.</summary>
public abstract class AbsSaveDataHandler<TRecord, THandler, TFile> : ISaveDataHandler<TFile>
    where THandler : AbsSaveDataHandler<TRecord, THandler, TFile>, new()
    where TFile : SaveDataBase<TRecord>
{
    public static THandler Instance { get; } = new();

    public virtual TFile? LoadDataFromFile(string? path) =>
        path != null && SaveFiles.Sets.Files.TryGetValue(path, out var bytes) ? Parse(bytes, path) : null;

    public virtual bool SaveToFile(TFile? data, string? path) =>
        data != null && path != null && TazuInteractUtils.Instance.SaveFile(path, Encoding.UTF8.GetBytes(SaveJson.Write(data)));

    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static TFile? Parse(byte[] bytes, string path) => SaveJson.Read<TFile>(Encoding.UTF8.GetString(bytes), path);
}

/// <summary>Reads and writes the player's profile. Without a path it takes <see cref="SAVEDATA_FILEPATH"/>.</summary>
public sealed class PlayerSaveDataHandlerImpl : AbsSaveDataHandler<PlayerSaveData, PlayerSaveDataHandlerImpl, PlayerLocalData>
{
    public const string PLAYER_DATA_SAVPATH = "Player.dat";

    /// <summary>The profile lies at the top of each set.</summary>
    public string SAVEDATA_FILEPATH => PLAYER_DATA_SAVPATH;

    public override PlayerLocalData? LoadDataFromFile(string? path = null) => base.LoadDataFromFile(OrDefault(path));

    public override bool SaveToFile(PlayerLocalData? data, string? path = null) => base.SaveToFile(data, OrDefault(path));

    string OrDefault(string? path) => string.IsNullOrEmpty(path) ? SAVEDATA_FILEPATH : path;
}
