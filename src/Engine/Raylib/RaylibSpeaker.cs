using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ravok.Engine;

/// <summary>Plays short sounds from memory and streams what is long or repeats.</summary>
sealed unsafe class RaylibSpeaker : ISpeaker
{
    const float LongestEffect = 12;

    /// <summary>Seconds in which the same effect isn't started again: many at once only add up to noise.</summary>
    const double Apart = 0.08;

    /// <summary>What the loudest moments of a big battle need, so that the card doesn't cut them off.</summary>
    const float Headroom = 0.85f;

    // Room for the longest frame that a player should notice in the picture only.
    const int StreamFrames = 32768;

    readonly Dictionary<SoundClip, Sound> effects = [];
    readonly Dictionary<SoundClip, double> begun = [];
    readonly List<Voice> voices = [];

    RaylibSpeaker() => Raylib.SetAudioStreamBufferSizeDefault(StreamFrames);

    /// <summary>Opens the sound card; null when there is none.</summary>
    public static RaylibSpeaker? Open()
    {
        // The libraries tell of everything they tried; one line of ours says the same.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return Raylib.IsAudioDeviceReady() ? new() : null;
    }

    public IVoice Play(SoundClip clip, bool loop, float volume)
    {
        bool streams = loop || clip.Length > LongestEffect;
        if (!streams && !IsDue(clip)) return new NoSpeaker().Play(clip, loop, volume);
        Voice? voice = streams ? Stream.Open(clip, loop) : Effect(clip);
        if (voice is null) return new NoSpeaker().Play(clip, loop, volume);
        voice.Volume = volume;
        voice.Start();
        voices.Add(voice);
        return voice;
    }

    public void Update()
    {
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].Continue()) continue;
            voices[i].Free();
            voices.RemoveAt(i);
        }
    }

    public void Close()
    {
        foreach (Voice voice in voices) voice.Free();
        voices.Clear();
        foreach (Sound sound in effects.Values) Raylib.UnloadSound(sound);
        effects.Clear();
        CloseDevice();
    }

    /// <summary>When the system's sound server has ended during play, the library waits for it for ever; the game doesn't.</summary>
    static void CloseDevice()
    {
        const int patience = 1000;
        Thread closing = new(Raylib.CloseAudioDevice) { IsBackground = true };
        closing.Start();
        closing.Join(patience);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    bool IsDue(SoundClip clip)
    {
        double now = Raylib.GetTime();
        if (begun.TryGetValue(clip, out double last) && now - last < Apart) return false;
        begun[clip] = now;
        return true;
    }

    EffectVoice? Effect(SoundClip clip)
    {
        if (!effects.TryGetValue(clip, out Sound sound))
        {
            Wave wave = Raylib.LoadWaveFromMemory(clip.Extension, clip.ReadFile());
            sound = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
            effects[clip] = sound;
            if (!Raylib.IsSoundValid(sound)) Log.Error($"Sound {clip.Name} cannot be read.");
        }
        return Raylib.IsSoundValid(sound) ? new(Raylib.LoadSoundAlias(sound)) : null;
    }

    abstract class Voice : IVoice
    {
        bool stopped, paused, freed;

        public bool IsPlaying => !stopped && !paused && Plays;

        public float Volume
        {
            set
            {
                if (!freed) SetVolume(value * Headroom);
            }
        }

        public bool Paused
        {
            set
            {
                if (stopped || paused == value) return;
                paused = value;
                Hold(value);
            }
        }

        public abstract void Start();

        /// <summary>Once a frame; false when the voice is over.</summary>
        public bool Continue()
        {
            if (stopped) return FadesOut();
            if (!paused) Feed();
            return paused || Plays;
        }

        public void Stop()
        {
            if (stopped) return;
            stopped = true;
            if (!freed) Silence(paused);
        }

        public void Free()
        {
            if (freed) return;
            Stop();
            freed = true;
            Release();
        }

        protected abstract bool Plays { get; }

        protected abstract void SetVolume(float volume);

        protected abstract void Hold(bool still);

        protected virtual void Feed() { }

        /// <param name="unheard">It was paused.</param>
        protected abstract void Silence(bool unheard);

        /// <summary>Once a frame after it was stopped; false when nothing of it is heard any more.</summary>
        protected virtual bool FadesOut() => false;

        protected abstract void Release();
    }

    sealed class EffectVoice(Sound sound) : Voice
    {
        protected override bool Plays => Raylib.IsSoundPlaying(sound);

        public override void Start() => Raylib.PlaySound(sound);

        protected override void SetVolume(float volume) => Raylib.SetSoundVolume(sound, volume);

        protected override void Hold(bool still)
        {
            if (still) Raylib.PauseSound(sound);
            else Raylib.ResumeSound(sound);
        }

        protected override void Silence(bool unheard) => Raylib.StopSound(sound);

        protected override void Release() => Raylib.UnloadSoundAlias(sound);
    }

    /// <summary>Decoded piece by piece into the two buffers that the sound card plays in turn.</summary>
    sealed class Stream(QoaReader reader, bool loop) : Voice
    {
        const int Buffers = 2;
        const double FadeTime = 0.1;

        readonly AudioStream stream = Raylib.LoadAudioStream((uint)reader.Rate, 16, (uint)reader.Channels);
        readonly short[] samples = new short[StreamFrames * reader.Channels];
        int silentBuffers;
        float volume = 1;
        double fadesUntil;

        public static Stream? Open(SoundClip clip, bool loop)
        {
            if (QoaReader.Open(clip.ReadFile()) is { } reader) return new(reader, loop);
            Log.Error($"Music {clip.Name} cannot be read.");
            return null;
        }

        /// <summary>The last note has been heard when both buffers hold silence.</summary>
        protected override bool Plays => silentBuffers < Buffers;

        public override void Start()
        {
            Raylib.PlayAudioStream(stream);
            Feed();
        }

        protected override void SetVolume(float volume) => Raylib.SetAudioStreamVolume(stream, this.volume = volume);

        protected override void Hold(bool still)
        {
            if (still) Raylib.PauseAudioStream(stream);
            else Raylib.ResumeAudioStream(stream);
        }

        protected override void Feed()
        {
            for (int i = 0; i < Buffers && Raylib.IsAudioStreamProcessed(stream); i++)
            {
                int filled = reader.Read(samples, loop);
                if (filled == 0) silentBuffers++;
                samples.AsSpan(filled).Clear();
                fixed (short* first = samples) Raylib.UpdateAudioStream(stream, first, StreamFrames);
            }
        }

        /// <summary>Music that is cut in mid-wave clicks.</summary>
        protected override void Silence(bool unheard) => fadesUntil = unheard ? 0 : Raylib.GetTime() + FadeTime;

        protected override bool FadesOut()
        {
            float left = (float)((fadesUntil - Raylib.GetTime()) / FadeTime);
            if (left <= 0) return false;
            Raylib.SetAudioStreamVolume(stream, volume * left);
            return true;
        }

        protected override void Release() => Raylib.UnloadAudioStream(stream);
    }
}
