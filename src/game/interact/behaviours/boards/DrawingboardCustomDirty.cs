using System.Globalization;
using System.Numerics;
using System.Text.Json.Serialization;

namespace QuorrinWorld.Interact;

/// <summary>Names a drawing board. Its lines are too many for the records, and have a file of their own in the same set.</summary>
public class DrawingboardCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    const string SAVE_TAG = "linedata";

    public int unitid;

    /// <summary>The lines as they were last read or written, oldest first.</summary>
    [JsonIgnore]
    public List<LineData> allLines = [];

    bool ifLoadLocalLines;

    protected virtual string SavePathRoot => SaveFiles.SceneDataPath + "drawingboard";

    protected virtual string SavePathFormat => SavePathRoot + "/{0}.dat";

    SaveEntry<List<LineData>> Entry => new(GetSaveFullPath(), SAVE_TAG);

    public virtual string GetSaveFullPath() => string.Format(CultureInfo.InvariantCulture, SavePathFormat, unitid);

    protected virtual void SaveIndex(ITazuUnit unit) => unitid = unit.TazuUnitCfg.id;

    public override void SetDirtyFromUnit(ITazuUnit layer)
    {
        if (layer is not DrawingBoard_CB board) return;
        SaveIndex(board);
        allLines = board.AllLines.ConvertAll(item => new LineData { lineIndex = item.lineIndex, linenodes = item.Nodes });
        ifLoadLocalLines = true;
        SaveToLocalFile();
    }

    public override void LoadFromDirty(ITazuUnit layer)
    {
        if (layer is not DrawingBoard_CB board) return;
        if (!ifLoadLocalLines) allLines = LoadSaveFile() ?? [];
        ifLoadLocalLines = true;
        foreach (var saved in allLines) board.AddLine(saved.lineIndex)?.AddNodes(saved.linenodes);
    }

    /// <summary>Null when there is no file, or an unreadable one, which is then set aside.</summary>
    public List<LineData>? LoadSaveFile() => TazuInteractUtils.Instance.Load(Entry);

    public virtual void SaveToLocalFile() => TazuInteractUtils.Instance.Save(Entry, allLines);

    /// <summary>One line: the index of its template, and its points.</summary>
    public sealed class LineData
    {
        public int lineIndex;
        public Vector3[] linenodes = [];
    }
}
