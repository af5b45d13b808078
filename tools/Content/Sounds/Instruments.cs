/*
 * Synthesizes single notes as arrays of samples for one channel. Play picks one of four ways by
 * instrument name: Strike for sounds that ring out, Blow for held ones, Sweep for "sine" and
 * "drum", and Air for filtered noise. All four get their gliding pitch from Pitch; Strike and Blow
 * draw their waves from Oscillator. Random numbers come from a generator seeded by the note, so
 * equal notes give equal samples, and Play finally fades both ends.
 */
namespace Ravok.Content;

/// <summary>One sound of one instrument: pitches in Hz, times in seconds.</summary>
public readonly record struct Note(string Instrument, float From, float To, float At, float Length, float Volume, float Pan);

/// <summary>The orchestra: wood, strings, bells and air. Everything is made of sines and noise.</summary>
public static class Instruments
{
    /// <summary>A partial: times the base pitch, its loudness, and the seconds until it has faded at middle C.</summary>
    readonly record struct Partial(float Ratio, float Volume, float Decay);

    /// <summary>
    /// Mallet is the loudness of the short noise at the hit, beside partials of about 1.
    /// </summary>
    static readonly Dictionary<string, (Partial[] Partials, float Mallet)> struck = new()
    {
        ["marimba"] = ([new(1, 1, 0.75f), new(3.93f, 0.24f, 0.2f), new(9.2f, 0.07f, 0.06f)], 0.10f),
        ["wood"] = ([new(1, 1, 0.09f), new(2.42f, 0.5f, 0.05f), new(5.1f, 0.2f, 0.02f)], 0.25f),
        ["pluck"] = ([new(1, 1, 1.2f), new(2, 0.45f, 0.8f), new(3, 0.22f, 0.5f), new(4, 0.12f, 0.35f), new(5, 0.07f, 0.25f)], 0.05f),
        ["bell"] = ([new(1, 0.8f, 1.9f), new(2, 0.5f, 1.6f), new(2.76f, 0.33f, 1.1f), new(5.4f, 0.16f, 0.6f), new(8.93f, 0.06f, 0.3f)], 0.02f),
        ["glass"] = ([new(1, 1, 0.7f), new(2.32f, 0.3f, 0.4f), new(4.25f, 0.16f, 0.25f), new(6.63f, 0.07f, 0.15f)], 0.03f),
        ["coin"] = ([new(1, 0.7f, 0.35f), new(1.51f, 0.6f, 0.3f), new(2.63f, 0.35f, 0.2f), new(4.1f, 0.2f, 0.1f)], 0.06f),
        ["metal"] = ([new(1, 0.8f, 0.4f), new(1.47f, 0.6f, 0.3f), new(2.09f, 0.5f, 0.25f), new(2.56f, 0.4f, 0.2f), new(3.39f, 0.3f, 0.12f)], 0.2f),
        ["bass"] = ([new(1, 1, 0.9f), new(2, 0.3f, 0.45f), new(3, 0.1f, 0.25f)], 0.04f),
    };

    /// <summary>Overtones, seconds to swell, and how far the pitch sways.</summary>
    static readonly Dictionary<string, (float[] Overtones, float Attack, float Vibrato)> blown = new()
    {
        ["flute"] = ([1, 0.14f, 0.05f], 0.06f, 0.004f),
        ["horn"] = ([1, 0.62f, 0.42f, 0.24f, 0.13f, 0.07f], 0.035f, 0.002f),
        ["pad"] = ([1, 0.3f, 0.16f, 0.06f], 0.35f, 0.003f),
        ["hum"] = ([1, 0.5f, 0.1f], 0.15f, 0.006f),
    };

    /// <summary>
    /// The names listed here are those in neither table, which Play sends to Sweep or Air. Play
    /// refuses no name: what it doesn't recognize goes to Air, so a new instrument must be added
    /// here as well.
    /// </summary>
    public static bool Knows(string name) =>
        struck.ContainsKey(name) || blown.ContainsKey(name) || name is "sine" or "drum" or "air" or "rustle" or "snare" or "shaker" or "crackle";

    /// <summary>How long a note sounds when nobody says so.</summary>
    public static float UsualLength(string name) =>
        name switch
        {
            "wood" or "shaker" => 0.12f,
            "sine" => 0.1f,
            "drum" or "snare" =>
                0.3f,
            "air" or "rustle" or "crackle" => 0.3f,
            _ => struck.ContainsKey(name) ? 1.6f : 0.4f
        };

    /// <summary>One channel's samples.</summary>
    public static float[] Play(Note note, int rate)
    {
        // The same noise each time the archive is packed, which HashCode wouldn't give.
        Random random = new(unchecked(((int)note.From * 397 + (int)(note.At * 1000)) * 397 + note.Instrument.Length));
        float[] samples = new float[(int)(note.Length * rate)];
        if (struck.TryGetValue(note.Instrument, out var body)) Strike(samples, note, body.Partials, body.Mallet, rate, random);
        else if (blown.TryGetValue(note.Instrument, out var voice)) Blow(samples, note, voice.Overtones, voice.Attack, voice.Vibrato, rate);
        else if (note.Instrument is "sine" or "drum") Sweep(samples, note, rate, random);
        else Air(samples, note, rate, random);
        // Neither end may click.
        for (int i = 0, edge = Math.Min(samples.Length, rate / 200); i < edge; i++) samples[^(i + 1)] *= i / (float)edge;
        // At 44100 Hz the start fades in over 22 samples, short enough to keep a hit crisp, while
        // the end above takes 220.
        for (int i = 0, edge = Math.Min(samples.Length, rate / 2000); i < edge; i++) samples[i] *= i / (float)edge;
        return samples;
    }

    static void Strike(float[] samples, Note note, Partial[] partials, float mallet, int rate, Random random)
    {
        // Higher notes die sooner: the factor is 1 at 262 Hz and about 0.73 an octave above.
        float higher = MathF.Pow(262 / note.From, 0.45f);
        foreach (Partial p in partials)
        {
            // A partial above half the rate would fold back as a false lower tone; at 44100 Hz the
            // limit here is 19845 Hz.
            if (note.From * p.Ratio > rate * 0.45f) continue;
            Oscillator wave = new();
            // As e^-6.9 is about 0.001, a partial falls to a thousandth in Decay * higher * 1.6
            // seconds: 1.2 s for a Decay of 0.75 at 262 Hz.
            float fade = MathF.Exp(-6.9f / (p.Decay * higher * 1.6f * rate)), level = p.Volume, attack = 0.0015f * rate;
            for (int i = 0; i < samples.Length && level > 0.0002f; i++)
            {
                // Turn needs a sine and a cosine, so a steady note calls it once and only a glide
                // calls it for each sample.
                if (i == 0 || note.From != note.To) wave.Turn(Pitch(note, i / (float)samples.Length) * p.Ratio / rate);
                samples[i] += wave.Next() * level * MathF.Min(1, i / attack);
                level *= fade;
            }
        }
        // The knock of the mallet: noise dulled by following each random value only 35% of the
        // way, gone after a sixtieth of a second at most.
        float soft = 0;
        for (int i = 0; i < Math.Min(samples.Length, rate / 60); i++)
        {
            soft += (random.NextSingle() * 2 - 1 - soft) * 0.35f;
            samples[i] += soft * mallet * MathF.Exp(-i / (0.003f * rate));
        }
    }

    static void Blow(float[] samples, Note note, float[] overtones, float attack, float vibrato, int rate)
    {
        Oscillator wave = new(), sway = new();
        sway.Turn(5.2f / rate);
        // Swell and release must fit into the note: "pad" swells for 0.35 s, but in a note of 0.4
        // s both take 0.2 s.
        attack = MathF.Min(attack, note.Length / 2);
        float release = MathF.Min(note.Length / 2, attack + 0.08f), sum = overtones.Sum();
        for (int i = 0; i < samples.Length; i++)
        {
            float t = i / (float)rate, left = note.Length - t;
            // The sway grows over the first third of a second, so a note starts on pitch.
            float bend = vibrato * sway.Next() * MathF.Min(1, t * 3);
            // Pitch is renewed every 16 samples to save work; the wave keeps its angle, so no step
            // is heard.
            if (i % 16 == 0) wave.Turn(Pitch(note, t / note.Length) * (1 + bend) / rate);
            float level = MathF.Min(1, t / attack) * MathF.Min(1, left / release), sample = 0;
            // The overtones of a sine follow from the sine itself: sin (k+1)x = 2 cos x · sin kx - sin (k-1)x.
            float sine = wave.Next(), twice = 2 * wave.Cosine, before = 0;
            // Sine and cosine must belong to the same angle, hence Cosine is read after Next. With
            // before at 0 the first round yields sin 2x = 2 cos x · sin x, the next sin 3x.
            foreach (float overtone in overtones)
            {
                sample += sine * overtone;
                (before, sine) = (sine, twice * sine - before);
            }
            samples[i] = sample / sum * 1.3f * level * level;
        }
    }

    /// <summary>A gliding sine: a pop when it rises, a drum when it falls.</summary>
    static void Sweep(float[] samples, Note note, int rate, Random random)
    {
        double phase = 0;
        bool drum = note.Instrument == "drum";
        for (int i = 0; i < samples.Length; i++)
        {
            float done = i / (float)samples.Length;
            // Adding up the phase keeps the wave unbroken while its pitch moves. A drum reaches
            // its last pitch after a quarter of its length, other sounds at the end.
            phase += Math.Tau * Pitch(note, drum ? MathF.Min(1, done * 4) : done) / rate;
            float level = MathF.Min(1, i / (0.002f * rate)) * (drum ? MathF.Exp(-5 * done) : MathF.Pow(1 - done, 1.5f));
            samples[i] = (float)Math.Sin(phase) * level;
            if (drum) samples[i] += (random.NextSingle() - 0.5f) * 0.25f * MathF.Exp(-i / (0.004f * rate));
        }
    }

    /// <summary>Noise through a band that moves from one pitch to the other.</summary>
    static void Air(float[] samples, Note note, int rate, Random random)
    {
        (float sharpness, float attack) = note.Instrument switch
        {
            "air" => (0.55f, 0.4f),
            "shaker" =>
            (0.5f, 0.05f),
            "snare" => (0.9f, 0.01f),
            "crackle" => (0.25f, 0.01f),
            _ => (0.5f, 0.2f)
        };
        float low = 0, band = 0, grain = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float done = i / (float)samples.Length, noise = random.NextSingle() * 2 - 1;
            if (note.Instrument is "rustle" or "crackle")
            {
                // Many tiny bursts instead of an even stream.
                if (random.NextSingle() < (note.Instrument == "rustle" ? 90f : 45f) / rate) grain = 0.4f + random.NextSingle();
                // Applied per sample: a burst halves in about 385 samples for "rustle" and 115 for
                // "crackle".
                grain *= note.Instrument == "rustle" ? 0.9982f : 0.994f;
                noise *= grain;
            }
            // A state-variable filter, whose low must be updated before band uses it. The cap at
            // 0.16 of the rate, 7056 Hz at 44100, keeps cut below 1; a smaller sharpness value
            // gives a narrower band.
            float cut = 2 * MathF.Sin(MathF.PI * MathF.Min(0.16f, Pitch(note, done) / rate));
            low += cut * band;
            band += cut * (noise - low - sharpness * band);
            // Attack is a share of the note, not seconds: "air" rises for the first 40% and then
            // falls to nothing.
            float level = done < attack ? done / attack : MathF.Pow((1 - done) / (1 - attack), note.Instrument is "air" ? 1.5f : 2.5f);
            samples[i] = band * level * 0.9f;
        }
    }

    /// <summary>A sine wave as a turning pointer: two multiplications a sample.</summary>
    struct Oscillator()
    {
        /// <summary>
        /// The pointer starts at angle 0 and stands still until Turn is called.
        /// </summary>
        float x = 1, y, stepX = 1, stepY;

        public readonly float Cosine => x;

        /// <summary>Sets how much of a full turn each sample makes.</summary>
        public void Turn(float part) => (stepY, stepX) = MathF.SinCos(MathF.Tau * part);

        public float Next()
        {
            (x, y) = (x * stepX - y * stepY, x * stepY + y * stepX);
            // Rounding would slowly change its length.
            float keep = 1.5f - 0.5f * (x * x + y * y);
            // Near length 1 this stands in for dividing by a square root: a squared length of
            // 1.002 gives a factor of 0.999, which brings it back to almost exactly 1.
            x *= keep;
            return y *= keep;
        }
    }

    /// <summary>
    /// Glides by equal ratios, as ears hear pitch: from 200 to 800 Hz the middle is 400, not 500.
    /// </summary>
    static float Pitch(Note note, float done) => note.From == note.To ? note.From : note.From * MathF.Pow(note.To / note.From, done);
}
