using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A board over the whole game with a title, a message and a row of buttons. Any button closes it.</summary>
public sealed class AlertWindow : Panel
{
    const string Address = "ui/alerts/Alert";

    /// <summary>Shows an alert over those that are open. One without buttons closes at a tap anywhere, and gives no answer.</summary>
    /// <param name="closed">Gets the index of the pressed button.</param>
    public static void Show(string title, string message, string[] buttons, Action<int> closed)
    {
        var canvas = World.Find<AlertWindow>()?.Node.Parent ?? Overlay.AddCanvas(nameof(AlertWindow), Overlay.AlertOrder);
        if (Overlay.Place<AlertWindow>(Address, canvas) is not { } alert) return;
        alert.Part<Label>("main/title").ShowFitted(title);
        alert.Part<Label>("main/message").ShowFitted(message);
        alert.AddButtons(buttons, closed);
        if (buttons is []) UUIEventMultListener.Get(alert.Node, ifPlayCommonAudio: false).OnClick = _ => alert.Close();
    }

    void AddButtons(string[] texts, Action<int> closed)
    {
        var row = Part<RectTransform>("main/buttons");
        foreach (var (index, text) in texts.Index())
        {
            var address = index == texts.Length - 1 ? "ui/alerts/MainButton" : "ui/alerts/PlainButton";
            if (Overlay.Place<Button>(address, row.Node) is not { } button) continue;
            button.Node.Name = $"btn_alert{index}";
            button.Node.GetBelow<Label>()!.ShowFitted(text);
            OnClick(button, () =>
            {
                if (IsDestroyed) return;    // a second finger was on another button
                Close();
                closed(index);
            });
        }

        // The row has room for two buttons; more of them shrink
        var scale = Math.Min(1, 2f / Math.Max(1, texts.Length));
        row.Size = row.Size with { X = row.Size.X / scale };
        row.Node.LocalScale = new Vector3(scale);
    }

    void Close()
    {
        var canvas = Node.Parent!;
        Node.Destroy();
        if (canvas.Children.Count == 0) canvas.Destroy();
    }
}
