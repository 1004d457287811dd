namespace QuorrinWorld.Engine;

/// <summary>Cuts what is written below its node to its rectangle; fingers find nothing outside either.</summary>
public sealed class RectMask : Component;
