using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Knows every wall, floor and board that can be painted. What a child pulls out of the panel is shown on the one under the finger, and
/// stays on it when the finger is lifted.
/// </summary>
public sealed class FakePaintBoardManager : Singleton<FakePaintBoardManager>
{
    const string PatternAddress = "images/ui/uitazuinteract/wallfloor/{0}", PlainPattern = "color";

    readonly List<FakePerspectiveBoard_CB> AllBoards = [];

    public FakePaintBoardManager()
    {
        var listeners = new Listeners(this);
        listeners.On(Events.DISPATCH_FAKE_PERSPECTIVE_TEX, ReceiveFakePerspectiveTexHandle);
        listeners.On(Events.SET_DIRTY_FAKE_PERSPECTIVE_TEX, SetDirtyFloorTexHandle);
    }

    /// <summary>What can be painted. A wallpaper doesn't fit on a floor.</summary>
    public enum EBoardType
    {
        Floor = 1,
        Wall = 2,
    }

    /// <summary>The paint that a finger holds over the room.</summary>
    public sealed class DFPData
    {
        /// <summary>Its row in the table of furniture; 0 for a plain colour.</summary>
        public required int furnitureId { get; init; }

        /// <summary>The touch shapes under the finger, and how many there are.</summary>
        public required RayHit[] result { get; init; }
        public required int number { get; init; }

        public required Picture? texture { get; init; }

        /// <summary>White for a pattern.</summary>
        public required Color color { get; init; }

        public required Vector2 screenpos { get; init; }
        public required EBoardType boardtype { get; init; }
    }

    /// <summary>The board under the finger that holds paint; null when there is none, or none that takes it.</summary>
    public FakePerspectiveBoard_CB? CurBoard { get; private set; }

    DFPData? CurData { get; set; }

    /// <summary>The pattern of a row in the table of furniture, plain white for 0; null when the row is gone.</summary>
    public static Picture? PatternOf(int furnitureId)
    {
        var name = furnitureId == 0 ? PlainPattern : DataManager.Instance.GetEditFurnitureItemByID(furnitureId)?.previewIcon;
        return name == null ? null : Extensions.LoadAsset<Picture>(string.Format(PatternAddress, name));
    }

    public void AddUnit(FakePerspectiveBoard_CB board) => AllBoards.Add(board);

    public void RemoveUnit(FakePerspectiveBoard_CB board)
    {
        AllBoards.Remove(board);
        LeaveAlone(board);
    }

    /// <summary>Takes the preview off a board that can't be painted any more.</summary>
    public void LeaveAlone(FakePerspectiveBoard_CB board)
    {
        if (board != CurBoard) return;
        board.OnExit();
        CurBoard = null;
    }

    void ReceiveFakePerspectiveTexHandle(DFPData data)
    {
        CurData = data;
        var hits = data.result.Take(data.number).Select(hit => hit.Shape).ToList();
        var found = AllBoards.Find(board => hits.Any(shape => board.CheckCurBoard(shape, data.boardtype)));
        if (found != CurBoard)
        {
            CurBoard?.OnExit();
            found?.OnEnter(data);
        }
        CurBoard = found;
        found?.OnRefresh(data.screenpos);
    }

    void SetDirtyFloorTexHandle()
    {
        if (CurData is { } data) CurBoard?.SetChanged(data.furnitureId, data.color);
        CurBoard = null;
    }
}
