using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>
/// A thing that has a pose of its own on one piece of furniture, such as a vase that leans on its shelf. Once a child has touched it, it
/// stands like any other thing, until it is reset.
/// </summary>
[Reads("on", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuUnitItem))]
[Reads("pose", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class InitWithTransformData_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>What the entries of the pose begin with: "r|0;0;15" turns the thing, "s|1.2;1.2;1" sizes it.</summary>
    const string ROTATION_KEY = "r", SCALE_KEY = "s";

    /// <summary>The instance numbers of all things that a child has touched. They are saved with the world.</summary>
    static List<int> DirtyInsList => TazuInteractManager.Instance.DirtyInsList;

    public override void InitBehaviour()
    {
        OnSceneReady(LoadInitData);
        OnReset(() => DirtyInsList.Remove(UnitIndex.InsId));
        OnMine(Events.UNIT_ROLLBACK_FINISH, LoadInitData);
        On(Events.EDIT_FURNITURE_ON_GENERATED, furniture =>
        {
            if (furniture.Uid == Row.relatedIntVal) LoadInitData();
        });
        On(Events.EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE, (furniture, contents) =>
        {
            if (furniture != UnitIndex.InsId && contents.Contains(UnitIndex.InsId)) LoadInitData();
        });
        FollowFinger(down: _ =>
        {
            if (!DirtyInsList.Contains(UnitIndex.InsId)) DirtyInsList.Add(UnitIndex.InsId);
        });
    }

    void LoadInitData()
    {
        if (DirtyInsList.Contains(UnitIndex.InsId)) return;
        var isElsewhere = HeldBy.InsId != 0 && HeldBy.Uid != Row.relatedIntVal;
        if (isElsewhere) return;
        foreach (var entry in Row.relatedStrVals)
        {
            if (entry.Split('|') is not [var key, var value]) continue;
            if (key == ROTATION_KEY) View.LocalAngle = Extensions.String2Vec3(value).Z;
            if (key == SCALE_KEY) View.LocalScale = Extensions.String2Vec3(value);
        }
    }
}
