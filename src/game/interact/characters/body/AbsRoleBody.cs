using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>Base of all bodies, those of characters and those of mannequins.</summary>
    public abstract class AbsRoleBody(TazuIndex index) : IBody
    {
        public virtual OrderedDictionary<TouchShape, EBodyColliderType> ColliderTypeDict { get; protected set; } = [];

        public virtual Node RoleRoot { get; protected set; } = null!;

        public virtual Node StoredRoot { get; protected set; } = null!;

        /// <summary>Null for a mannequin that lacks this part.</summary>
        public virtual AbsRoleHead? Head { get; protected set; }

        /// <inheritdoc cref="Head"/>
        public virtual AbsMainBody? Body { get; protected set; }

        public bool IfLying { get; protected set; }

        public bool IfHanging { get; protected set; }

        public bool ifSeated { get; protected set; }

        public OrderedDictionary<EBodyDirection, AbsBodyArm> Arms { get; } = [];

        public OrderedDictionary<EBodyDirection, AbsBodyLeg> Legs { get; } = [];

        public virtual bool ifOpenMoveInertiaEffect { get; set; }

        public virtual TazuRenderOrder RenderOrder { get; set; }

        public TazuIndex RoleIndex { get; } = index;

        public abstract event Action<Vector3, Vector3>? OnUpdate;

        public abstract bool CheckHandheldItemApproaching(Node target, bool leftValid, bool rightValid);

        public abstract void Dispose();

        public abstract void EndDragRole();

        public virtual bool IsHoveringOnMouth(TouchShape collider) => Is(collider, EBodyColliderType.Mouse);

        public virtual bool IsHoveringOnEye(TouchShape collider) => Is(collider, EBodyColliderType.Eye);

        bool Is(TouchShape collider, EBodyColliderType part) => ColliderTypeDict.TryGetValue(collider, out var type) && type == part;

        /// <summary>Numbers nothing: the body holder numbers the parts one by one, between the garments.</summary>
        public virtual void ReOrder(int baseOrder, bool ifSaveOrder)
        {
            if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder + 1, baseOrder + 1);
        }

        public virtual float OrderCondition() => 0;

        public abstract void ShowEyeShadow();

        public abstract void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft);

        public abstract void SetPlacerAtHead(TazuPlacerRoleRelated item);

        public abstract void StartDragRole();

        public abstract EBodyColliderType TargetPosApproachLeftOrRight(Vector3 pos);

        public abstract void SetIdleOrKeepEmotion();

        public abstract IBody.EEmoValidType CheckTarC2dTriggerEmotionChange(TouchShape collider);
    }
}
