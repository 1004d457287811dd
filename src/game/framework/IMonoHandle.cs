namespace QuorrinWorld;

/// <summary>The calls that <see cref="GameCore"/> forwards to the host of the modules.</summary>
public interface IMonoHandle
{
    void Start(GameCore core);

    void Update();
}
