namespace Ravok.Content;

/// <summary>
/// A piece of music: "tempo 84", then parts, then "order A A B". A part starts with "part A" and "chords C Am F G", one a bar of eight
/// eighths; every other line is an instrument with its bar or melody: numbers are tones of the chord (8 is the root an octave up), names
/// are notes, x a stroke, "." a rest, "-" holds. A shorter line starts again until the part is over.
/// </summary>
public sealed class Score
{
    const int Eighths = 8;

    sealed record Voice(string Instrument, string[] Steps, float Volume, float Pan, int Octave);

    sealed class Part
    {
        public string[] Chords = [];
        public readonly List<Voice> Voices = [];
    }

    readonly Dictionary<string, Part> parts = [];
    Part? open;
    string[] order = [];
    float eighth = 0.3f, swing;

    public float Length => order.Sum(p => parts[p].Chords.Length) * Eighths * eighth;

    public bool TryRead(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "tempo": eighth = 30 / Recipe.Number(words[1]); return true;
            case "swing": swing = Recipe.Number(words[1]); return true;
            case "part": parts[words[1]] = open = new(); return true;
            case "order": order = words[1..]; open = null; return true;
            case "chords" when open is not null: open.Chords = words[1..]; return true;
        }
        if (open is null || !line.Contains(':')) return false;
        string[] sides = line.Split(':'), say = sides[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (!Instruments.Knows(say[0])) throw new FormatException($"nobody plays the \"{say[0]}\"");
        float Said(string name, float otherwise) =>
            say.FirstOrDefault(s => s.StartsWith(name + "=")) is { } s ? Recipe.Number(s[(name.Length + 1)..]) : otherwise;
        open.Voices.Add(
            new(say[0], sides[1].Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries), Said("vol", 0.5f), Said("pan", 0), (int)Said("octave", 4)));
        return true;
    }

    public IEnumerable<Note> Notes()
    {
        float start = 0;
        foreach (string name in order)
        {
            Part part = parts[name];
            foreach (Voice voice in part.Voices)
                foreach (Note note in Play(voice, part, start)) yield return note;
            start += part.Chords.Length * Eighths * eighth;
        }
    }

    IEnumerable<Note> Play(Voice voice, Part part, float start)
    {
        int steps = part.Chords.Length * Eighths;
        for (int i = 0; i < steps; i++)
        {
            string step = voice.Steps[i % voice.Steps.Length];
            if (step is "." or "-") continue;
            int held = 1;
            while (i + held < steps && voice.Steps[(i + held) % voice.Steps.Length] == "-") held++;
            float at = start + (i + (i % 2 == 1 ? swing : 0)) * eighth, usual = Instruments.UsualLength(voice.Instrument);
            float length = usual > 1 ? MathF.Max(usual, held * eighth) : step == "x" ? usual : held * eighth * 1.05f;
            // Nobody plays two notes alike: the first of a bar carries more weight, the others vary a little.
            float volume = voice.Volume * (i % Eighths == 0 ? 1 : i % 2 == 0 ? 0.88f : 0.76f) * (0.95f + 0.05f * MathF.Sin(i * 2.4f));
            foreach (string tone in step.Split('+'))
            {
                (float from, float to) = tone == "x" ? Stroke(voice.Instrument)
                    : PitchOf(tone, part.Chords[i / Eighths], voice.Octave) is var p ? (p, p) : default;
                yield return new(voice.Instrument, from, to, at, length, volume, voice.Pan);
            }
        }
    }

    static (float From, float To) Stroke(string instrument) => instrument switch
    {
        "drum" => (130, 52),
        "shaker" => (7000, 6000),
        "snare" => (1900, 1500),
        "wood" => (880, 880),
        _ => (400, 400),
    };

    static float PitchOf(string tone, string chord, int octave)
    {
        if (!int.TryParse(tone, out int degree)) return Recipe.PitchOf(tone);
        // "Am7", "F#m", "Bb", "G/B": root, then the third's kind; the bass of a slash chord is tone 1.
        string[] parts = chord.Split('/');
        int rootLength = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        bool minor = parts[0].Length > rootLength && parts[0][rootLength] == 'm' && !parts[0].Contains("maj");
        float root = Recipe.PitchOf(parts[0][..rootLength] + octave);
        if (degree == 1 && parts.Length > 1) return Recipe.PitchOf(parts[1] + octave);
        int up = (degree - 1) / 7, within = (degree - 1) % 7 + 1;
        int half = within switch { 1 => 0, 2 => 2, 3 => minor ? 3 : 4, 4 => 5, 5 => 7, 6 => 9, _ => parts[0].Contains("maj") ? 11 : 10 };
        return root * MathF.Pow(2, up + half / 12f);
    }
}
