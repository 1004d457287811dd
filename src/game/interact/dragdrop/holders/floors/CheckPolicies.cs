using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuHolderDecorator;

namespace QuorrinWorld.Interact;

/// <summary>Ranks the free spots that a floor has found for a piece of furniture.</summary>
public interface ICheckPolicy
{
    /// <summary>The candidate footprints, best first; equal ones keep their order.</summary>
    /// <param name="checkbounds">The piece's present footprint.</param>
    /// <param name="checkpos">Where the footprint's centre was meant to be.</param>
    IEnumerable<Box> CheckCondition(Box checkbounds, Vector2 checkpos, IEnumerable<Box> candidates);
}

/// <summary>Names the class that ranks spots for an <see cref="ECheckPolicy"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CheckPolicyAttribute(Type policy) : Attribute
{
    public Type policy { get; } = policy;
}

/// <summary>Base of the rankings.</summary>
public abstract class AbsCheckPolicy(ECheckPolicy policyType) : ICheckPolicy
{
    public ECheckPolicy PolicyType { get; } = policyType;

    public abstract IEnumerable<Box> CheckCondition(Box checkbounds, Vector2 checkpos, IEnumerable<Box> candidates);
}

/// <summary>The nearest spot first.</summary>
public sealed class CheckPolicy_Default(ECheckPolicy policyType) : AbsCheckPolicy(policyType)
{
    public override IEnumerable<Box> CheckCondition(Box checkbounds, Vector2 checkpos, IEnumerable<Box> candidates) =>
        candidates.OrderBy(spot => Vector2.DistanceSquared(spot.Center, checkpos));
}

/// <summary>The spot most nearly straight above or below first; among those, the highest.</summary>
public sealed class CheckPolicy_YFirst(ECheckPolicy policyType) : AbsCheckPolicy(policyType)
{
    public override IEnumerable<Box> CheckCondition(Box checkbounds, Vector2 checkpos, IEnumerable<Box> candidates) =>
        candidates.OrderBy(spot => Math.Abs(checkpos.X - spot.Center.X)).ThenByDescending(spot => spot.Center.Y);
}

/// <summary>The spot farthest to the front first.</summary>
public sealed class CheckPolicy_MostNearest(ECheckPolicy policyType) : AbsCheckPolicy(policyType)
{
    public override IEnumerable<Box> CheckCondition(Box checkbounds, Vector2 checkpos, IEnumerable<Box> candidates) =>
        candidates.OrderBy(spot => spot.Center.Y);
}
