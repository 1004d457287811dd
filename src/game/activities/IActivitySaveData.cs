namespace QuorrinWorld.Interact;

/// <summary>How far a child has come in one activity.</summary>
public interface IActivitySaveData
{
    void SetActivityCfgId(int id);
}
