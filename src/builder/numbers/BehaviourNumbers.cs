namespace QuorrinWorld.Builder;

/// <summary>Numbers the behaviours that save nothing. Equal ones become one row, in whatever files they were written.</summary>
/// <remarks>These numbers change whenever content does. That is harmless, because no save holds them.</remarks>
static class BehaviourNumbers
{
    /// <summary>Call this once <see cref="WrittenRow.EqualRows"/> is known.</summary>
    public static void GiveOut(WrittenRows rows, Faults faults)
    {
        var range = NumberRanges.GivenByBuilder;
        foreach (var kind in rows.All.Where(row => !row.HasNumber && !row.IsSaved).GroupBy(row => row.Id).ToList())
        {
            var table = kind.First().Kind;
            var free = new Queue<int>(range.Numbers.Select(number => kind.Key + number).Where(id => rows.Find(table, id) == null));
            foreach (var equal in kind.GroupBy(row => row.EqualRows))
            {
                if (!free.TryDequeue(out var id))
                {
                    var tooMany = equal.First();
                    faults.Add(tooMany.Source, $"the game has more different rows of {tooMany} than fit into {range}; reuse one");
                    break;
                }
                foreach (var row in equal) row.GiveId(id);
            }
        }
    }
}
