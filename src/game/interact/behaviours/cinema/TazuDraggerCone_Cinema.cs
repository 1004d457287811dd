using System.Numerics;

namespace QuorrinWorld.Interact;

/// <summary>Carries a cone. An empty one is filled by the first spout under which its foot comes.</summary>
public class TazuDraggerCone_Cinema(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    public const string CREAM_PATH = "images/tazuscene/cinema/dynamic/";

    [Sound] const int CreamSound = 1305;

    protected TazuPlacerCone_Cinema? placerIns => field ??= Sibling<TazuPlacerCone_Cinema>();

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (placerIns != null) Probe(placerIns);
    }

    protected virtual void Probe(TazuPlacerCone_Cinema cone)
    {
        if (cone.IfCreaming) return;
        string? cream = null;
        var machines = IcecreamMacineCinema_CB.AllCraemMachines;
        var giver = HoverProbe.Find(ProbePoint, machines, (machine, shape) => machine.IfCoverOnCreamHole(shape, out cream));
        if (giver != null) Fill(cone, giver, cream!);
    }

    void Fill(TazuPlacerCone_Cinema cone, IcecreamMacineCinema_CB giver, string cream)
    {
        PlaySound(CreamSound);
        Stars(cone.spCream.Node.Position);
        Send(Events.CINEMA_CONE_ADD_CREAM, new(UnitIndex, $"{CREAM_PATH}{cream}.png"));
        Send(Events.ANALYTIC_CINEMA_CONE_ADD_CREAM, new(giver.UnitIndex, UnitIndex));
    }
}

/// <summary>Carries a popcorn case: it is filled under the outlet, and eaten empty at a mouth.</summary>
public sealed class TazuDraggerCornCase_Cinema(ITazuUnit inner, int behaviourId) : TazuDraggerCone_Cinema(inner, behaviourId)
{
    [Sound] const int PopSound = 1306;

    protected override void Probe(TazuPlacerCone_Cinema cone)
    {
        var popcorn = cone.spCream.Node.Position;
        if (cone.IfCreaming) Feed(popcorn);
        else Fill(popcorn);
    }

    void Fill(Vector3 popcorn)
    {
        string? corn = null;
        var machines = PopcornMachineCinema_CB.AllPopcornMachines;
        if (HoverProbe.Find(ProbePoint, machines, (machine, shape) => machine.IfCoverOnCornHole(shape, out corn)) == null) return;
        PlaySound(PopSound);
        SmallPuff(popcorn);
        Send(Events.CINEMA_CASE_ADD_POPCORN, new(UnitIndex, $"{CREAM_PATH}{corn}.png"));
    }

    void Feed(Vector3 popcorn)
    {
        if (MouthUnder() is not { } head) return;
        SmallPuff(popcorn);
        Send(Events.CINEMA_CASE_TRIGGER_EAT, new(head.OrganBody, UnitIndex));
    }
}
