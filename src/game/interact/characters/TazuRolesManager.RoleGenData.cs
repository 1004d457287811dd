using System.Globalization;

namespace QuorrinWorld.Interact;

public sealed partial class TazuRolesManager
{
    /// <summary>The creator choices of one made human.</summary>
    public sealed class RoleGenData : ICloneable
    {
        /// <summary>The human's save index.</summary>
        public int createId;

        /// <summary>The choices, by banner type.</summary>
        public OrderedDictionary<int, RoleSenderData> CreatedData = [];

        public RoleGenData() { }

        /// <param name="index">The human's save index.</param>
        /// <param name="vals">Each a banner type with up to three values: "3|25".</param>
        public RoleGenData(int index, IEnumerable<string> vals)
        {
            createId = index;
            foreach (var val in vals)
            {
                var (kind, values) = val.Split('|') is [var first, .. var rest] ? (first, rest) : (val, []);
                CreatedData.Add(int.Parse(kind, CultureInfo.InvariantCulture), new RoleSenderData(values));
            }
        }

        /// <summary>A shallow copy: the dictionary is new, but the choices in it are shared.</summary>
        public object Clone() => new RoleGenData { createId = createId, CreatedData = new(CreatedData) };

        public void ClearData()
        {
            createId = 0;
            CreatedData.Clear();
        }

        /// <summary>One choice; 0 where nothing is chosen.</summary>
        public sealed class RoleSenderData
        {
            /// <summary>The chosen detail.</summary>
            public int val1;

            /// <summary>The detail's colour.</summary>
            public int val2;

            /// <summary>For the figure banner only: the skin marking.</summary>
            public int val3;

            public RoleSenderData() { }

            public RoleSenderData(IReadOnlyList<int> vals) =>
                (val1, val2, val3) = (vals.ElementAtOrDefault(0), vals.ElementAtOrDefault(1), vals.ElementAtOrDefault(2));

            public RoleSenderData(string[] vals) : this(Array.ConvertAll(vals, val => int.Parse(val, CultureInfo.InvariantCulture))) { }

            public RoleSenderData(RoleSenderData dat) => (val1, val2, val3) = (dat.val1, dat.val2, dat.val3);
        }
    }
}
