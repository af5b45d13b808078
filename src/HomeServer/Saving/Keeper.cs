namespace Ravok.HomeServer;

/// <summary>Somebody for whom records are kept: a player, or the world.</summary>
public abstract class Keeper
{
    readonly Dictionary<string, object> loaded = [];

    /// <summary>Under this number the records are saved; the world's is 0.</summary>
    internal abstract uint Owner { get; }

    /// <summary>Null for a sketch, of which nothing is saved.</summary>
    internal abstract Ledger? Ledger { get; }

    /// <summary>Whose record of this name counts as long as none is saved.</summary>
    internal virtual Keeper? OriginOf(string name) => null;

    internal T? Loaded<T>(string name) where T : class => (T?)loaded.GetValueOrDefault(name);

    internal T Load<T>(string name, T record) where T : class => (T)(loaded[name] = record);

    /// <summary>Everything is read anew when it is next asked for.</summary>
    private protected void Unload() => loaded.Clear();
}
