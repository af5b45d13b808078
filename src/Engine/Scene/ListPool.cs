namespace Ravok.Engine;

/// <summary>Lists for walks over copies on the main thread, so that such walks allocate nothing.</summary>
static class ListPool<T>
{
    static readonly Stack<List<T>> free = new();

    public static List<T> Take() => free.TryPop(out List<T>? list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        free.Push(list);
    }
}
