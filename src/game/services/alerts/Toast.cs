using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A ribbon at the lower edge that shows short messages one after another. Fingers go through it.</summary>
public sealed class Toast : Panel
{
    const string Address = "ui/alerts/Toast";
    const float ShortSeconds = 2, LongSeconds = 3.5f, FadeSeconds = 0.2f;

    Queue<(string Message, float Seconds)> waiting = null!;

    public static void Show(string message, bool isLong)
    {
        var toast = World.Find<Toast>() ?? Overlay.Place<Toast>(Address, Overlay.AddCanvas(nameof(Toast), Overlay.ToastOrder));
        toast?.waiting.Enqueue((message, isLong ? LongSeconds : ShortSeconds));
    }

    // Not a field initialiser: all copies of the template would share that queue
    protected override void OnAdded() => waiting = [];

    protected override void Start() => Node.Run(ShowAll());

    IEnumerator ShowAll()
    {
        var ribbon = Part<CanvasGroup>("ribbon");
        var label = Part<Label>("ribbon/text");
        var fullSize = label.Size;
        while (waiting.TryDequeue(out var next))
        {
            label.Size = fullSize;
            label.ShowFitted(next.Message);
            yield return ribbon.FadeTo(1, FadeSeconds);
            yield return Wait.RealSeconds(next.Seconds);
            yield return ribbon.FadeTo(0, FadeSeconds);
        }
        Node.Parent!.Destroy();
    }
}
