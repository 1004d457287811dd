namespace QuorrinWorld.Data;

/// <summary>Settings of a holder: its area, its default contents, and which units it accepts.</summary>
public sealed class tazuHolderBehaviourItem : ITableRow
{
    public int id { get; init; }
    public string behaviourDesc { get; init; } = "";

    /// <summary>Kind of holding area as a bit number: 0 point, 2 polygon.</summary>
    public int holdAreaType { get; init; }

    /// <summary>The behaviour id configured by the row.</summary>
    public int behaviourId { get; init; }

    /// <summary>Size (2D vector) that a held unit must fit; empty means the holder class's default size.</summary>
    [WrittenAs("size", Form.Lengths)]
    public string holderSize { get; init; } = "";
    public int relatedIntVal { get; init; }

    /// <summary>TazuTriggerArea row of the holding area.</summary>
    [RefersTo(typeof(tazuTriggerAreaItem))]
    [WrittenAs("area")]
    public int TriggerAreaId { get; init; }

    /// <summary>Colliders of the open state.</summary>
    public string[] openStatCollider { get; init; } = [];

    /// <summary>Open state at first.</summary>
    public int defaultOpenState { get; init; }

    /// <summary>Kind of state animation.</summary>
    public int statAnimType { get; init; }

    /// <summary>Animation parameters.</summary>
    public string[] animateParams { get; init; } = [];

    /// <summary>When not empty, the only units accepted, without a size check. Each entry is a unit id, ';' and a second number.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public string[] validUnitIds { get; init; } = [];

    /// <summary>TazuRole row of a character holder.</summary>
    [RefersTo(typeof(tazuRoleItem))]
    public int tazuRoleId { get; init; }

    /// <summary>Drop offset for fake-role units.</summary>
    public string fakeRoleDropOffset { get; init; } = "";

    /// <summary>1 when only characters are accepted.</summary>
    public int isRoleOnly { get; init; }

    /// <summary>1 when characters are refused.</summary>
    [WrittenAs("roles", Form.YesIsZero)]
    public int isRoleValid { get; init; }

    /// <summary>Refused unit config ids.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public int[] InvalidUnitIds { get; init; } = [];

    /// <summary>Float scale of held units; empty means unchanged.</summary>
    [WrittenAs("scale", Form.Number)]
    public string scaleRatio { get; init; } = "";

    /// <summary>Units held at first start, parts separated by ':'.</summary>
    [RefersTo(typeof(tazuUnitItem))]
    public string[] defaultHoldedPlacers { get; init; } = [];

    /// <summary>Most units held at once; -1 means no limit.</summary>
    public int containedNum { get; init; } = -1;
    public string[] relatedStrVals { get; init; } = [];
}
