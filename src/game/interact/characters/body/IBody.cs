using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public partial class TazuRoleView
{
    /// <summary>What others may know of a character's body.</summary>
    public interface IBody : ITazuSorter, IDisposable
    {
        /// <summary>The body part of each touch shape.</summary>
        OrderedDictionary<TouchShape, EBodyColliderType> ColliderTypeDict { get; }

        /// <summary>The character's own node.</summary>
        Node RoleRoot { get; }

        /// <summary>The parent of worn garments' own nodes while their pictures are on the body.</summary>
        Node StoredRoot { get; }

        /// <summary>Raised in each tick in which the limbs may swing, with the character's position and its move in this tick.</summary>
        event Action<Vector3, Vector3>? OnUpdate;

        AbsRoleHead? Head { get; }

        AbsMainBody? Body { get; }

        /// <summary>Whether arms and legs swing while the character is moved.</summary>
        bool ifOpenMoveInertiaEffect { get; set; }

        bool IsHoveringOnMouth(TouchShape collider);

        void SetPlacerAtHand(TazuPlacerRoleRelated item, bool ifLeft);

        /// <summary>Lets the nearer arm reach for a thing; false when the thing is too far or that hand isn't free.</summary>
        bool CheckHandheldItemApproaching(Node target, bool leftValid, bool rightValid);

        void StartDragRole();

        void EndDragRole();

        /// <summary>The hand that is nearer.</summary>
        EBodyColliderType TargetPosApproachLeftOrRight(Vector3 pos);

        /// <summary>Whether an emotion icon dropped on this shape would change the face.</summary>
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
        /// <summary>The parent of hats.</summary>
        Node? HeadwearRoot { get; }

        int HeadwearOrder { get; }

        /// <summary>The armature slot of the mouth.</summary>
        Slot? MouseSlot { get; }

        /// <summary>The parent of the thing on top of the head.</summary>
        Node? HeadTopRoot { get; }

        Node? EmoRoot { get; }

        /// <summary>The node that shows the present emotion.</summary>
        Node? CurEmoGo { get; }

        TouchShape? EmoCollider { get; }

        Vector3 GetMouseWorldPos();

        void StartEatHandle(TazuIndex food);

        void StartDrinkHandle(TazuIndex drink);

        bool IsEating { get; }

        /// <summary>Numbers the front or the back part of a hat, and returns the last order used.</summary>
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
