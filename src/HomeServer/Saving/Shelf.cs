using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>
/// One keeper's records of one kind, by key. A record is read for the handler that asks for it and leaves memory with it; once somebody
/// has asked for <see cref="All"/>, all stay.
/// </summary>
public sealed class Shelf<T> where T : class, IMessage<T>, new()
{
    readonly Keeper keeper;
    readonly string name;
    readonly Shelf<T>? origin;
    readonly Dictionary<long, Slot<T>> slots = [];
    readonly SortedSet<long> keys;
    bool isWhole;

    internal Shelf(Keeper keeper, KeptMany<T> kind)
    {
        (this.keeper, name) = (keeper, kind.Name);
        origin = keeper.OriginOf(name) is { } sketch ? kind.Of(sketch) : null;
        keys = [.. keeper.Ledger?.Keys(keeper.Owner, name) ?? [], .. origin?.keys ?? []];
    }

    public int Count => keys.Count;

    /// <summary>From low to high; a copy, so records may be removed on the way.</summary>
    public long[] Keys => [.. keys];

    /// <summary>All records from the lowest key on, only to look at; <see cref="Find"/> gives the one to change.</summary>
    public IReadOnlyList<(long Key, T Value)> All
    {
        get
        {
            if (!isWhole)
                foreach ((long key, byte[] bytes) in keeper.Ledger?.ReadAll(keeper.Owner, name) ?? [])
                    if (!slots.ContainsKey(key)) NewSlot(key, bytes);
            isWhole = true;
            return [.. keys.Select(key => (key, SlotOf(key).Value!))];
        }
    }

    public bool Contains(long key) => keys.Contains(key);

    /// <summary>The record, to look at or to change; null when there is none.</summary>
    public T? Find(long key) => keys.Contains(key) ? SlotOf(key).Touch() : null;

    /// <summary>Adds a record, or replaces the one with this key.</summary>
    public T Put(long key, T value)
    {
        SlotOf(key).Set(value);
        keys.Add(key);
        return value;
    }

    public bool Remove(long key)
    {
        if (!keys.Contains(key)) return false;
        if (origin?.Contains(key) == true)
            throw new InvalidOperationException($"Record {key} of \"{name}\" comes from a seed: it can be changed, not removed.");
        SlotOf(key).Set(null);
        return keys.Remove(key);
    }

    /// <summary>Removes the records with the lowest keys until so many are left.</summary>
    public void KeepNewest(int count)
    {
        while (keys.Count > count) Remove(keys.Min);
    }

    Slot<T> SlotOf(long key) =>
        slots.GetValueOrDefault(key) ?? NewSlot(key, keeper.Ledger?.Read(keeper.Owner, name, key) ?? origin?.Find(key)?.ToByteArray());

    Slot<T> NewSlot(long key, byte[]? bytes) => slots[key] = new Slot<T>(keeper, name, key, bytes) { Settled = Settle };

    void Settle(Slot slot)
    {
        if (slot.Saved is null) keys.Remove(slot.Key);
        else keys.Add(slot.Key);
        if (slot.Saved is null || !isWhole) slots.Remove(slot.Key);
    }
}
