using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// What a carried unit does to whatever it is held over: a cup to a mouth, a seed bag to a bed.
public abstract partial class TazuDraggerDecorator
{
    public const string VALIDATE_NODE = "validate";

    /// <summary>The node that the unit holds over things; null in a drawing that marks none.</summary>
    protected virtual Node? drinkValidate => View.Find(VALIDATE_NODE);

    /// <summary>The world point that the unit holds over things: <see cref="drinkValidate"/> or, without that, its foot.</summary>
    protected virtual Vector3 ProbePoint => drinkValidate?.Position ?? TotalIns.GetDragEndValidatePos();

    /// <summary>Called in every fifth tick of a drag, after the unit has moved. Look here for a target, and act on it.</summary>
    protected virtual void ExtarDraggingHandle(TazuGesture gesture) { }

    /// <summary>Whether the probe point is on another unit.</summary>
    protected bool IsOver(ITazuUnit? unit) => unit != null && Under([unit], _ => true) != null;

    /// <summary>The first wanted unit of a list that is under the probe point.</summary>
    protected T? Under<T>(IReadOnlyList<T> candidates, Func<T, bool> isWanted) where T : class, ITazuUnit =>
        HoverProbe.UnitAt(ProbePoint, candidates, isWanted);

    /// <summary>The head of the character to whose mouth the unit is held.</summary>
    protected TazuRoleView.AbsRoleHead? MouthUnder() => HoverProbe.MouthAt(ProbePoint, UnitInScene);
}
