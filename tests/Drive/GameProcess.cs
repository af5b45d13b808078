using System.Diagnostics;
using System.IO.Pipes;
using System.Text.Json;
using Ravok.HomeServerTests;

namespace Ravok.Drive;

/// <summary>One player's game, through all its starts: its data folder stays, and its clock goes on unless somebody sets it.</summary>
sealed class GameProcess : IDisposable
{
    readonly string language;
    readonly string folder;
    string? temporaryData;
    string[] options;
    Process? process;
    StreamWriter commands = null!;
    StreamReader answers = null!;

    /// <summary>The run that plays is then no child of ours. It ends when the pipe is closed, and closes its own.</summary>
    bool startedItself;

    /// <summary>What the game's clock showed last, and the machine's at that moment.</summary>
    (DateTime Game, DateTime Machine) clocks;

    public GameProcess(string? data, IEnumerable<string> options, string language, DateTime now)
    {
        folder = data ?? (temporaryData = Directory.CreateTempSubdirectory("ravok-drive-").FullName);
        this.options = [.. options, "--data", folder];
        this.language = language;
        Start(now);
    }

    /// <summary>Whether games find a sound card and draw as for a GPU, also on a machine that has neither.</summary>
    public static bool WithDevices { get; set; }

    /// <summary>With a seed every game takes <see cref="Turns"/> with its server, and its clock does not follow the machine's.</summary>
    public static string? Seed { get; set; }

    public DateTime Now => clocks.Game + (Seed is null ? DateTime.UtcNow - clocks.Machine : TimeSpan.FromSeconds(1));

    public Answer Ask(Line line)
    {
        try
        {
            commands.WriteLine(JsonSerializer.Serialize(line));
            if (answers.ReadLine() is not { } text) return Ended();
            Answer answer = JsonSerializer.Deserialize<Answer>(text)!;
            clocks = (answer.Now, DateTime.UtcNow);
            return answer;
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            return Ended();
        }
    }

    /// <summary>As when the power fails: nothing is saved on the way out.</summary>
    public Answer Restart()
    {
        Kill();
        Start(Now);
        return new(true, "");
    }

    /// <summary>As from one evening to the next.</summary>
    public Answer ComeBack(DateTime then) => SetClock(then > Now ? then : Now);

    /// <summary>Between two evenings the machine's clock is set to any date, be it an earlier one.</summary>
    public Answer SetClock(DateTime to)
    {
        if (!Finish()) return new(false, "the game did not end well");
        Start(to);
        return new(true, "");
    }

    /// <summary>A game that begins with a copy of this one's data, while this one is closed.</summary>
    public GameProcess Twin(DateTime now)
    {
        string copy = Directory.CreateTempSubdirectory("ravok-drive-").FullName;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(copy, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }

        return new(copy, options[..^2], language, now) { temporaryData = copy };
    }

    /// <summary>The same data folder, with other options from now on.</summary>
    public Answer ComeBackWith(string[] others)
    {
        options = [.. others, "--data", folder];
        return ComeBack(Now);
    }

    /// <summary>Somebody who has never played sits down at the same machine, and finds nothing of the one before.</summary>
    public Answer BeginAnew()
    {
        if (temporaryData is null) return new(false, "the data folder is not the script's own");
        if (!Finish()) return new(false, "the game did not end well");
        Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        Start(Now);
        return new(true, "");
    }

    /// <summary>Something happens to a file of the data folder between two evenings.</summary>
    public Answer Spoil(string file, Harm harm)
    {
        if (!Finish()) return new(false, "the game did not end well");
        Damage.Do(Path.Combine(folder, file), harm, new Random(1));
        Start(Now);
        return new(true, "");
    }

    /// <summary>The game starts itself again. Its next run inherits the pipes, so the script goes on with that.</summary>
    public Answer AwaitNewStart()
    {
        if (!process!.WaitForExit(30_000)) return new(false, "the game did not end");
        startedItself = process.ExitCode == 0;
        return new(startedItself, startedItself ? "" : $"the game ended with exit code {process.ExitCode}");
    }

    /// <summary>Closes the window as a player would; the game has to end by itself and well.</summary>
    public bool Finish()
    {
        commands.Dispose();
        if (startedItself) answers.ReadToEnd();
        if (!process!.WaitForExit(30_000)) Console.Error.WriteLine("the game goes on after its window was closed");
        else if (process.ExitCode != 0) Console.Error.WriteLine($"the game ended with exit code {process.ExitCode}");
        return process is { HasExited: true, ExitCode: 0 };
    }

    public void Dispose()
    {
        Kill();
        if (temporaryData is not null) Directory.Delete(temporaryData, recursive: true);
    }

    public void Start(DateTime now)
    {
        clocks = (now, DateTime.UtcNow);
        startedItself = false;
        AnonymousPipeServerStream toGame = new(PipeDirection.Out, HandleInheritability.Inheritable);
        AnonymousPipeServerStream fromGame = new(PipeDirection.In, HandleInheritability.Inheritable);
        ProcessStartInfo start = new(Environment.ProcessPath!) { UseShellExecute = false, Environment = { ["LC_ALL"] = language, ["LP_NUM_THREADS"] = "1" } };
        if (WithDevices)
        {
            start.Environment["ALSA_CONFIG_PATH"] = Path.GetFullPath("tests/Drive/deaf-card.conf");
            start.Environment["force_gl_renderer"] = "a GPU";
            start.Environment["XMODIFIERS"] = "@im=nobody";
        }
        // Started through the dotnet command, the first argument is our own library.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        string[] seed = Seed is null ? [] : ["--seed", Seed];
        string[] arguments = ["--player", toGame.GetClientHandleAsString(), fromGame.GetClientHandleAsString(), now.Ticks.ToString(), .. seed, .. options];
        foreach (string argument in arguments) start.ArgumentList.Add(argument);
        process = Process.Start(start)!;
        toGame.DisposeLocalCopyOfClientHandle();
        fromGame.DisposeLocalCopyOfClientHandle();
        commands = new(toGame) { AutoFlush = true };
        answers = new(fromGame);
    }

    Answer Ended()
    {
        process!.WaitForExit(5000);
        return new(false, process.HasExited ? $"the game has ended with exit code {process.ExitCode}" : "the game does not answer any more");
    }

    void Kill()
    {
        if (process is null) return;
        if (startedItself)
        {
            commands.Dispose();
            answers.ReadToEnd();
        }

        if (!process.HasExited) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
        process = null;
    }
}
