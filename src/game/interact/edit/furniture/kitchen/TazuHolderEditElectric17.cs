using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A drinks fountain with a board for glasses. A child of "areas" is named by the number of the drink that flows there.</summary>
[Needs("areas")]
public sealed class TazuHolderEditElectric17(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId), ITazuEdit
{
    /// <summary>Every live fountain, oldest first.</summary>
    public static List<TazuHolderEditElectric17> AllElectrics => Living<TazuHolderEditElectric17>.All;

    PolygonShape[] TriggerAreas => field ??= [.. Find("areas").Children.Select(area => area.Get<PolygonShape>()!)];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuHolderEditElectric17>.Add(this));
    }

    /// <summary>Fills an empty vessel that is held at a world point, if that is under a spout. Returns whether it did.</summary>
    public static bool Fill(AbsLiquidContainer vessel, Vector3 point)
    {
        if (vessel.liquidState != ELiquidState.Empty) return false;
        var spout = AllElectrics.Where(fountain => fountain.UnitInScene == vessel.UnitInScene)
            .SelectMany(fountain => fountain.TriggerAreas)
            .FirstOrDefault(area => area.Contains(point.AsVector2()));
        if (spout == null) return false;

        Puff(vessel.UnitView.TrsTazu.Position);
        var drink = (ELiquidType)int.Parse(spout.Node.Name, CultureInfo.InvariantCulture);
        Send(Events.TRY_TO_FULLFILL_LIQUID_CONTAINER, new(vessel.UnitIndex, drink, true));
        return true;
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}

public class EditElectric17HolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);

/// <summary>A glass that belongs to a drinks fountain.</summary>
public sealed class TazuDraggerEditElec17Glass(ITazuUnit inner, int behaviourId) : TazuDraggerPeopleDrinkContainer(inner, behaviourId)
{
    protected override bool DraggingCheckHandle(TazuGesture gesture) =>
        TazuHolderEditElectric17.Fill(liquidContainer, ProbePoint) || base.DraggingCheckHandle(gesture);
}
