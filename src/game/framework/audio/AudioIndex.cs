namespace QuorrinWorld;

/// <summary>Tells the sounds that are playing apart: no two have the same <paramref name="AudioID"/>.</summary>
public readonly record struct AudioIndex(string AssetPath, int AudioCfgID, uint AudioID);
