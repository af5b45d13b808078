namespace Ravok.HomeServer;

/// <summary>The transaction under way: what it has touched, and what follows once it is saved or undone.</summary>
sealed class Ledger(World world, Database database)
{
    readonly List<Slot> touched = [];
    readonly List<uint> erased = [];
    readonly List<Action> afterCommit = [];
    readonly List<Action> afterUndo = [];

    public byte[]? Read(uint owner, string name, long key) => database.Read(owner, name, key);

    public List<(long Key, byte[] Bytes)> ReadAll(uint owner, string name) => database.ReadAll(owner, name);

    public List<long> Keys(uint owner, string name) => database.Keys(owner, name);

    /// <summary>Everybody who has a saved record of this name.</summary>
    public List<uint> Owners(string name) => database.Owners(name);

    public void Touched(Slot slot) => touched.Add(slot);

    /// <summary>All records of this owner go with the commit.</summary>
    public void Erase(uint owner) => erased.Add(owner);

    public void AfterCommit(Action action) => afterCommit.Add(action);

    public void AfterUndo(Action action) => afterUndo.Add(action);

    /// <summary>Saves what differs, all of it or nothing, and returns when the disk has it.</summary>
    public void Commit()
    {
        byte[]?[] bytes = [.. touched.Select(slot => slot.Bytes())];
        List<Row> changes = [];
        for (int i = 0; i < bytes.Length; i++)
            if (!IsSame(bytes[i], touched[i].Saved)) changes.Add(new(touched[i].Owner, touched[i].Name, touched[i].Key, bytes[i]));
        if (changes.Count + erased.Count > 0) database.Write(changes, erased, world.Clock.Reading);
        for (int i = 0; i < bytes.Length; i++) touched[i].Committed(bytes[i]);
        End([.. afterCommit]);
    }

    /// <summary>Goes back to the last commit.</summary>
    public void Undo()
    {
        foreach (Slot slot in touched) slot.Undo();
        End([.. Enumerable.Reverse(afterUndo)]);
    }

    void End(Action[] following)
    {
        touched.Clear();
        erased.Clear();
        afterCommit.Clear();
        afterUndo.Clear();
        foreach (Action action in following)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                world.Fault($"What follows a transaction failed: {e}");
            }
        }
    }

    static bool IsSame(byte[]? one, byte[]? other) => one is null || other is null ? one == other : one.AsSpan().SequenceEqual(other);
}
