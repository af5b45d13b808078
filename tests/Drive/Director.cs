using System.Diagnostics;
using System.IO.Pipes;
using System.Text.Json;

namespace Ravok.Drive;

/// <summary>Reads the script, runs the game in a process of its own and sends it one line after the other.</summary>
sealed class Director(string[] args)
{
    const string usage = "Drive [--data DIR] [--size 1334x750] [--gallery] SCRIPT";

    readonly List<string> gameArguments = [];
    Process? game;
    StreamWriter? commands;
    StreamReader? answers;
    string? temporaryData;

    /// <summary>What the script wanted remembered, by its question.</summary>
    readonly Dictionary<string, string> memory = [];

    public int Run()
    {
        if (!ReadArguments(out string script))
        {
            Console.Error.WriteLine(usage);
            return 2;
        }
        using VirtualScreen? screen = VirtualScreen.StartWhereNeeded();
        Console.CancelKeyPress += (_, _) => Kill();
        try
        {
            Start();
            foreach (Line line in Line.Read(script).Where(l => l.Command != "start"))
            {
                Console.WriteLine($"> {line.Text}");
                Answer answer = line.Command switch
                {
                    "restart" => Restart(),
                    "quit-and-start" => QuitAndStart(),
                    "remember" => Remember(line),
                    "expect-remembered" => Recall(line),
                    _ => Ask(line),
                };
                if (answer.Text.Length > 0) Console.WriteLine(answer.Text);
                if (answer.Good) continue;
                Console.Error.WriteLine($"{script}:{line.Number}: {line.Text}");
                Console.Error.WriteLine($"  {answer.Text}");
                string picture = Path.GetFullPath($"out/drive/{Path.GetFileNameWithoutExtension(script)}-failed.png");
                if (line.Command != "shot" && Ask(new(0, "", "shot", [picture])).Good) Console.Error.WriteLine($"  the moment: {picture}");
                return 1;
            }
            return Finish();
        }
        finally
        {
            Kill();
            if (temporaryData is not null) Directory.Delete(temporaryData, recursive: true);
        }
    }

    /// <summary>The last word is the script, all before it goes to the game, and so does a first line "start --size 1024x768".</summary>
    bool ReadArguments(out string script)
    {
        script = args.Length > 0 ? args[^1] : "";
        if (!File.Exists(script)) return false;
        gameArguments.AddRange(args[..^1]);
        if (Line.Read(script).FirstOrDefault() is { Command: "start" } first) gameArguments.AddRange(first.Words);
        if (!gameArguments.Contains("--data")) gameArguments.AddRange(["--data", temporaryData = Directory.CreateTempSubdirectory("ravok-drive-").FullName]);
        return true;
    }

    void Start()
    {
        AnonymousPipeServerStream toGame = new(PipeDirection.Out, HandleInheritability.Inheritable), fromGame = new(PipeDirection.In, HandleInheritability.Inheritable);
        ProcessStartInfo start = new(Environment.ProcessPath!) { UseShellExecute = false };
        // Started through the dotnet command, the first argument is our own library.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (string argument in (string[])["--player", toGame.GetClientHandleAsString(), fromGame.GetClientHandleAsString(), .. gameArguments]) start.ArgumentList.Add(argument);
        game = Process.Start(start)!;
        toGame.DisposeLocalCopyOfClientHandle();
        fromGame.DisposeLocalCopyOfClientHandle();
        commands = new(toGame) { AutoFlush = true };
        answers = new(fromGame);
    }

    Answer Ask(Line line)
    {
        try
        {
            commands!.WriteLine(JsonSerializer.Serialize(line));
            return answers!.ReadLine() is { } answer ? JsonSerializer.Deserialize<Answer>(answer)! : Ended();
        }
        catch (IOException)
        {
            return Ended();
        }
    }

    Answer Ended()
    {
        game!.WaitForExit(5000);
        return new(false, game.HasExited ? $"the game has ended with exit code {game.ExitCode}" : "the game does not answer any more");
    }

    /// <summary>As when the power fails: nothing is saved on the way out.</summary>
    Answer Restart()
    {
        Kill();
        Start();
        return new(true, "");
    }

    /// <summary>As from one evening to the next.</summary>
    Answer QuitAndStart()
    {
        if (Finish() != 0) return new(false, "the game did not end well");
        Start();
        return new(true, "");
    }

    Answer Remember(Line line)
    {
        Answer now = Ask(line with { Command = "tell" });
        if (now.Good) memory[string.Join(' ', line.Words)] = now.Text;
        return now;
    }

    Answer Recall(Line line)
    {
        if (!memory.TryGetValue(string.Join(' ', line.Words), out string? before)) return new(false, "nothing like that was remembered");
        Answer now = Ask(line with { Command = "tell" });
        return !now.Good || now.Text == before ? now : new(false, $"it was {before}\n  now it is {now.Text}");
    }

    /// <summary>Closes the window as a player would; the game has to end by itself and well.</summary>
    int Finish()
    {
        commands!.Dispose();
        if (!game!.WaitForExit(15_000))
        {
            Console.Error.WriteLine("the game goes on after its window was closed");
            return 1;
        }
        if (game.ExitCode != 0) Console.Error.WriteLine($"the game ended with exit code {game.ExitCode}");
        return game.ExitCode == 0 ? 0 : 1;
    }

    void Kill()
    {
        if (game is null) return;
        if (!game.HasExited) game.Kill(entireProcessTree: true);
        game.WaitForExit();
        game.Dispose();
        game = null;
    }
}
