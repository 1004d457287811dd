using QuorrinWorld.Data;

namespace QuorrinWorld;

/// <summary>Brings the data into the house at the start: the tables, the player's profile, and then the start window.</summary>
public sealed class AssetbundleModule : IAssetbundleModule
{
    public bool ifStarted { get; private set; }

    public void Start()
    {
        DataManager.Instance.LoadAll();
        ifStarted = true;
        PlayerManager.Instance.LoadPlayerData();
        PlayerManager.Instance.playerData.enterGameTimes++;
        PlayerManager.Instance.Save2Local();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Start);
    }
}
