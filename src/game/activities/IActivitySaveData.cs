namespace QuorrinWorld.Interact;

/// <summary>The saved progress of one activity.</summary>
public interface IActivitySaveData
{
    void SetActivityCfgId(int id);
}
