using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>What others may know of a character's body.</summary>
    public interface IBody : ITazuSorter, IDisposable
    {
        /// <summary>Which part each touch shape is.</summary>
        OrderedDictionary<TouchShape, EBodyColliderType> ColliderTypeDict { get; }

        /// <summary>The character's own node.</summary>
        Node RoleRoot { get; }

        /// <summary>Where clothes wait while their pictures are worn.</summary>
        Node StoredRoot { get; }

        /// <summary>In each tick in which the limbs may swing: where the character is, and how far it has moved.</summary>
        event Action<Vector3, Vector3>? OnUpdate;

        AbsRoleHead? Head { get; }

        AbsMainBody? Body { get; }

        /// <summary>Whether arms and legs swing while the character is moved.</summary>
        bool ifOpenMoveInertiaEffect { get; set; }

        bool IsHoveringOnMouth(TouchShape collider);

        void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft);

        /// <summary>Lets the nearer arm reach for a thing; false when it is too far, or that hand isn't free.</summary>
        bool CheckHandheldItemApproaching(Node target, bool leftValid, bool rightValid);

        void StartDragRole();

        void EndDragRole();

        /// <summary>The hand that is nearer.</summary>
        EBodyColliderType TargetPosApproachLeftOrRight(Vector3 pos);

        /// <summary>Whether a feeling dropped on this shape would show.</summary>
        EEmoValidType CheckTarC2dTriggerEmotionChange(TouchShape collider);

        enum EEmoValidType
        {
            Invalid = 0,
            Valid = 1,
            NotSupported = 2,
        }
    }

    public interface IBodyHead : ITazuSorter, IDisposable
    {
        /// <summary>Where hats hang.</summary>
        Node? HeadwearRoot { get; }

        int HeadwearOrder { get; }

        /// <summary>The mouth, for those who give it another look.</summary>
        Slot? MouseSlot { get; }

        /// <summary>Where things are carried on the head.</summary>
        Node? HeadTopRoot { get; }

        Node? EmoRoot { get; }

        /// <summary>The picture of the present feeling.</summary>
        Node? CurEmoGo { get; }

        TouchShape? EmoCollider { get; }

        Vector3 GetMouseWorldPos();

        void StartEatHandle(TazuIndex food);

        void StartDrinkHandle(TazuIndex drink);

        bool IsEating { get; }

        /// <summary>Number the parts of a hat before and behind the head, and answer the last order used.</summary>
        Func<int, int>? ForeHeadwearReorder { get; set; }

        /// <inheritdoc cref="ForeHeadwearReorder"/>
        Func<int, int>? BackHeadwearReorder { get; set; }

        int ReorderBase(int baseOrder);
    }

    public interface IBodyMain : ITazuSorter
    {
        Material? MatBody { get; }
    }

    public interface IBodyArm : ITazuSorter;

    public interface IBodyLeg : ITazuSorter;
}
