namespace Ravok.Engine;

/// <summary>The speakers behind one thin door.</summary>
public interface ISpeaker
{
    /// <summary>Starts a clip from its beginning.</summary>
    IVoice Play(SoundClip clip, bool loop, float volume);

    /// <summary>Once a frame: keeps streamed music flowing.</summary>
    void Update();

    void Close();
}

/// <summary>One sound that is playing; a stopped voice is over for good.</summary>
public interface IVoice
{
    bool IsPlaying { get; }
    float Volume { set; }
    bool Paused { set; }
    void Stop();
}

/// <summary>No speakers: sounds take their time and are not heard.</summary>
public sealed class NoSpeaker : ISpeaker
{
    public IVoice Play(SoundClip clip, bool loop, float volume) => new SilentVoice(loop ? float.PositiveInfinity : clip.Length);

    public void Update() { }

    public void Close() { }

    sealed class SilentVoice(float length) : IVoice
    {
        float end = Clock.RealTime + length, left;
        bool paused;

        public bool IsPlaying => !paused && Clock.RealTime < end;
        public float Volume { set { } }

        public bool Paused
        {
            set
            {
                if (paused == value) return;
                paused = value;
                if (value) left = end - Clock.RealTime;
                else end = Clock.RealTime + left;
            }
        }

        public void Stop() => end = 0;
    }
}
