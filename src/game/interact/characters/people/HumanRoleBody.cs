using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>A body part with skin.</summary>
    public interface IHumanPart
    {
        /// <param name="colorId">The skin's row in the table of colours.</param>
        /// <param name="scarid">The row of a marking in the same table; 0 for none.</param>
        void ChangeSkin(int colorId, int scarid);
    }

    /// <summary>A person's body. It moves like an animal's, has a skin that can be chosen, and shows feelings.</summary>
    public sealed class HumanRoleBody(TazuIndex index, Node bodyRoot, Node root, Node head, Node body, Node store, TouchShape? collider)
        : RoleBody(index, bodyRoot, root, head, body, store, collider)
    {
        /// <summary>The touch shapes of the eyes, the mouth and the hands as they are drawn.</summary>
        readonly Dictionary<PolygonShape, Vector2[][]> drawnShapes = [];

        protected override void InitBody(Node head, Node body, TouchShape? collider)
        {
            base.InitBody(head, body, collider);
            AddCollider(Head!.EmoCollider, EBodyColliderType.Emotion);
        }

        /// <summary>
        /// A child aims with the middle of a thing, and the game looks under its foot. Things are no smaller for a small figure,
        /// so its eyes, its mouth and its hands reach as far up and down as a grown-up's. But its hands end a little below the feet,
        /// or they would take all that is put down there.
        /// </summary>
        public void KeepReach(float figureScale)
        {
            foreach (var (shape, part) in ColliderTypeDict)
            {
                if (part is EBodyColliderType.Head or EBodyColliderType.WholeBody or EBodyColliderType.Emotion) continue;
                if (shape is not PolygonShape polygon) continue;
                drawnShapes.TryAdd(polygon, [.. polygon.Paths]);
                var isHand = part is EBodyColliderType.LeftHand or EBodyColliderType.RightHand;
                var lowest = isHand ? -FriendSize.FeetToTrunk - FriendSize.SmallHandsBelowFeet / figureScale : float.NegativeInfinity;
                polygon.Paths = [.. drawnShapes[polygon].Select(path => Array.ConvertAll(path, corner => Reaching(corner, lowest)))];
            }

            Vector2 Reaching(Vector2 corner, float lowest) => corner with { Y = Math.Max(corner.Y / figureScale, lowest) };
        }

        protected override RoleHead MakeHead(Node node) => new HumanHead(this, EBodyDirection.Single, node);

        protected override RoleMainBody MakeTrunk(Node node) => new HumanMainBody(this, EBodyDirection.Single, node);

        protected override RoleArm MakeArm(EBodyDirection side, Node node) => new HumanArm(this, side, node);

        protected override RoleLeg MakeLeg(EBodyDirection side, Node node) => new HumanLeg(this, side, node);

        protected override void AddEvent()
        {
            base.AddEvent();
            Listeners.On(Events.UPDATE_ROLE_SKIN_DATA, UpdateRoleSkinDataHandle);
        }

        void UpdateRoleSkinDataHandle(int person, DKValue<int, int> skin)
        {
            if (person == RoleIndex.InsId) LoadHumanRoleBaseData(skin.key, skin.value);
        }

        public override void LoadHumanRoleBaseData(int colorid, int scarid)
        {
            RoleBodyPartBase?[] parts = [Head, Body, .. Arms.Values, .. Legs.Values];
            foreach (var part in parts.OfType<IHumanPart>()) part.ChangeSkin(colorid, scarid);
        }

        public override IBody.EEmoValidType CheckTarC2dTriggerEmotionChange(TouchShape collider) =>
            collider == Head!.EmoCollider ? IBody.EEmoValidType.Valid : IBody.EEmoValidType.Invalid;

        /// <summary>A feeling goes along when the person is carried.</summary>
        public override void SetIdleOrKeepEmotion()
        {
            if (Head is HumanHead { CurEmotionId: 0 }) SetAsIdleState();
        }
    }

    public sealed class HumanMainBody(AbsRoleBody body, EBodyDirection dir, Node root) : RoleMainBody(body, dir, root), IHumanPart
    {
        public void ChangeSkin(int colorId, int scarid)
        {
            PaintSkin(this, colorId, GetHumanScar(scarid)[0]);
            foreach (var sole in Soles) Dyes.Apply(sole.Sprite, colorId);
        }
    }

    public sealed class HumanArm(AbsRoleBody body, EBodyDirection dir, Node root) : RoleArm(body, dir, root), IHumanPart
    {
        protected override void InitArm()
        {
            base.InitArm();
            LimbNode = PictureAt($"{NODE_SPUNIT_NAME}/{NODE_LIMB_NAME}");
        }

        public void ChangeSkin(int colorId, int scarid) =>
            PaintSkin(this, colorId, GetHumanScar(scarid)[DirType == EBodyDirection.Left ? 1 : 2]);
    }

    public sealed class HumanLeg : RoleLeg, IHumanPart
    {
        public HumanLeg(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root) =>
            LimbNode = PictureAt($"{NODE_SPUNIT_NAME}/{NODE_LIMB_NAME}");

        public void ChangeSkin(int colorId, int scarid) =>
            PaintSkin(this, colorId, GetHumanScar(scarid)[DirType == EBodyDirection.Left ? 3 : 4]);
    }

    /// <param name="tattoo">The picture that lies over the skin; null or empty for none.</param>
    static void PaintSkin(RoleBodyPartBase part, int colorId, string? tattoo)
    {
        var hasTattoo = !string.IsNullOrEmpty(tattoo);
        Dyes.Apply(part.BodyPartRenderer, colorId);
        part.Mpb?.Set(TABOO_ENABLED_PROP, hasTattoo ? 1 : 0);
        part.Mpb?.Set(TABOO_TEX_PROP, hasTattoo ? Extensions.LoadAsset<Picture>(ROLE_PART_RESPATH + tattoo) : null);
    }
}
