using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The mat before the mother of the robots, who wakes up when somebody is put down in its middle.</summary>
[Needs("droparea", "min", "max", Middle)]
[Needs<PolygonShape>("droparea"), Needs<Sprite>(Middle)]
[TakesNoTouch]
public sealed class TazuHolderRoleFloor(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string Middle = "area";

    Sprite spArea => field ??= Find(Middle).Get<Sprite>()!;

    protected override void OnSceneLoadedExtraHandle() => Send(Events.REGISTER_STORAGE_CASE_FLOOR, this);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (IsSceneReady && IsInMiddle(placer)) Send(Events.SET_ROLE_ON_EXPRESS_SENDER_ROBOT);
    }

    /// <summary>Whether somebody stands in the middle now.</summary>
    public bool CheckRoleStandOnArea() =>
        HeldUnits.Any(unit => unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>() is { } placer && IsInMiddle(placer));

    /// <summary>Where a character is going to stand counts, also while it is falling.</summary>
    bool IsInMiddle(TazuPlacerDecoratorBase placer) =>
        IfPlacerIsRole(placer) && spArea.Bounds.Contains(FootOf(placer, placer.RestingPlace));
}

/// <summary>Who stands on the mat. Characters leave it with the scene.</summary>
public class ExpressRoleFloorHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
