/*
 * Turns the program's arguments into one immutable record of settings. The public Read begins with
 * the defaults; the private one takes an option off the front and calls itself with a changed copy
 * and the remaining words. When two options set the same property, as --scene and --editor do, the
 * later one wins. A single word that fits no case makes the whole result null, even after --help.
 */
namespace Ravok.Desktop;

/// <summary>What the program was asked for at its start.</summary>
public sealed record CommandLine
{
    public const string FirstScene = "Loading", EditorScene = "MapEditor";

    public const string Help = """
        Ravok [options]

          --data DIR           plays with the saves in this folder
          --size WIDTHxHEIGHT  opens the window at this size, and does not remember it
          --server ADDRESS     plays on another home server
          --verbose            writes the whole log to the terminal
          --help               shows this

        For developers:
          --level N            a new account begins at this level, with its lessons done
          --grown              a new account begins at level 30 on a full board
          --console            plays with the developers' console, whose commands the home server obeys
          --editor             opens the map editor
          --maps DIR           plays on the layouts in this folder, or edits them
          --gallery            shows all widgets
          --scene NAME         begins with another scene
        """;

    public string? Data { get; private init; }
    public (int Width, int Height)? Size { get; private init; }
    /// <summary>
    /// Null falls back to the stored preference "server", and if that is empty too, the home server
    /// inside the program is started.
    /// </summary>
    public string? Server { get; private init; }
    public string Scene { get; private init; } = FirstScene;
    /// <summary>
    /// Null is not the same as 1: both begin at level 1, but OwnServer gives lessons only for null.
    /// </summary>
    public int? Level { get; private init; }
    public bool Grown { get; private init; }
    public bool WithConsole { get; private init; }
    public bool ForDevelopers { get; internal init; }
    public string? Maps { get; private init; }
    public bool Verbose { get; private init; }
    public bool WantsHelp { get; private init; }

    /// <summary>Null when something can't be understood.</summary>
    public static CommandLine? Read(string[] args) => Read(new(), args);

    /// <summary>
    /// For --level 5 --grown the first call sets Level and passes on --grown, the second sets
    /// Grown, and the empty rest returns the record. An option whose value is missing or fails its
    /// guard, such as --level 0 or --size 800, falls through to null.
    /// </summary>
    static CommandLine? Read(CommandLine line, string[] args) => args switch
    {
        [] => line,
        ["--data", var folder, .. var rest] => Read(line with { Data = Path.GetFullPath(folder) }, rest),
        ["--size", var size, .. var rest] when size.Split('x') is [var w, var h] && Positive(w, out int width) && Positive(h, out int height) =>
            Read(line with { Size = (width, height) }, rest),
        ["--server", var address, .. var rest] => Read(line with { Server = address }, rest),
        ["--scene", var scene, .. var rest] => Read(line with { Scene = scene }, rest),
        ["--level", var number, .. var rest] when Positive(number, out int level) => Read(line with { Level = level }, rest),
        ["--grown", .. var rest] => Read(line with { Grown = true }, rest),
        ["--console", .. var rest] => Read(line with { WithConsole = true, ForDevelopers = true }, rest),
        ["--editor", .. var rest] => Read(line with { Scene = EditorScene }, rest),
        ["--maps", var folder, .. var rest] => Read(line with { Maps = Path.GetFullPath(folder) }, rest),
        ["--gallery", .. var rest] => Read(line with { Scene = "Gallery" }, rest),
        ["--verbose", .. var rest] => Read(line with { Verbose = true }, rest),
        ["--help" or "-h", .. var rest] => Read(line with { WantsHelp = true }, rest),
        _ => null,
    };

    /// <summary>
    /// Zero, negative numbers and those too large for an int are all refused.
    /// </summary>
    static bool Positive(string word, out int number) => int.TryParse(word, out number) && number > 0;
}
