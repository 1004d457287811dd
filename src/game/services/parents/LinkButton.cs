using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Makes its node's button open a link, behind the parental gate: <c>button linkbutton link=https://example.org</c>.</summary>
public sealed class LinkButton : Panel
{
    public string link { get; set; } = "";

    public override void Read(Settings settings) => link = settings.Text("link");

    protected override void Start() => OnClick(Part<Button>(""), () => Links.OpenOrShowCorner(link));
}
