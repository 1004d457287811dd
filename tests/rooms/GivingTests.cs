using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Tests;

/// <summary>
/// A child aims with the middle of a thing, while the game looks under its foot. The touch shapes of mouths, heads and
/// hands reach far enough down to make up for that.
/// </summary>
public class GivingTests : WholeGameTest
{
    /// <summary>Larger things, such as a chair, are given by holding their lower part to the hand.</summary>
    const float LargestForAHand = 1.4f, LargestForASmallHand = 0.9f;

    const float TallestChild = 2.4f;

    /// <summary>Seconds after which every manner of standing about has come round once.</summary>
    const int LongestIdle = 14;

    [Fact]
    public void Everybody_takes_food_hats_and_small_things_whose_middle_is_at_the_mouth_the_head_or_a_hand()
    {
        Do("scene 40");
        var things = DataManager.Instance.p_tazuUnit!.Dict.Values.Where(IsForCharacters).Select(Build).ToList();
        Assert.Contains(things, thing => thing.Placer.ifEatable);
        Assert.Contains(things, thing => thing.Placer.ifHead);

        var roles = TazuHolderRoleNew.AllRoles.ToList();
        foreach (var role in roles)
        {
            Manager.CurScene!.AddRoleDataToTargetScene(role);
            role.LoadDefUnitRotAndScaleData();
        }

        // Arms and heads move while somebody stands about, so every moment of it is tried
        var missed = new SortedSet<string>();
        for (var moment = 0; moment < LongestIdle * 4; moment++)
        {
            foreach (var role in roles)
                foreach (var (placer, toFoot, size) in things)
                    foreach (var part in Missed(role.RoleUnitView!.MainBody, placer, toFoot, size))
                        missed.Add($"{placer.TazuUnitCfg.unitName} misses {part} of {role.TazuUnitCfg.unitName}");
            Do("wait 0.25");
        }
        Assert.True(missed.Count == 0, string.Join('\n', missed));
    }

    static List<EBodyColliderType> Missed(AbsRoleBody body, TazuPlacerRoleRelated placer, Vector2 toFoot, float size)
    {
        List<EBodyColliderType> missed = [];
        if (placer.ifEatable) Expect(EBodyColliderType.Mouse, body.Head!.GetMouseWorldPos());
        if (placer.ifHead) Expect(EBodyColliderType.Head, body.Head!.HeadTopRoot!.Position);
        var isSmall = body.Head!.HeadTopRoot!.Position.Y - body.RoleRoot.Position.Y < TallestChild;
        if (!placer.ifHandheld || size > (isSmall ? LargestForASmallHand : LargestForAHand)) return missed;
        Expect(EBodyColliderType.LeftHand, body.Arms[EBodyDirection.Left].HandRoot.Position);
        Expect(EBodyColliderType.RightHand, body.Arms[EBodyDirection.Right].HandRoot.Position);
        return missed;

        void Expect(EBodyColliderType part, Vector3 aim)
        {
            var foot = aim.AsVector2() + toFoot;
            var parts = body.ColliderTypeDict.Where(one => one.Key.Contains(foot)).Select(one => one.Value).ToList();
            var isEatenInstead = part != EBodyColliderType.Mouse && placer.ifEatable && parts.Contains(EBodyColliderType.Mouse);
            var isWornInstead = placer is TazuPlacerRoleRelated_RoleWear && parts.Contains(EBodyColliderType.WholeBody);
            if (parts.Contains(part) && !isEatenInstead || part == EBodyColliderType.Head && isWornInstead) return;
            missed.Add(part);
        }
    }

    static bool IsForCharacters(tazuUnitItem row) => Has<TazuPlacerRoleRelated>(row) && Has<TazuDraggerDecorator>(row);

    static bool Has<T>(tazuUnitItem row) => row.behaviourID.Any(id => NamedClasses.OfBehaviour(id)?.IsAssignableTo(typeof(T)) == true);

    static (TazuPlacerRoleRelated Placer, Vector2 ToFoot, float Size) Build(tazuUnitItem row)
    {
        var unit = TazuInteractUtils.Instance.GenerateNewUnit(row, Manager.CurScene, null, ifSceneUnit: true)!;
        unit.LoadDefUnitRotAndScaleData();
        Events.START_MOVE_DRAGGER.Send(unit.UnitIndex);    // on a finger a balloon has its string too
        var shape = unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!.Bounds;
        var toFoot = unit.GetDragEndValidatePos().AsVector2() - shape.Center;
        return (unit.GetTargetBehaviourDecorator<TazuPlacerRoleRelated>()!, toFoot, Math.Max(shape.Size.X, shape.Size.Y));
    }
}
