using System.Globalization;

namespace Ravok.Drive;

/// <summary>Reads the script, runs each player's game in a process of its own and sends it one line after the other.</summary>
sealed class Director(string[] args)
{
    const string Usage = "Drive [--newcomer] [--devices] [--seed N] [--language zh] [--at \"2027-01-04 10:00\"] [game options] SCRIPT";
    const string Host = "me";

    /// <summary>A Monday morning: no script meets midnight or another week's calendar by chance.</summary>
    static readonly DateTime usualStart = new(2027, 1, 4, 10, 0, 0, DateTimeKind.Local);

    readonly Dictionary<string, GameProcess> games = [];
    readonly List<string> options = [];

    /// <summary>What the script wanted remembered, by its question.</summary>
    readonly Dictionary<string, string> memory = [];

    /// <summary>Words of the errors that the script brings about on purpose.</summary>
    readonly List<string> forgiven = [];

    GameProcess game = null!;
    string language = "en";

    public int Run()
    {
        string script = args.Length > 0 ? args[^1] : "";
        if (!File.Exists(script))
        {
            Console.Error.WriteLine(script is "" or ['-', ..] ? Usage : $"There is no script {Path.GetFullPath(script)}");
            return 2;
        }

        // What the command line says comes last, and so wins over a first line "start --size 1024x768".
        if (Line.Read(script).FirstOrDefault() is { Command: "start" } first) options.AddRange(first.Words);
        options.AddRange(args[..^1]);
        // A script about something else must not be taken by the hand.
        if (options.RemoveAll(option => option == "--newcomer") == 0) options.InsertRange(0, ["--level", "1"]);
        GameProcess.WithDevices = options.RemoveAll(option => option == "--devices") > 0;
        GameProcess.Seed = Take("--seed");
        language = Take("--language") ?? language;
        DateTime start = Take("--at") is { } moment ? Next(moment, usualStart.Date) : usualStart.ToUniversalTime();

        using VirtualScreen? screen = VirtualScreen.StartWhereNeeded();
        if (GameProcess.WithDevices) screen?.MakeDense();
        Console.CancelKeyPress += (_, _) => EndAll();
        try
        {
            game = games[Host] = new(Take("--data"), options, language, start);
            return Line.Read(script).Where(line => line.Command != "start").All(line => Play(script, line)) && games.Values.Reverse().All(each => each.Finish())
                ? 0
                : 1;
        }
        finally
        {
            EndAll();
        }
    }

    bool Play(string script, Line line)
    {
        Console.WriteLine($"> {line.Text}");
        Answer answer = (line.Command, line.Words) switch
        {
            ("restart", []) => game.Restart(),
            ("await-new-start", []) => game.AwaitNewStart(),
            ("quit-and-start", []) => game.ComeBack(game.Now),
            ("quit-and-start", var others) => game.ComeBackWith(others),
            ("begin-anew", []) => game.BeginAnew(),
            ("away", [var hours]) => game.ComeBack(game.Now.AddHours(double.Parse(hours, CultureInfo.InvariantCulture))),
            ("away-until", [var moment]) => game.ComeBack(Next(moment, game.Now.ToLocalTime())),
            ("set-clock", [var moment]) => game.SetClock(Next(moment, game.Now.ToLocalTime())),
            ("spoil", [var file, var how]) when Enum.TryParse(how, ignoreCase: true, out HomeServerTests.Harm harm) => game.Spoil(file, harm),
            ("compare-hours", [var hours, .. var drawnByChance]) =>
                new SameHours(game, drawnByChance).Compare(double.Parse(hours, CultureInfo.InvariantCulture)),
            ("follow-hand-killed", [var lesson]) => FollowHandKilled(line, lesson),
            ("compare-clicks", [var deeds, var seed]) => CompareClicks(int.Parse(deeds), int.Parse(seed)),
            ("as", [var name]) => TurnTo(name),
            ("forgive", [var words]) => Forgive(words),
            ("remember", _) => Remember(line),
            ("expect-remembered", _) => Recall(line),
            _ => game.Ask(line),
        };
        if (answer.Errors?.FirstOrDefault(error => !forgiven.Any(error.Contains)) is { } mishap)
            answer = new(false, $"the log says: {mishap}\n  {answer.Text}");
        if (answer.Text.Length > 0) Console.WriteLine(answer.Text);
        if (answer.Good) return true;

        Console.Error.WriteLine($"{script}:{line.Number}: {line.Text}");
        Console.Error.WriteLine($"  {answer.Text}");
        string picture = Path.GetFullPath($"out/drive/{Path.GetFileNameWithoutExtension(script)}-failed.png");
        if (game.Ask(new(0, "", "glance", [picture])).Good) Console.Error.WriteLine($"  the moment: {picture}");
        return false;
    }

    /// <summary>Follows the hand through a lesson, and kills the game once at each step.</summary>
    Answer FollowHandKilled(Line line, string lesson)
    {
        List<string> survived = [];
        while (true)
        {
            Answer next = game.Ask(line with { Command = "follow-hand-to-new-step", Words = [lesson, .. survived] });
            if (!next.Good) return next;
            if (next.Text == "") return new(true, $"killed at {string.Join(' ', survived)}");
            survived.Add(next.Text);
            if (game.Restart() is { Good: false } dead) return dead;
            if (game.Ask(line with { Command = "enter", Words = [] }) is { Good: false } outside) return outside;
        }
    }

    Answer CompareClicks(int deeds, int seed)
    {
        using DoubleClicks clicks = new(game);
        return GameProcess.Seed is null ? new(false, "only games with a seed have the same luck") : clicks.Compare(deeds, seed);
    }

    /// <summary>An option that is the director's and not the game's.</summary>
    string? Take(string option)
    {
        string? value = null;
        for (int at; (at = options.IndexOf(option)) >= 0 && at + 1 < options.Count; options.RemoveRange(at, 2)) value = options[at + 1];
        return value;
    }

    /// <summary>A date with its time, or the next such time of day; both by the machine's zone, in which the server's days begin.</summary>
    static DateTime Next(string moment, DateTime after)
    {
        if (!TimeOnly.TryParseExact(moment, ["H:mm", "H:mm:ss"], out TimeOnly time))
            return DateTime.Parse(moment, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal).ToUniversalTime();
        DateTime today = after.Date + time.ToTimeSpan();
        return (today < after ? today.AddDays(1) : today).ToUniversalTime();
    }

    /// <summary>Somebody new gets a game of his own that plays on the first one's home server.</summary>
    Answer TurnTo(string name)
    {
        if (!games.TryGetValue(name, out GameProcess? next))
        {
            Answer address = games[Host].Ask(new(0, "", "tell", ["server"]));
            if (!address.Good) return address;
            next = games[name] = new(null, ["--server", address.Text], language, games[Host].Now);
        }

        game = next;
        return new(true, "");
    }

    Answer Forgive(string words)
    {
        forgiven.Add(words);
        return new(true, "");
    }

    Answer Remember(Line line)
    {
        Answer now = game.Ask(line with { Command = "tell" });
        if (now.Good) memory[string.Join(' ', line.Words)] = now.Text;
        return now;
    }

    Answer Recall(Line line)
    {
        if (!memory.TryGetValue(string.Join(' ', line.Words), out string? before)) return new(false, "nothing like that was remembered");
        Answer now = game.Ask(line with { Command = "tell" });
        return !now.Good || now.Text == before ? now : new(false, $"it was {before}\n  now it is {now.Text}");
    }

    void EndAll()
    {
        foreach (GameProcess each in games.Values) each.Dispose();
        games.Clear();
    }
}
