using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Replaces the writing of its node on a Chinese system: <c>text say="Yes" zh say="是"</c>.</summary>
public sealed class ZhText : Component, IConfigurable
{
    string text = "";

    public void Read(Settings settings) => text = settings.Text("say");

    protected override void OnAdded()
    {
        if (CPNSData.IsZh) Node.Get<Label>()?.Text = text;
    }
}
