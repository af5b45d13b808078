using System.Collections.Concurrent;
using System.Reflection;
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>The name under which something stands in every save: never change it, and never give it to something else.</summary>
public abstract class Kept
{
    static readonly ConcurrentDictionary<string, bool> taken = [];

    private protected Kept(string name) => Name = taken.TryAdd(name, true) ? name : throw new ArgumentException($"Two records are called \"{name}\".");

    public string Name { get; }

    /// <summary>Everything that this server keeps, by name.</summary>
    internal static Dictionary<string, Kept> All() =>
        (from type in typeof(Kept).Assembly.GetTypes()
         where !type.ContainsGenericParameters
         from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
         where field.FieldType.IsAssignableTo(typeof(Kept))
         select (Kept)field.GetValue(null)!).ToDictionary(kept => kept.Name);

    internal abstract IMessage Empty();
}

/// <summary>One record for each player, or one for the world. It is empty at first, and read when it is first asked for.</summary>
public sealed class Kept<T>(string name) : Kept(name) where T : class, IMessage<T>, new()
{
    internal override IMessage Empty() => new T();

    /// <summary>The record, to look at or to change; it is saved with the handler. Don't hold on to it beyond that.</summary>
    public T Of(Keeper keeper) => SlotOf(keeper).Touch()!;

    /// <summary>The record, only to look at: nothing is compared afterwards, so a list of hundreds stays cheap.</summary>
    public T Peek(Keeper keeper) => SlotOf(keeper).Value!;

    public void Set(Keeper keeper, T value) => SlotOf(keeper).Set(value);

    /// <summary>Takes the record out of the save, without reading it. The keeper must be unloaded after the commit.</summary>
    internal void Drop(Keeper keeper)
    {
        if (keeper.Ledger?.Read(keeper.Owner, Name, 0) is { } saved) new Slot<T>(keeper, Name, 0, saved).Set(null);
    }

    Slot<T> SlotOf(Keeper keeper) => keeper.Loaded<Slot<T>>(Name) ?? keeper.Load(Name, new Slot<T>(keeper, Name, 0, Read(keeper)));

    byte[] Read(Keeper keeper) => keeper.Ledger?.Read(keeper.Owner, Name, 0) ?? (keeper.OriginOf(Name) is { } origin ? Peek(origin).ToByteArray() : []);
}

/// <summary>Many records of one kind, each under a key: the world's guilds, a player's mails.</summary>
public sealed class KeptMany<T>(string name) : Kept(name) where T : class, IMessage<T>, new()
{
    internal override IMessage Empty() => new T();

    public Shelf<T> Of(Keeper keeper) => keeper.Loaded<Shelf<T>>(Name) ?? keeper.Load(Name, new Shelf<T>(keeper, this));
}
