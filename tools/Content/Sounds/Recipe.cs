/*
 * Turns a recipe's text into sampled channels. Play feeds each line to Read, which offers it to
 * the Score first and otherwise takes it as a setting or as an instrument whose pitches become
 * notes. Once all lines are read, the score's notes join the list, and Mix hands everything to a
 * Mixer. Score also relies on PitchOf and Number, so a change there affects music too.
 */
using System.Globalization;

namespace Ravok.Content;

/// <summary>
/// A sound as text, one line an instrument: "marimba C5 E5 G5 gap=0.06 at=0.1 len=0.5 vol=0.8 pan=-0.2". A pitch is a note or Hz, "300>900"
/// glides. Lines before say "loud 0.5", "room 0.2", "loop 8" (seconds). Music adds tempo, parts and their order, see <see cref="Score"/>.
/// </summary>
public sealed class Recipe
{
    const int Rate = 44100;

    readonly string file;
    readonly List<Note> notes = [];
    /// <summary>
    /// A loop of 0 means the sound plays once.
    /// </summary>
    float loudness = 0.6f, room = 0.12f, loop;

    Recipe(string file) => this.file = file;

    public static (float[][] Channels, int Rate) Play(string file)
    {
        Recipe recipe = new(file);
        string[] lines = File.ReadAllLines(file);
        Score score = new();
        for (int i = 0; i < lines.Length; i++)
            try
            {
                recipe.Read(lines[i].Split('#')[0].Trim(), score);
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                throw new ContentException($"{file}:{i + 1}: {e.Message}");
            }
        // Music loops over its own length, which overrides any "loop" line.
        if (score.Length > 0)
        {
            recipe.notes.AddRange(score.Notes());
            recipe.loop = score.Length;
        }
        return (recipe.Mix(), Rate);
    }

    void Read(string line, Score score)
    {
        // The empty check must come first, since TryRead looks at the first word at once.
        if (line.Length == 0 || score.TryRead(line)) return;
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "loud": loudness = Number(words[1]); return;
            case "room": room = Number(words[1]); return;
            case "loop": loop = Number(words[1]); return;
        }
        if (!Instruments.Knows(words[0])) throw new FormatException($"nobody plays the \"{words[0]}\"");
        Dictionary<string, float> say = words.Where(w => w.Contains('=')).ToDictionary(w => w.Split('=')[0], w => Number(w.Split('=')[1]));
        float at = say.GetValueOrDefault("at"), gap = say.GetValueOrDefault("gap"), length = say.GetValueOrDefault("len", Instruments.UsualLength(words[0]));
        // Pitches start one gap apart: at=0.1 with gap=0.06 gives 0.1, 0.16 and 0.22. A gap of 0
        // makes a chord.
        foreach (string pitch in words.Skip(1).Where(w => !w.Contains('=')))
        {
            // Without a ">" both ends are the same text, so the pitch stays level.
            string[] ends = pitch.Split('>');
            notes.Add(new(words[0], PitchOf(ends[0]), PitchOf(ends[^1]), at, length, say.GetValueOrDefault("vol", 0.7f), say.GetValueOrDefault("pan")));
            at += gap;
        }
    }

    float[][] Mix()
    {
        if (notes.Count == 0) throw new ContentException($"{file}: nobody plays.");
        float end = notes.Max(n => n.At + n.Length);
        // A loop keeps its exact length; otherwise a room adds a tail, so notes ending at 0.72
        // make 1.07 seconds.
        Mixer mixer = new(loop > 0 ? loop : end + (room > 0 ? 0.35f : 0), loop > 0, Rate);
        foreach (Note note in notes) mixer.Add(note);
        mixer.AddRoom(room);
        return mixer.Finish(loudness);
    }

    /// <summary>"C4" is middle C, "F#5" and "Bb3" work too; anything else is a number of Hz.</summary>
    public static float PitchOf(string text)
    {
        // The position in this string is the number of semitones above C: D is 2, F is 5, A is 9.
        int tone = "C D EF G A B".IndexOf(text[0]);
        if (tone < 0) return Number(text);
        int octave = text[^1] - '0';
        if (text.Contains('#')) tone++;
        if (text.Length > 2 && text[1] == 'b') tone--;
        // Counted from A4: "A4" gives 440, and "Bb3" has tone 10 and octave 3, so 440 *
        // 2^(-11/12), about 233 Hz.
        return 440 * MathF.Pow(2, (tone - 9) / 12f + octave - 4);
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine. While lines are being read, Play
    /// catches the exception and adds file and line.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float n) ? n : throw new FormatException($"\"{text}\" is no number");
}
