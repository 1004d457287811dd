using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.FakePaintBoardManager;

namespace QuorrinWorld.Interact;

/// <summary>A list of swatches: the mixed colour, then all patterns for floors or for walls.</summary>
/// <param name="startInd">With this number begin those of the patterns in the table of furniture.</param>
/// <param name="Toggle">The button that shows the list.</param>
public abstract class AbsWallFloorView(
    EBoardType BoardType, int startInd, UIToggle Toggle, BaseAdapter ba_options, ScrollView scrollrect, TexPreviewer previewer)
{
    const int RowsOfAKind = 1000, IsPattern = 1;

    PickerWallFloorItem? mixed;

    public void Focus()
    {
        Toggle.IsOn = true;
        ba_options.Node.Active = true;
        if (mixed == null) LoadOptions();
    }

    public void LoseFocus() => ba_options.Node.Active = false;

    void LoadOptions()
    {
        mixed = new PickerWallFloorItem(BoardType, scrollrect, previewer);
        var patterns = DataManager.Instance.p_editFurniture!.Dict.Values
            .Where(row => row.furnitureType == IsPattern && row.id / RowsOfAKind == startInd)
            .Select(row => new WallFloorItem(BoardType, row.id, scrollrect, previewer));
        ba_options.callback = (cell, item, _) => ((WallFloorItem)item).InitUI(cell);
        ba_options.Init<WallFloorItem>([mixed, .. patterns], AdapterReloadType.Clear);
    }

    public void Dispose() => mixed?.Dispose();
}

/// <summary>What a floor can be laid with.</summary>
public sealed class FloorView(UIToggle Toggle, BaseAdapter ba_options, ScrollView scrollrect, TexPreviewer previewer)
    : AbsWallFloorView(EBoardType.Floor, startInd: 101, Toggle, ba_options, scrollrect, previewer);

/// <summary>What a wall can be papered with.</summary>
public sealed class WallView(UIToggle Toggle, BaseAdapter ba_options, ScrollView scrollrect, TexPreviewer previewer)
    : AbsWallFloorView(EBoardType.Wall, startInd: 102, Toggle, ba_options, scrollrect, previewer);
