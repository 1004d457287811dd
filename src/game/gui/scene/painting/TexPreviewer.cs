using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.FakePaintBoardManager;

namespace QuorrinWorld.Interact;

/// <summary>
/// The tool that a finger holds while it paints: a roller for walls, a trowel for floors. It shows a mark where nothing takes the paint.
/// </summary>
public sealed class TexPreviewer : IDisposable
{
    const string CardAddress = "images/ui/uitazuinteract/edit/{0}";

    readonly Image img_bg;
    readonly Node ban;

    public TexPreviewer(Node root)
    {
        img_bg = root.image()!;
        ban = root.Find("ban")!;
    }

    /// <summary>The swatch whose paint it holds. There is one at a time.</summary>
    public WallFloorItem? CurItem { get; private set; }

    public void Take(WallFloorItem item)
    {
        CurItem = item;
        var card = item.BoardType == EBoardType.Floor ? "Diban_zhi_14.png" : "Diban_zhi_16.png";
        img_bg.Picture = Extensions.LoadAsset<Picture>(string.Format(null, CardAddress, card));
        img_bg.SetNativeSize();
        if (img_bg.Picture is { } tool) img_bg.Node.rtransform()!.Pivot = tool.Pivot / tool.Size;    // its tip is under the finger
        img_bg.Node.Active = true;
    }

    /// <summary>Follows the finger, and shows the paint on what lies below it.</summary>
    public void UpdatePreviewPosHandle(PointerEvent finger)
    {
        var place = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(finger.ScreenPosition);
        img_bg.Node.Position = place with { Z = img_bg.Node.Position.Z };
        var item = CurItem!;
        Events.DISPATCH_FAKE_PERSPECTIVE_TEX.Send(new(item.furnitureId, item.CurTex, item.CurColor, item.BoardType, finger.ScreenPosition));
        ban.Active = FakePaintBoardManager.Instance.CurBoard == null;
    }

    /// <summary>The finger is lifted: what lies below it keeps the paint.</summary>
    public void Apply()
    {
        Events.SET_DIRTY_FAKE_PERSPECTIVE_TEX.Send();
        Dispose();
    }

    public void Dispose()
    {
        CurItem = null;
        img_bg.Node.Active = false;
    }
}
