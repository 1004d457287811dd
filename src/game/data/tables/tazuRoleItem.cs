using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A character.</summary>
public sealed class tazuRoleItem : ITableRow
{
    public int id { get; init; }
    public string name { get; init; } = "";

    /// <summary>Role set the character belongs to.</summary>
    [RefersTo(typeof(ERoleType))]
    public int roleType { get; init; }

    /// <summary>CreatedRoleData row of its default look.</summary>
    [RefersTo(typeof(createdRoleDataItem))]
    public int defCreatedDatId { get; init; }

    /// <summary>Sound id played when the character is brought into a scene.</summary>
    [RefersTo(typeof(tazuAudioItem))]
    public int roleEnterAudioId { get; init; }

    /// <summary>1 when the role sets build a character for this row; other rows are skipped.</summary>
    public int isRealRole { get; init; }

    /// <summary>Unit config id of the character.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int tazuUnitId { get; init; }

    /// <summary>Unit config ids of the garments worn at first.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int[] defaultWears { get; init; } = [];

    /// <summary>Unit config id worn on the head at first.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int defaulthead { get; init; }

    /// <summary>Unit config ids held at first.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int defaultLeftHand { get; init; }
    [RefersTo(typeof(tazuUnitItem))]
    public int defaultRightHand { get; init; }
}
