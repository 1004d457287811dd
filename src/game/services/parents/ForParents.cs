using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The parents' corner: what the game is, that it collects nothing, and where the saves lie.</summary>
public sealed class ForParents : Panel
{
    public const string Address = "cp/forParents";

    Button btnHome => Part<Button>("main/btn_home");

    public void Show() => Node.Active = true;

    protected override void Start()
    {
        OnClick(btnHome, () => Node.Active = false);
        Part<Label>("main/saves/folder").ShowFitted(World.Files.Folder);
        Part("main/privacy/online").Active = WebAddresses.HasServer;
        Part("main/privacy/offline").Active = !WebAddresses.HasServer;
    }
}
