using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Knows every wall, floor and board that can be painted. Paint that a finger holds over the room shows on the one below it, and stays
/// there when the finger is lifted.
/// </summary>
public sealed class FakePaintBoardManager : Singleton<FakePaintBoardManager>
{
    const string PatternAddress = "images/ui/uitazuinteract/wallfloor/{0}", PlainPattern = "color";

    readonly List<FakePerspectiveBoard_CB> AllBoards = [];
    DFPData? CurData;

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

    /// <summary>Paint that a finger holds over the room.</summary>
    /// <param name="furnitureId">The pattern's row in the table of furniture; 0 for a plain colour.</param>
    /// <param name="color">White for a pattern.</param>
    /// <param name="screenpos">Where the finger is.</param>
    public sealed record DFPData(int furnitureId, Picture? texture, Color color, EBoardType boardtype, Vector2 screenpos);

    /// <summary>The board below the finger; null when there is none that takes this paint.</summary>
    public FakePerspectiveBoard_CB? CurBoard { get; private set; }

    /// <summary>The pattern of a row in the table of furniture, white for 0; null when the row is gone.</summary>
    public static Picture? PatternOf(int furnitureId)
    {
        var name = furnitureId == 0 ? PlainPattern : DataManager.Instance.GetEditFurnitureItemByID(furnitureId)?.previewIcon;
        return name == null ? null : Extensions.LoadAsset<Picture>(string.Format(null, PatternAddress, name));
    }

    public void AddUnit(FakePerspectiveBoard_CB board) => AllBoards.Add(board);

    public void RemoveUnit(FakePerspectiveBoard_CB board)
    {
        AllBoards.Remove(board);
        TakeOff(board);
    }

    /// <summary>Takes the preview off a board that can't be painted any more.</summary>
    public void TakeOff(FakePerspectiveBoard_CB board)
    {
        if (board == CurBoard) MoveTo(null);
    }

    void ReceiveFakePerspectiveTexHandle(DFPData data)
    {
        CurData = data;
        var place = TazuInteractUtils.ScreenPosToScenePos(data.screenpos);
        var isOnPanel = World.Current.Pointers.Under(data.screenpos).Count > 0;
        MoveTo(isOnPanel ? null : AllBoards.Find(board => board.CheckCurBoard(place.AsVector2(), data.boardtype)));
        CurBoard?.OnRefresh(place);
    }

    void MoveTo(FakePerspectiveBoard_CB? board)
    {
        if (board == CurBoard) return;
        CurBoard?.OnExit();
        CurBoard = board;
        board?.OnEnter(CurData!);
    }

    void SetDirtyFloorTexHandle()
    {
        CurBoard?.SetChanged(CurData!.furnitureId, CurData.color);
        CurBoard = null;
    }
}
