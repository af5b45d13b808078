using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Ravok.Game;

/// <summary>
/// Makes the code of windows and widgets ready on another core. Although it was compiled ahead of time, the runtime still connects each method
/// with what it uses when it is first called, and that is half of a first opening. Nothing of the code runs, no static constructor either.
/// </summary>
public static class WindowCode
{
    const int FirstMethods = 200;

    static Task? preparing;

    public static bool IsUntouched => preparing is null;

    public static Task Prepare() => preparing ??= Task.Run(PrepareAll);

    static void PrepareAll()
    {
        UseLists();
        int prepared = 0;
        long compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        foreach (MethodBase method in typeof(UIBase).Assembly.GetTypes().Where(BelongsToComponent).SelectMany(MethodsOf))
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
            // In a program that was not compiled ahead of time each of them would be compiled now, which takes seconds.
            if (++prepared == FirstMethods && JitInfo.GetCompiledMethodCount(currentThread: true) - compiled > FirstMethods / 2) return;
        }
    }

    /// <summary>What nearly every list in a window needs of the framework itself, and what cannot be compiled ahead of time.</summary>
    static void UseLists()
    {
        SortedList<int, string> rows = [];
        foreach (string row in Enumerable.Range(0, 3).Select(i => $"{i}").ToArray()) rows.Add(rows.Count, row);
        foreach (string row in rows.Values) rows.Values.IndexOf(rows.Values[0]);
    }

    /// <summary>Also the classes that the compiler makes of its lambdas.</summary>
    static bool BelongsToComponent(Type type)
    {
        if (type.ContainsGenericParameters) return false;
        while (type.DeclaringType is { } outer) type = outer;
        return type.IsSubclassOf(typeof(Component));
    }

    static IEnumerable<MethodBase> MethodsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own))
            .Where(method => method is { IsAbstract: false, ContainsGenericParameters: false });
    }
}
