/*
 * Builds the bodies of mannequins, which answer like a character's body but only carry garments.
 * The constructor of FakeRoleBody stores the roots and then calls InitBody, which each variant
 * overrides to create a head, a trunk or both. ReOrder copes with whichever part is missing and
 * passes one running number through hat, trunk and head. The heads and trunks here reuse the types
 * of living characters, with the animation and the search for sprites left out.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>A mannequin's body: a head and a trunk to hang garments on. It has no limbs, no states and no reactions.</summary>
    public class FakeRoleBody : AbsRoleBody
    {
        /// <summary>
        /// A null collider is simply not registered. InitBody is called from here, so an override
        /// must not count on anything that its own constructor body sets.
        /// </summary>
        public FakeRoleBody(TazuIndex index, Node root, Node head, Node body, Node store, TouchShape? collider) : base(index)
        {
            (RoleRoot, StoredRoot) = (root, store);
            InitBody(head, body);
            if (collider != null) ColliderTypeDict.Add(collider, EBodyColliderType.WholeBody);
        }

        /// <summary>Never raised: nothing of a mannequin swings.</summary>
        public override event Action<Vector3, Vector3>? OnUpdate { add { } remove { } }

        protected virtual void InitBody(Node head, Node body)
        {
            Head = new FakeRoleHead(this, EBodyDirection.Single, head);
            Body = new FakeRoleMainBody(this, EBodyDirection.Single, Part(body, BODY_PART_BODY));
        }

        /// <summary>From back to front, as far as they exist: the back of a hat, the trunk, the head, the front of the hat.</summary>
        public override void ReOrder(int baseOrder, bool ifSaveOrder)
        {
            // With a base of 10 and no hat, first is 11. A trunk with only a garment sprite gives
            // that 13, the head gets 15, and the whole range is 11 to 15. For a head alone, the
            // head gets 13 and the range is 11 to 13.
            var first = Head?.BackHeadwearReorder?.Invoke(baseOrder + 1) ?? baseOrder + 1;
            // Saves the trunk's range whatever the caller asked, because the next line reads its
            // upper end and would otherwise count on from an old one.
            Body?.ReOrder(first, ifSaveOrder: true);
            var last = Body?.RenderOrder.OrderMax ?? first;
            if (Head != null)
            {
                last = Head.ReorderBase(last);
                last = Head.ForeHeadwearReorder?.Invoke(last) ?? last;
                // The head's range starts at the back of the hat, so it also encloses the trunk's
                // numbers.
                Head.RenderOrder = new TazuRenderOrder(first, last);
            }
            if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, last);
        }

        /// <summary>
        /// From here on queries answer false or Invalid whatever they are given, and commands do
        /// nothing, so callers can treat a mannequin like any other body.
        /// </summary>
        public override bool CheckHandheldItemApproaching(Node target, bool leftValid, bool rightValid) => false;

        public override EBodyColliderType TargetPosApproachLeftOrRight(Vector3 pos) => EBodyColliderType.Invalid;

        public override IBody.EEmoValidType CheckTarC2dTriggerEmotionChange(TouchShape collider) => IBody.EEmoValidType.Invalid;

        public override void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft) { }

        public override void SetPlacerAtHead(TazuPlacerRoleRelated item) { }

        public override void StartDragRole() { }

        public override void EndDragRole() { }

        public override void ShowEyeShadow() { }

        public override void SetIdleOrKeepEmotion() { }

        public override void Dispose() { }
    }

    /// <summary>
    /// Creates no trunk and ignores the body node, so ReOrder goes straight from the back of the
    /// hat to the head.
    /// </summary>
    public sealed class NoBodyEmptyHeadFakeRoleBody(TazuIndex index, Node root, Node head, Node body, Node store, TouchShape? collider)
        : FakeRoleBody(index, root, head, body, store, collider)
    {
        protected override void InitBody(Node head, Node body) => Head = new NoBodyEmptyHead(this, EBodyDirection.Single, head);
    }

    /// <summary>
    /// Creates no head and ignores the head node, so ReOrder numbers nothing but the trunk and ends
    /// with the trunk's range.
    /// </summary>
    public sealed class NeckOnlyFakeRoleBody(TazuIndex index, Node root, Node head, Node body, Node store, TouchShape? collider)
        : FakeRoleBody(index, root, head, body, store, collider)
    {
        protected override void InitBody(Node head, Node body) =>
            Body = new NeckOnlyFakeRoleMainBody(this, EBodyDirection.Single, Part(body, BODY_PART_BODY));
    }

    public sealed class NoHeadEmptyBodyFakeRoleBody(TazuIndex index, Node root, Node head, Node body, Node store, TouchShape? collider)
        : FakeRoleBody(index, root, head, body, store, collider)
    {
        protected override void InitBody(Node head, Node body) =>
            Body = new NoHeadEmptyBodyFakeRoleMainBody(this, EBodyDirection.Single, Part(body, BODY_PART_BODY));
    }

    /// <summary>A head that is one picture, with the nodes at which hats, glasses and masks hang.</summary>
    public class FakeRoleHead : AbsRoleHead
    {
        /// <summary>
        /// Adds no armature and leaves MouseSlot and HeadTopRoot unset. A node that is missing
        /// leaves its property null.
        /// </summary>
        public FakeRoleHead(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root)
        {
            BodyPartRenderer = root.Find(NODE_SPUNIT_NAME)?.Get<Sprite>();
            ClothesRoot = HeadwearRoot = root.Find(NODE_CLOTHES_NAME);
            EyeRoot = root.Find(NODE_EYE_NAME);
            MouseRoot = root.Find(NODE_MOUSE_NAME);
        }

        /// <summary>
        /// With a base of 10 the picture gets 12, and 12 is returned. Without a picture the base
        /// comes back unchanged, so the front of a hat counts on without a gap.
        /// </summary>
        public override int ReorderBase(int baseOrder) => BodyPartRenderer == null ? baseOrder : BodyPartRenderer.Order = baseOrder + 2;

        /// <summary>
        /// A fixed zero vector that does not depend on MouseRoot.
        /// </summary>
        public override Vector3 GetMouseWorldPos() => Vector3.Zero;

        /// <summary>
        /// Sends no event and starts no delay, so food offered to a mannequin is not reported as
        /// eaten.
        /// </summary>
        public override void StartEatHandle(TazuIndex food) { }

        public override void StartDrinkHandle(TazuIndex drink) { }

        public override void ShowEyeShadow() { }
    }

    public sealed class NoBodyEmptyHead(AbsRoleBody body, EBodyDirection dir, Node root) : FakeRoleHead(body, dir, root);

    /// <summary>A trunk that knows only the sprite for its clothes.</summary>
    public class FakeRoleMainBody(AbsRoleBody body, EBodyDirection dir, Node root) : RoleMainBody(body, dir, root)
    {
        /// <summary>
        /// Leaves BodyParts empty and looks for no trunk sprite. As long as BodyPartRenderer is
        /// null, ReOrder gives the garment the number that the trunk would have had.
        /// </summary>
        protected override void InitBody() { }
    }

    public sealed class NeckOnlyFakeRoleMainBody(AbsRoleBody body, EBodyDirection dir, Node root) : FakeRoleMainBody(body, dir, root);

    /// <summary>
    /// Behaves just as its base does; only the type tells it from the trunk of the neck stand.
    /// </summary>
    public sealed class NoHeadEmptyBodyFakeRoleMainBody(AbsRoleBody body, EBodyDirection dir, Node root)
        : FakeRoleMainBody(body, dir, root);
}
