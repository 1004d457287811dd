using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A garment on which other clothes can be piled. It makes its own nodes, in the shape of the garment's picture.</summary>
[Needs]
public sealed class TazuHolderPileClothes : TazuHolderAreaDropper
{
    /// <summary>How far up the garment the next one lands, as a share of its height.</summary>
    public const float PILE_OFFSET_RATIO = 0.2f;

    /// <summary>The hold area is out of everybody's reach, so whatever is released over the pile falls onto it.</summary>
    public static readonly Vector2[] DefColliderPoints = [new(-0.5f, 30), new(0, 30), new(0.5f, 30)];

    public static readonly Vector2 DefColOffset = Vector2.Zero;

    Node holdRoot = null!, holdarea = null!;

    public TazuHolderPileClothes(ITazuUnit inner, int behaviourId) : base(inner, behaviourId)
    {
        PileClothesDict[UnitIndex] = this;
        AtEnd(() => PileClothesDict.Remove(UnitIndex));
        AllColliders = [.. View.GetAllBelow<TouchShape>(inactiveToo: true)];
        AllRenderers = [.. View.GetAllBelow<Renderer>(inactiveToo: true)];
    }

    /// <summary>Every live pile, by its unit.</summary>
    public static Dictionary<TazuIndex, TazuHolderPileClothes> PileClothesDict => HolderRegistry.Instance.Piles;

    protected override void InitHolderNodes()
    {
        holdRoot = GenNewNode("holdRoot");
        holdarea = GenNewNode("holdarea", GenNewNode("polygon", holdRoot));
        holdarea.Add(new PolygonShape { Offset = DefColOffset, Paths = [DefColliderPoints] });
    }

    protected override void InitHoldRoot() => UsedHoldRootDict[HoldId.Polygon] = holdarea;

    protected override void InitAreaDropperHolderNode()
    {
        trsMin = GenNewNode("min");
        trsMax = GenNewNode("max");
        dropAreaCollider = GenNewNode("droparea").GetOrAdd<PolygonShape>();
    }

    Node GenNewNode(string name, Node? parent = null) => new(name, parent ?? View) { Layer = View.Layer };

    /// <summary>Gives the drop area the shape of the garment, and puts the landing point on it.</summary>
    /// <param name="wearBounds">The world bounds of the garment's pictures.</param>
    public void ResetNodesByData(Box wearBounds, PolygonShape dragCollider)
    {
        var area = (PolygonShape)dropAreaCollider!;
        area.Paths = [.. dragCollider.Paths.Select(path => path.ToArray())];
        area.Offset = dragCollider.Offset;
        area.Node.LocalPosition = dragCollider.Node.LocalPosition;
        holdRoot.SiblingIndex = View.Children.Count;    // the contents are drawn in its place: above the garment

        var landing = new Vector2(wearBounds.Center.X, wearBounds.Min.Y + PILE_OFFSET_RATIO * wearBounds.Size.Y);
        trsMin.Position = trsMax.Position = new Vector3(landing, View.Position.Z);
    }

    protected override bool Wants(TazuPlacerDecoratorBase placer) =>
        placer is TazuPlacerRoleRelated_RoleWear { WearData: TazuPlacerRoleRelated_RoleWear.TazuWearClothes };
}

public class RoleWearPileClothesHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
