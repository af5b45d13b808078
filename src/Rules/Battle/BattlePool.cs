namespace Ravok.Rules;

/// <summary>What a battle has no more use for, kept for the next need: first in, first out.</summary>
sealed class BattlePool<T>(Func<T> make)
{
    readonly Queue<T> waiting = new();

    public T Take() => waiting.TryDequeue(out T? item) ? item : make();

    public void Return(T item) => waiting.Enqueue(item);
}
