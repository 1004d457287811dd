namespace QuorrinWorld.Interact;

/// <summary>The window in which a child makes characters of its own.</summary>
public static partial class UICreateRole
{
    /// <summary>Which characters of a group have come, gone or changed, by their save numbers.</summary>
    public sealed class DRoleChange
    {
        public List<int> AddRoles = [], RemoveRoles = [], UpdateRoles = [];

        /// <summary>Leaves each character in one list at most: what came and went again hasn't happened.</summary>
        public void ReCalculate()
        {
            var (added, removed) = (AddRoles, RemoveRoles);
            UpdateRoles = [.. UpdateRoles.Except(added).Except(removed)];
            AddRoles = [.. added.Except(removed)];
            RemoveRoles = [.. removed.Except(added)];
        }
    }
}
