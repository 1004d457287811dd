namespace QuorrinWorld;

/// <summary>The key of a registered sound. No two sounds have the same <paramref name="AudioID"/>.</summary>
public readonly record struct AudioIndex(string AssetPath, int AudioCfgID, uint AudioID);
