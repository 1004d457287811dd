namespace QuorrinWorld;

/// <summary>What <see cref="GameCore"/> passes on to the host of the modules.</summary>
public interface IMonoHandle
{
    void Start(GameCore core);

    void Update();
}
