using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.FakePaintBoardManager;

namespace QuorrinWorld.Interact;

/// <summary>
/// A swatch of the panel. A drag that begins to the left pulls its paint out of the panel and over the room, any other scrolls the list.
/// </summary>
/// <param name="furnitureId">The pattern's row in the table of furniture; 0 for a plain colour.</param>
public class WallFloorItem(EBoardType type, int furnitureId, ScrollView SrOptions, TexPreviewer previewer)
{
    /// <summary>The finger that pulled the paint out.</summary>
    PointerEvent? holder;

    public EBoardType BoardType => type;

    public int furnitureId { get; } = furnitureId;

    /// <summary>The pattern; white for a plain colour.</summary>
    public Picture? CurTex { get; private set; }

    /// <summary>White for a pattern.</summary>
    public Color CurColor { get; protected set; } = Color.White;

    protected Image img_bg { get; private set; } = null!;

    /// <param name="cell">Shows it in the list.</param>
    public virtual void InitUI(Node cell)
    {
        CurTex = PatternOf(furnitureId);
        img_bg = cell.Find("bg")!.image()!;
        img_bg.Material = img_bg.Material.Copy();
        img_bg.Material.Settings.Set(PaintSettings.TEX_MASK_ENABLE_PROP, 1);
        img_bg.Material.Settings.Set(PaintSettings.TEX_MASK_PROP, CurTex);

        var pointer = UUIEventMultListener.Get(img_bg.Node);
        pointer.OnBeginDragWithData = (_, finger) => OnBeginDragHandle(finger);
        pointer.OnDragWithData = (_, finger) => OnDraggingHandle(finger);
        pointer.OnDragEndWithData = (_, finger) => OnDragEndHandle(finger);
    }

    void OnBeginDragHandle(PointerEvent finger)
    {
        var isToTheLeft = -finger.Delta.X >= Math.Abs(finger.Delta.Y);
        if (!isToTheLeft || previewer.CurItem != null)
        {
            SrOptions.BeginDrag(finger);
            return;
        }
        holder = finger;
        previewer.Take(this);
        previewer.UpdatePreviewPosHandle(finger);
    }

    void OnDraggingHandle(PointerEvent finger)
    {
        if (finger == holder) previewer.UpdatePreviewPosHandle(finger);
        else SrOptions.Drag(finger);
    }

    void OnDragEndHandle(PointerEvent finger)
    {
        if (finger != holder)
        {
            SrOptions.EndDrag(finger);
            return;
        }
        holder = null;
        previewer.UpdatePreviewPosHandle(finger);
        previewer.Apply();
    }
}

/// <summary>The swatch of the colour that the child has mixed.</summary>
public sealed class PickerWallFloorItem(EBoardType type, ScrollView SrOptions, TexPreviewer previewer)
    : WallFloorItem(type, furnitureId: 0, SrOptions, previewer), IDisposable
{
    Listeners? listeners;

    public override void InitUI(Node cell)
    {
        base.InitUI(cell);
        listeners = new Listeners(this);
        listeners.On(Events.COLOR_PICKER_DISPATCH_COLOR, color => img_bg.Color = CurColor = color);
        Events.REQUEST_COLOR_PICKER_RESULT.Send();
    }

    public void Dispose() => listeners?.End();
}
