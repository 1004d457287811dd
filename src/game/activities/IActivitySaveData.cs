namespace QuorrinWorld.Interact;

/// <summary>
/// The saved progress of one activity. Whoever checks a save constructs records too, so a constructor touches nothing outside the
/// record: listeners start in <see cref="JoinGame"/>, and end in <see cref="IDisposable.Dispose"/>.
/// </summary>
public interface IActivitySaveData : IDisposable
{
    void SetActivityCfgId(int id);

    /// <summary>The record is part of the running game from now on.</summary>
    void JoinGame();
}
