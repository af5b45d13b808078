using System.Globalization;
using System.Numerics;
using Ravok.Engine;

namespace Ravok.Drive;

/// <remarks>A command is a routine that goes on once a frame; what it yields says what it is waiting for.</remarks>
sealed partial class Player
{
    const float Patience = 30, WidgetPatience = 10, DoubleClickTime = 0.35f, SamePlace = 10;

    /// <summary>The widget that the line before has clicked, and when.</summary>
    (string Path, float Time)? lastClick;

    IEnumerable<string> Do(Line line)
    {
        string[] w = line.Words;
        return (line.Command, w.Length) switch
        {
            ("wait-window", 1 or 2) => WaitUntil(() => IsOpen(w[0]), Seconds(w, 1), $"{w[0]} did not open"),
            ("wait-closed", 1 or 2) => WaitUntil(() => !IsOpen(w[0]), Seconds(w, 1), $"{w[0]} stayed open"),
            ("wait-text", 1 or 2) => WaitUntil(Says(w[0]), Seconds(w, 1), $"nothing says \"{w[0]}\""),
            ("click", 1) => Click(w[0]),
            ("scroll", 3) => Scroll(w[0], new(Number(w[1]), Number(w[2]))),
            ("click-at", 2) => ClickAt(Pixel(w, 0)),
            ("drag-at", 4) => Drag(Pixel(w, 0), Pixel(w, 2)),
            ("look-at", 2) => At(() => GameDoor.ShowCell(Whole(w[0]), Whole(w[1]))),
            ("click-cell", 2) => ClickCell(Whole(w[0]), Whole(w[1])),
            ("drag-cell", 4) => DragCell(Whole(w[0]), Whole(w[1]), Whole(w[2]), Whole(w[3])),
            ("carry-cell", 4) => CarryCell(Whole(w[0]), Whole(w[1]), Whole(w[2]), Whole(w[3])),
            ("let-go", 0) => LetGo(),
            ("type", 1) => Type(InOwnLanguage(w[0])),
            ("key", 1) => Press(w[0]),
            ("wheel", 1) => Wheel(Number(w[0])),
            ("run", 1) => Pass(Number(w[0])),
            ("play-until", 3 or 4) => Live(w[..3], w.Length > 3 ? Number(w[3]) : 60),
            ("shot", 1) => Shoot(w[0]).Concat(LookClosely()),
            ("glance", 1) => Shoot(w[0]),
            ("film", 2) => At(() => StartFilm(w[0], Whole(w[1]))),
            ("cut-film", 0) => At(EndFilm),
            ("print", _) => Print(w),
            ("expect", 3) => Expect(w[0], w[1], w[2]),
            ("tell", > 0) => Tell(w),
            ("cut-connection", 0) => At(GameDoor.CutConnection),
            ("stop-server", 0) => At(GameDoor.StopServer),
            ("start-server", 0) => At(GameDoor.StartServer),
            _ => DoMarked(line),
        };
    }

    /// <summary>A slow frame counts only as much as it moves the animations, which are often what is waited for.</summary>
    static IEnumerable<string> WaitUntil(Func<bool> condition, float seconds, string otherwise)
    {
        for (float left = seconds; !condition(); left -= MathF.Min(Clock.UnscaledDelta, Clock.LongestDelta))
        {
            if (left < 0) throw new LineFailed($"{otherwise} within {seconds} s");
            yield return otherwise;
        }
    }

    IEnumerable<string> Click(string path)
    {
        const float unsteady = 1;
        Vector2? point, before = null;
        float start = Clock.RealTime;
        // A window that is still popping up would move its buttons away from under the pointer.
        while ((point = Find(path) is { } widget ? PointerRouter.PointOf(widget) : null) is null
            || (before is null || Vector2.Distance(point.Value, before.Value) > 1) && Clock.RealTime < start + unsteady)
        {
            if (Clock.RealTime > start + WidgetPatience) throw new LineFailed(WhyNotClickable(path));
            before = point;
            yield return "wait";
        }

        // Whoever means another button in the same place has seen it first; sooner the game takes it for the rest of a double click.
        while (lastClick is var (last, time) && path != last && Clock.RealTime < time + DoubleClickTime && Vector2.Distance(point.Value, pointer) <= SamePlace)
            yield return "look";
        foreach (string moment in ClickAt(point.Value)) yield return moment;
        lastClick = (path, Clock.RealTime);
    }

    static string WhyNotClickable(string path)
    {
        if (Find(path) is not { } widget) return $"there is no widget {path}";
        if (!widget.ActiveInHierarchy) return $"{path} is not shown";
        return $"{path} is covered, out of view, or nothing that can be clicked";
    }

    internal IEnumerable<string> Hover(Vector2 point) => At(() => pointer = point);

    internal IEnumerable<string> ClickAt(Vector2 point)
    {
        pointer = point;
        yield return "hover";
        buttons = 1;
        yield return "press";
        yield return "hold";
        buttons = 0;
        yield return "release";
        yield return "follow";
    }

    /// <summary>Nothing, for as long as a click takes.</summary>
    internal static IEnumerable<string> Rest() => Enumerable.Repeat("rest", 5);

    internal IEnumerable<string> Drag(Vector2 from, Vector2 to) => Carry(from, to).Concat(LetGo());

    /// <summary>Drags as a finger does: in steps, with a rest at the end so that nothing glides on.</summary>
    internal IEnumerable<string> Carry(Vector2 from, Vector2 to, int steps = 15)
    {
        pointer = from;
        yield return "hover";
        buttons = 1;
        yield return "press";
        for (int i = 1; i <= steps; i++)
        {
            pointer = Vector2.Lerp(from, to, i / (float)steps);
            yield return "move";
        }
        for (int i = 0; i <= steps / 2; i++) yield return "rest";
    }

    internal IEnumerable<string> LetGo()
    {
        buttons = 0;
        yield return "release";
        yield return "follow";
    }

    IEnumerable<string> Scroll(string path, Vector2 by)
    {
        if (Find(path)?.Transform is not WidgetRect rect || rect.Object.GetAbove<Canvas>()?.RootCanvas is not { Camera: { } camera } canvas)
            throw new LineFailed($"there is no widget {path} in view");
        Vector3 middle = camera.WorldToScreen(rect.ToWorld(new(rect.LocalRect.Center, 0)));
        Vector2 start = new(middle.X, middle.Y);
        return Drag(start, start + by * canvas.ScaleFactor);
    }

    IEnumerable<string> ClickCell(int x, int y)
    {
        Vector2 point = GameDoor.ShowCell(x, y);
        yield return "camera";
        // Another cell may have come to the place of the last click.
        for (float end = Clock.RealTime + DoubleClickTime; Clock.RealTime < end && Vector2.Distance(point, pointer) <= SamePlace;) yield return "look";
        foreach (string moment in ClickAt(point)) yield return moment;
    }

    IEnumerable<string> DragCell(int x, int y, int toX, int toY) => CarryCell(x, y, toX, toY).Concat(LetGo());

    /// <summary>Holds the object over its new cell, to see what the board shows there.</summary>
    IEnumerable<string> CarryCell(int x, int y, int toX, int toY)
    {
        GameDoor.ShowCell((x + toX) / 2, (y + toY) / 2);
        yield return "camera";
        foreach (string moment in Carry(GameDoor.PointOfCell(x, y), GameDoor.PointOfCell(toX, toY))) yield return moment;
    }

    internal IEnumerable<string> Type(string text)
    {
        foreach (char c in text)
        {
            typed = c.ToString();
            yield return "type";
        }
    }

    internal IEnumerable<string> Press(string name)
    {
        if (!Enum.TryParse(name, true, out Key pressed) || pressed == Key.None) throw new LineFailed($"there is no key {name}");
        key = pressed;
        yield return "down";
        yield return "up";
    }

    internal IEnumerable<string> Wheel(float notches)
    {
        for (; notches != 0; notches -= Math.Sign(notches))
        {
            wheel = MathF.Abs(notches) < 1 ? notches : Math.Sign(notches);
            yield return "turn";
            if (MathF.Abs(notches) < 1) break;
        }
    }

    IEnumerable<string> Pass(float seconds)
    {
        // A script that says how soon it clicks may mean a double click.
        lastClick = null;
        if (film is not null)
        {
            for (float frames = seconds * FilmRate; frames > 0; frames--) yield return "film";
            yield break;
        }

        // A second at a time: the director must see that the game is alive.
        for (; seconds > 0; seconds--)
        {
            Loop.FastForward(MathF.Min(1, seconds), draw: false);
            yield return "run";
        }
    }

    /// <summary>Lets a villager of his own mind play; he tells his diary.</summary>
    IEnumerable<string> Live(string[] goal, float minutes)
    {
        foreach (string moment in villager.PlayUntil(() => Compare(goal[0], goal[1], goal[2]).Holds, minutes * 60)) yield return moment;
        answer = villager.TellDiary();
    }

    static IEnumerable<string> Shoot(string file)
    {
        yield return "draw";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, Picture.Save());
    }

    IEnumerable<string> LookClosely()
    {
        List<string> faults = Eyes.FaultsOfTexts(SpeaksEnglish), misplaced = Eyes.FaultsOfPlaces();
        if (faults.Count == 0 && misplaced.Count > 0)
        {
            // What is still wrong after a second was no part of an animation.
            foreach (string moment in Pass(1)) yield return moment;
            faults = [.. misplaced.Intersect(Eyes.FaultsOfPlaces())];
        }

        if (faults.Count > 0) throw new LineFailed(string.Join("\n  ", faults));
    }

    internal static IEnumerable<string> At(Action action)
    {
        action();
        yield return "done";
    }

    static float Seconds(string[] words, int index) => words.Length > index ? Number(words[index]) : Patience;

    static float Number(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out float n) ? n : throw new LineFailed($"\"{word}\" is no number");

    /// <summary>A point of the window's picture, as one reads it off a shot.</summary>
    static Vector2 Pixel(string[] words, int index) => new(Number(words[index]), Devices.Window.Height - Number(words[index + 1]));

    static int Whole(string word) => int.TryParse(word, CultureInfo.InvariantCulture, out int n) ? n : throw new LineFailed($"\"{word}\" is no whole number");
}
