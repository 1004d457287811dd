using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Lets a finger mix a colour. A line on the rainbow beside the board chooses the hue, a dot on the board how strong and how light it is.
/// </summary>
/// <remarks>
/// The board is tinted in the hue. Over it lie a white veil that grows to the left and a black one that grows downwards, so what is seen
/// under the dot is the colour.
/// </remarks>
public sealed class ColorPicker : IDisposable
{
    /// <summary>The rainbow, from the bottom up.</summary>
    static readonly Color[] hues =
        [new(1, 0, 0), new(1, 0.5f, 0), new(1, 1, 0), new(0, 0.5f, 0), new(0, 0, 1), new(0.5f, 0, 0.5f), new(0.5f, 0, 0)];

    readonly Listeners listeners;
    readonly Image l_board;
    readonly RectTransform rts_l_dot, rts_r_line;

    public ColorPicker(Node root)
    {
        l_board = root.Find("l")!.image()!;
        rts_l_dot = Marker("l/dot", (at, board) => Vector2.Clamp(at, board.Min, board.Max));
        rts_r_line = Marker("r/line", (at, rainbow) => new(rainbow.Center.X, Math.Clamp(at.Y, rainbow.Min.Y, rainbow.Max.Y)));
        listeners = new Listeners(this);
        listeners.On(Events.REQUEST_COLOR_PICKER_RESULT, SendResultHandle);

        RectTransform Marker(string path, Func<Vector2, Box, Vector2> within)
        {
            var marker = root.Find(path)!.rtransform()!;
            var area = marker.Node.Parent!.rtransform()!;
            var finger = UUIEventMultListener.Get(area.Node);
            finger.OnDownWithData = finger.OnBeginDragWithData = finger.OnDragWithData = (_, pointer) =>
            {
                var place = GameCore.Modules.GuiModule.UICamera.ScreenToWorld(pointer.ScreenPosition).AsVector2();
                marker.AnchoredPosition = within(area.Node.PointToLocal(place), area.Rect);
                SendResultHandle();
            };
            return marker;
        }
    }

    public void Dispose() => listeners.End();

    void SendResultHandle()
    {
        l_board.Color = smoothRainbow(PlaceOn(rts_r_line).Y);
        var dot = PlaceOn(rts_l_dot);
        Events.COLOR_PICKER_DISPATCH_COLOR.Send(GetBoardUVColor(dot.X, dot.Y));
    }

    /// <summary>The colour that is seen at a place of the board.</summary>
    public Color GetBoardUVColor(float u, float v) => Color.Lerp(Color.White, l_board.Color, u) * new Color(v, v, v);

    /// <summary>The hue at a height of the rainbow, from 0 to 1.</summary>
    public static Color smoothRainbow(float height)
    {
        var at = height * (hues.Length - 1);
        var below = Math.Min((int)at, hues.Length - 2);
        return Color.Lerp(hues[below], hues[below + 1], at - below);
    }

    /// <summary>Where a marker lies on its board: 0,0 at the lower left, 1,1 at the upper right.</summary>
    static Vector2 PlaceOn(RectTransform marker)
    {
        var board = marker.Node.Parent!.rtransform()!.Rect;
        return (marker.AnchoredPosition - board.Min) / board.Size;
    }
}
