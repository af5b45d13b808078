namespace Ravok.Content;

/// <summary>Goes every way that a new account can go, block by block, until nothing new is found.</summary>
sealed class WorldWalk
{
    readonly HashSet<int> found = [];
    readonly Dictionary<int, int> landOf = [];

    public WorldWalk(IReadOnlyList<Way> ways)
    {
        List<Way> ahead = [];
        foreach (IGrouping<int, Way> opened in ways.GroupBy(way => way.Land).OrderBy(land => land.Key))
        {
            ahead.AddRange(opened);
            while (ahead.RemoveAll(Go) > 0)
            {
            }

            bool Go(Way way)
            {
                if (way.Lacks(found).Any()) return false;
                foreach (int id in way.Gives)
                    if (found.Add(id)) landOf[id] = opened.Key;
                return true;
            }
        }

        Blocked = ahead;
    }

    /// <summary>Objects and currencies that can be had.</summary>
    public IReadOnlySet<int> Found => found;

    /// <summary>Ways that nobody ever goes, because something for them can't be had.</summary>
    public IReadOnlyList<Way> Blocked { get; }

    /// <summary>The forest block with which something can first be had; null for what never can.</summary>
    public int? LandOf(int id) => landOf.TryGetValue(id, out int land) ? land : null;
}
