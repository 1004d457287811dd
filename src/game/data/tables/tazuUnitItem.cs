using QuorrinWorld.Interact;

namespace QuorrinWorld.Data;

/// <summary>A kind of unit: its behaviours, innermost first, its look and its place.</summary>
public sealed class tazuUnitItem : ITableRow
{
    /// <summary>Unit config id.</summary>
    public int id { get; init; }

    /// <summary>Label; part of the unit's scene-object name and of log lines.</summary>
    public string unitName { get; init; } = "";

    /// <summary>Unit kind; selects the unit class.</summary>
    [RefersTo(typeof(ETazuUnitType))]
    public int unitType { get; init; } = (int)ETazuUnitType.Normal;

    /// <summary>Behaviour ids stacked on the unit, innermost first.</summary>
    public int[] behaviourID { get; init; } = [];

    /// <summary>TazuAsset row of its view.</summary>
    [RefersTo(typeof(tazuAssetItem))]
    public int unitAssetID { get; init; }

    /// <summary>Default position as a 2D vector; a few draggers read it as their end position.</summary>
    [WrittenAs("at", Form.Place)]
    public string unitPos { get; init; } = "";

    /// <summary>Default rotation as a 3D vector of degrees; empty means none.</summary>
    [WrittenAs("turn", Form.Turn)]
    public string unitRotate { get; init; } = "";

    /// <summary>Default scale as a 3D vector; empty means unchanged.</summary>
    [WrittenAs("scale", Form.Scale)]
    public string unitScale { get; init; } = "";

    /// <summary>Float sort key within the scene; empty means 0.</summary>
    [WrittenAs("order", Form.Number)]
    public string defaultSortOrder { get; init; } = "";

    /// <summary>1 when the unit moves with the camera.</summary>
    public int isSyncWithCameraMove { get; init; }

    /// <summary>Names of nodes whose colliders move with the camera.</summary>
    public string[] syncTriggers { get; init; } = [];
}
