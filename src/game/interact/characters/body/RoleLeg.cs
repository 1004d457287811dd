/*
 * Gives a character its legs, each with a picture, a garment over it and a swing. AbsBodyLeg holds
 * what legs have in common, and RoleLeg finds the sprites by node name, limits the swing and
 * numbers the sprites for drawing. Whoever seats the character clears ifInertiaValid, which stops
 * the swing without touching the sprites.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    public abstract class AbsBodyLeg(AbsRoleBody body, EBodyDirection dir, Node root) : RoleBodyPartBase(body, dir, root), IBodyLeg
    {
        /// <summary>The sprite of a garment for this leg alone; animals have none.</summary>
        public Sprite? LimbNode { get; protected set; }

        /// <summary>Whether the leg swings: not while the character sits.</summary>
        public bool ifInertiaValid { get; set; }

        public Sprite? ClothesRender { get; protected set; }

        public override EBodyPart BodyType => EBodyPart.Leg;

        public virtual TazuRenderOrder RenderOrder { get; set; }

        public virtual float OrderCondition() => 0;

        public abstract void ReOrder(int baseOrder, bool ifSaveOrder);
    }

    public class RoleLeg : AbsBodyLeg
    {
        static readonly Vector2 range = new(-25, 25);

        public RoleLeg(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root)
        {
            BodyPartRenderer = PictureAt(NODE_SPUNIT_NAME);
            ClothesRender = PictureAt($"{NODE_SPUNIT_NAME}/{NODE_CLOTHES_NAME}");
            // The flag starts as false in AbsBodyLeg, so without this line a new leg would not
            // swing.
            ifInertiaValid = true;
        }

        public override Vector2 RotateRange => range;

        public override void MoveWithInertia(Vector3 lastPos, Vector3 moveDelta)
        {
            if (ifInertiaValid) base.MoveWithInertia(lastPos, moveDelta);
        }

        public override void ReOrder(int baseOrder, bool ifSaveOrder)
        {
            // With a base of 10 the leg gets 12, its garment 13 and the saved range is 11 to 13. A
            // missing sprite is skipped but its number stays reserved, so the range does not
            // depend on what is worn.
            BodyPartRenderer?.Order = baseOrder + 2;
            ClothesRender?.Order = baseOrder + 3;
            if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + 3);
        }
    }
}
