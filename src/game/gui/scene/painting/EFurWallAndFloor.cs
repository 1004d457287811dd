using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.UITazuInteract;

namespace QuorrinWorld.Interact;

/// <summary>
/// The first tab of the furniture panel: a board on which a colour is mixed, and patterns for floors or for walls. A finger pulls them
/// out of the panel and paints the room with them.
/// </summary>
public sealed class EFurWallAndFloor(
    EditFurnitureType type, UITazuInteract window, UIToggle toggle, ScrollView furniture, UIToggle floor, UIToggle wall)
    : AbsFurnitureClassify(type, window, toggle, furniture, floor, wall)
{
    AbsWallFloorView? floors, walls, shown;
    ColorPicker? picker;
    TexPreviewer? previewer;

    public override void InitView()
    {
        if (ifInit || CurMainViewContent?.Node is not { } content) return;
        ifInit = true;
        picker = new ColorPicker(content.Find("board")!);
        previewer = new TexPreviewer(UIPanelIns.rts_target.Node);
        floors = new FloorView(TgFloor, content.Find("floorsv")!.Get<BaseAdapter>()!, SrFurniture, previewer);
        walls = new WallView(TgWall, content.Find("wallsv")!.Get<BaseAdapter>()!, SrFurniture, previewer);
        TgFloor.AfterExecuteClick += ShowFloors;
        TgWall.AfterExecuteClick += ShowWalls;
    }

    public override void FocusClassify()
    {
        base.FocusClassify();
        TgFloor.Node.Active = TgWall.Node.Active = true;
        Show(shown ?? floors);
    }

    public override void LoseFoucs()
    {
        base.LoseFoucs();
        TgFloor.Node.Active = TgWall.Node.Active = false;
    }

    void ShowFloors(UIToggle toggle, PointerEvent pointer) => Show(floors);

    void ShowWalls(UIToggle toggle, PointerEvent pointer) => Show(walls);

    void Show(AbsWallFloorView? list)
    {
        shown?.LoseFocus();
        shown = list;
        shown?.Focus();
    }

    public override void Dispose()
    {
        base.Dispose();
        TgFloor.AfterExecuteClick -= ShowFloors;
        TgWall.AfterExecuteClick -= ShowWalls;
        floors?.Dispose();
        walls?.Dispose();
        picker?.Dispose();
        previewer?.Dispose();
    }
}
