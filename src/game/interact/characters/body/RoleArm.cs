using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    public abstract class AbsBodyArm(AbsRoleBody body, EBodyDirection dir, Node root) : RoleBodyPartBase(body, dir, root), IBodyArm
    {
        /// <summary>The parent of the thing in this hand.</summary>
        public Node HandRoot { get; protected set; } = root;

        /// <summary>The sprite of a garment for this arm alone; animals have none.</summary>
        public Sprite? LimbNode { get; protected set; }

        public Sprite? ClothesRender { get; protected set; }

        public override EBodyPart BodyType => EBodyPart.Arm;

        public virtual TazuRenderOrder RenderOrder { get; set; }

        public virtual float OrderCondition() => 0;

        public virtual void ReOrder(int baseOrder, bool ifSaveOrder) { }
    }

    public class RoleArm : AbsBodyArm
    {
        public const string LARM_NODE_NAME = "larm_collider";
        public const string RARM_NODE_NAME = "rarm_collider";

        /// <summary>From raised sideways to hanging down.</summary>
        static readonly Vector2 leftRange = new(93.563f, 153.7f), rightRange = new(-153.7f, -93.563f);

        public RoleArm(AbsRoleBody body, EBodyDirection dir, Node root) : base(body, dir, root) => InitArm();

        public override Vector2 RotateRange => DirType == EBodyDirection.Left ? leftRange : rightRange;

        public override float OrginZVal => DirType == EBodyDirection.Left ? leftRange.Y : rightRange.X;

        protected virtual void InitArm()
        {
            BodyPartRenderer = PictureAt(NODE_SPUNIT_NAME);
            HandRoot = BodyRoot.Find($"{NODE_SPUNIT_NAME}/{NODE_HAND_NAME}") ?? BodyRoot;
            ClothesRender = PictureAt($"{NODE_SPUNIT_NAME}/{NODE_CLOTHES_NAME}");
            var shapeName = DirType == EBodyDirection.Left ? LARM_NODE_NAME : RARM_NODE_NAME;
            BodyPartCollider = BodyRoot.Parent?.Find(shapeName)?.Get<TouchShape>();
        }
    }
}
