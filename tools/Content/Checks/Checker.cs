/*
 * Packs the content, opens the resulting archives and lets each check look at them together with
 * the game's assembly. The checks are found by reflection, so a new class that implements ICheck
 * takes part without being listed, but it needs a constructor without parameters. The result
 * serves as an exit code.
 */
using System.Reflection;
using System.Runtime.Loader;

namespace Ravok.Content;

/// <summary>Runs every check over the content folder and prints what is wrong, one line each.</summary>
public static class Checker
{
    public static int Run(ContentFolder content)
    {
        // Must come before the archives are opened, or the checks would judge what an earlier run
        // packed.
        new Packer(content).PackAll();
        Loop.StartHeadless();
        foreach (string archive in Directory.EnumerateFiles(content.Packed, "*.zip").Order(StringComparer.Ordinal)) Assets.Open(archive);
        Inspected inspected = new(content, new(Assets.Archives.SelectMany(a => a.Entries)), LoadGame(content));
        if (inspected.Game is null) Console.WriteLine("The game isn't built, so nobody knows its views: \"dotnet build\" first.");

        int count = 0;
        foreach (Type type in typeof(ICheck).Assembly.GetTypes()
            .Where(t => t is { IsInterface: false } && t.IsAssignableTo(typeof(ICheck))).OrderBy(t => t.Name))
            foreach (Finding finding in ((ICheck)Activator.CreateInstance(type)!).Run(inspected).Distinct().OrderBy(f => f.File).ThenBy(f => f.Line))
            {
                Console.WriteLine(finding);
                count++;
            }
        Console.WriteLine(count == 0 ? "The content is sound." : $"{count} findings");
        // Without the game's build the result is 1 even if nothing was found.
        return count == 0 && inspected.Game is not null ? 0 : 1;
    }

    /// <summary>The newest build of the program, with everything that it needs beside it.</summary>
    static Assembly? LoadGame(ContentFolder content)
    {
        string builds = Path.Combine(content.Repository, "src", "Desktop", "bin");
        FileInfo? game = Directory.Exists(builds)
            ? new DirectoryInfo(builds).EnumerateFiles("Ravok.Game.dll", SearchOption.AllDirectories).MaxBy(f => f.LastWriteTimeUtc)
            : null;
        if (game is null) return null;
        // Set up before the game is loaded, so that assemblies which the default context can't
        // find are sought beside it. Null leaves the search to others.
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(game.DirectoryName!, name.Name + ".dll") is var path && File.Exists(path) ? context.LoadFromAssemblyPath(path) : null;
        Assembly assembly = AssemblyLoadContext.Default.LoadFromAssemblyPath(game.FullName);
        ComponentTypes.Include(assembly);
        return assembly;
    }
}
