namespace QuorrinWorld.Interact;

/// <summary>An electric hob: a pot on it starts to steam, and its ring glows while the knob is on.</summary>
[Needs("fire", "min", "max")]
public sealed class TazuHolderDiancilu(ITazuUnit inner, int behaviourId) : HotPlate(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Find("fire").Active = false;
        On(Events.TRY_TO_OPEN_FIRE, (_, plate) => OpenFire(plate));
        On(Events.TRY_TO_CLOSE_FIRE, (_, plate) => CloseFire(plate));
    }

    void OpenFire(int plate)
    {
        if (plate == TazuUnitCfg.id) Find("fire").Active = true;
    }

    void CloseFire(int plate)
    {
        if (plate == TazuUnitCfg.id) Find("fire").Active = false;
    }
}
