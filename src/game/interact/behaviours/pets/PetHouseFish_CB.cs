using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fish tank: the children of "root" swim to and fro, and at a tap dart to the nearest child of "escape".</summary>
[Needs("root", "range/tl", "range/br", "escape")]
public class PetHouseFish_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public List<FishItem> AllFish { get; } = [];

    public override void InitBehaviour()
    {
        Node[] escapes = [.. Find("escape").Children];
        var (topLeft, bottomRight) = (Find("range/tl").LocalPosition, Find("range/br").LocalPosition);
        foreach (var fish in Find("root").Children)
            AllFish.Add(new FishItem(fish, escapes, Chance.Between(topLeft, bottomRight), Chance.Between(topLeft, bottomRight)));
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (AllFish.Exists(fish => fish.IsEscaping)) return;
        foreach (var fish in AllFish) fish.IsEscaping = true;
    }

    /// <summary>One fish, drawn facing right. It swims for as long as its node lives.</summary>
    public sealed class FishItem
    {
        /// <summary>The least and the most seconds from one of its two points to the other.</summary>
        public const float MIN_ANIM_DURATION = 10, MAX_ANIM_DURATION = 20;

        /// <summary>The least and the most seconds of a dart, and of the pause after it.</summary>
        public static readonly Vector2 EscapeRange = new(0.3f, 0.5f);

        readonly Node root;
        readonly Node[] Escapes;

        public FishItem(Node root, Node[] escapes, Vector3 start, Vector3 end)
        {
            (this.root, Escapes) = (root, escapes);
            root.Run(Wander(start, end));
        }

        public bool IsEscaping { get; set; }

        IEnumerator Wander(Vector3 start, Vector3 end)
        {
            for (; ; (start, end) = (end, start))
            {
                var from = root.LocalPosition;
                Face(end.X > start.X);
                for (var leg = new Countdown(Chance.Between(MIN_ANIM_DURATION, MAX_ANIM_DURATION)); !leg.IsOver && !IsEscaping;)
                {
                    yield return null;
                    root.LocalPosition = Vector3.Lerp(from, end, Ease.OutQuad.At(leg.Part));
                }
                if (IsEscaping) yield return root.Run(Escape());
            }
        }

        IEnumerator Escape()
        {
            var here = root.Position.AsVector2();
            var hideout = Escapes.Select(node => node.Position.AsVector2()).DefaultIfEmpty(here).MinBy(at => Vector2.Distance(at, here));
            var target = new Vector3(root.Parent!.PointToLocal(hideout), 0);
            Face(target.X > root.LocalPosition.X);
            yield return root.MoveLocal(target, Chance.Between(EscapeRange.X, EscapeRange.Y)).SetEase(Ease.OutQuart);
            yield return Wait.Seconds(Chance.Between(EscapeRange.X, EscapeRange.Y));
            IsEscaping = false;
        }

        void Face(bool right) => root.LocalScale = new Vector3(right ? 1 : -1, 1, 1);
    }
}

/// <summary>A fish tank that a child has put up: a tap doesn't reach it, and its fish are never frightened.</summary>
public sealed class FishWandering_EditMode_CB(ITazuUnit inner, int behaviourId) : PetHouseFish_CB(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);
}
