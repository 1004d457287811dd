using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Shows one of two pictures: the first in Chinese, the second in any other language.</summary>
public sealed class LocalizedImg : Component, IConfigurable
{
    string[] addresses = [];

    public Picture?[] Imgs { get; private set; } = [];

    public Sprite SpImg => Node.Get<Sprite>()!;

    /// <summary>In content: <c>localized cn=address en=address</c>, behind a <c>sprite</c>.</summary>
    public void Read(Settings settings) => addresses = [settings.Text("cn"), settings.Text("en")];

    protected override void OnAdded()
    {
        Imgs = Array.ConvertAll(addresses, Extensions.LoadAsset<Picture>);
        SpImg.Picture = Imgs[GameCore.IsChinese() ? 0 : 1];
    }
}
