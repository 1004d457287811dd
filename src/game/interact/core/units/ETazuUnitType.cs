/*
 * Tells the classes of bare units apart, through UnitType.
 */
namespace QuorrinWorld.Interact;

public enum ETazuUnitType
{
    /// <summary>
    /// Zero, so an unset field reads as this.
    /// </summary>
    Invalid = 0,
    [TazuDescription(nameof(NormalTazuUnit))] Normal = 1,
}
