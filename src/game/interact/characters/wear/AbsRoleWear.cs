using System.Numerics;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public abstract partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>Where on a body something is worn. A character wears one thing of each kind.</summary>
    [Flags]
    public enum ERoleWearType
    {
        Invalid = 0,
        Head = 2,
        Eye = 4,
        Mouse = 8,
        Neck = 16,
        LeftArm = 32,
        RightArm = 64,
        LeftLeg = 128,
        RightLeg = 256,
        Wig = 512,
        Clothes = 1024,
        Earring = 2048,
        Hair = 4096,
        Beard = 8192,
    }

    /// <summary>A garment's type and worn look, apart from its placer.</summary>
    public abstract class AbsRoleWear
    {
        public abstract ERoleWearType WearType { get; }

        /// <summary>How the garment is drawn on a character.</summary>
        public abstract AbsWearRoleView? RoleWearView { get; }
    }

    /// <summary>Draws a garment on a character.</summary>
    public abstract class AbsWearRoleView : IRoleSortLayer
    {
        /// <param name="role">Null for a mannequin.</param>
        public abstract void GenerateRoleNodes(AbsRoleBody? role, bool ifImmediately);

        public abstract void RemoveRoleNodes(AbsRoleBody? role);

        /// <summary>Whether a finger at this point would pull the garment off, and in which layer the finger hits it.</summary>
        public abstract bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType);

        public abstract int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder);
    }
}
