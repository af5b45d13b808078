namespace Ravok.Game;

/// <summary>The base of the game's views of guild records: each is built from one kind of record, through a prototype that stays empty.</summary>
public abstract class DataFactory<T, D> where T : DataFactory<T, D>, new()
{
    public static T Factory { get; } = new();

    public abstract T ConstructData(D data);
}
