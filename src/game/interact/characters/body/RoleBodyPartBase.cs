using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>Base of all body parts. A left or right part swings when the character is moved.</summary>
    public abstract class RoleBodyPartBase : IDisposable
    {
        public const float ROLE_MOVE_SMOOTH_TIME = 0.01f;
        public const float ROLE_RESET_SMOOTH_TIME = 0.02f;

        /// <summary>Degrees for each unit that the character moves in a tick.</summary>
        public const float ROLE_ROTATE_RATIO = 5;

        /// <summary>Moving less than this in a tick is standing still.</summary>
        public const float ROLE_ROTATE_THRESHOLD = 0.02f;

        // One pair for all characters, so moving one character gives the others a little shake too.
        static float RoleMoveVelocity = 1, RoleResetVelocity = 1;

        protected RoleBodyPartBase(AbsRoleBody body, EBodyDirection dir, Node root)
        {
            (OrganBody, DirType, BodyRoot) = (body, dir, root);
            OrganBody.OnUpdate += MoveWithInertia;
        }

        public AbsRoleBody OrganBody { get; }

        public EBodyDirection DirType { get; }

        /// <summary>The part's own node, whose 0,0 is its joint.</summary>
        public Node BodyRoot { get; }

        public TouchShape? BodyPartCollider { get; protected set; }

        /// <summary>The part's own sprite, without garments.</summary>
        public Sprite? BodyPartRenderer { get; protected set; }

        /// <summary>Material settings for this part's sprite alone, such as a skin colour.</summary>
        public MaterialSettings? Mpb => BodyPartRenderer?.Overrides;

        public Node? ClothesRoot { get; protected set; }

        public abstract EBodyPart BodyType { get; }

        /// <summary>The part's lowest and highest angle.</summary>
        public virtual Vector2 RotateRange => Vector2.Zero;

        /// <summary>The part's angle at rest.</summary>
        public virtual float OrginZVal => 0;

        public virtual void MoveWithInertia(Vector3 lastPos, Vector3 moveDelta)
        {
            if (DirType is EBodyDirection.Invalid or EBodyDirection.Single) return;
            var (angle, delta) = (MathF.IEEERemainder(BodyRoot.OwnAngle, 360), World.Current.Clock.Delta);
            var target = MathF.Abs(moveDelta.X) > ROLE_ROTATE_THRESHOLD
                ? Math.Clamp(angle - ROLE_ROTATE_RATIO * moveDelta.X, RotateRange.X, RotateRange.Y)
                : Smooth.Damp(angle, OrginZVal, ref RoleResetVelocity, ROLE_RESET_SMOOTH_TIME, delta);
            BodyRoot.LocalAngle = Smooth.Damp(angle, target, ref RoleMoveVelocity, ROLE_MOVE_SMOOTH_TIME, delta);
        }

        public virtual void Dispose() => OrganBody.OnUpdate -= MoveWithInertia;

        /// <summary>The sprite of a node. A node without one gets an empty sprite, which a garment can fill.</summary>
        protected Sprite? PictureAt(string path) => BodyRoot.Find(path) is { } node
            ? node.Get<Sprite>() ?? node.Add(new Sprite { Material = TazuInteractUtils.Instance.MatOrigin })
            : null;
    }
}
