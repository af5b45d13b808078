namespace Ravok.Game;

/// <summary>
/// Writes an effect as numbered pictures into a folder of its name. The screen shows it over black on the left and over white on the right;
/// the difference is how much shines through.
/// </summary>
public sealed class ParticleExporter : Component
{
    const float RiseHeight = 4, RiseTime = 1.1655f;
    const int Channels = 4;

    [Authored] public int frameRate = 25;
    [Authored] public ParticleEffect particle = null!;
    [Authored] public Camera blackCamera = null!, whiteCamera = null!;

    /// <summary>The export lasts <see cref="lifeTime"/> instead of the effect's own duration.</summary>
    [Authored] public bool manualSetLifeTime;
    [Authored] public float lifeTime;

    /// <summary>The effect rises meanwhile.</summary>
    [Authored] public bool move;

    float originaltimescaleTime, currentTime, finalLifeTime;
    string particleName = "";
    int currentIndex;
    bool isFinished;

    /// <summary>The left half of a frame, as opaque as its red is alike in both halves.</summary>
    public static byte[] Cut(ReadOnlySpan<byte> frame, int width, int height)
    {
        int halfWidth = width / 2;
        byte[] cut = new byte[halfWidth * height * Channels];
        for (int pixel = 0; pixel < halfWidth * height; pixel++)
        {
            int left = (pixel / halfWidth * width + pixel % halfWidth) * Channels;
            frame.Slice(left, Channels).CopyTo(cut.AsSpan(pixel * Channels));
            cut[pixel * Channels + 3] = (byte)Math.Min(255, 255 + frame[left] - frame[left + halfWidth * Channels]);
        }

        return cut;
    }

    protected override void OnStarted()
    {
        Clock.CaptureFrameRate = frameRate;
        Directory.CreateDirectory(particleName = particle.Name);
        originaltimescaleTime = Clock.TimeScale;
        particle.Play();
        if (Platform.ScreenWidth % 2 != 0) Log.Error("屏幕宽度不是偶数" + Platform.ScreenWidth);
        finalLifeTime = manualSetLifeTime ? lifeTime : particle.Duration;
        if (move) particle.Transform.LocalMoveYTo(RiseHeight, RiseTime);

        // Each camera looks past the effect, so that it stands in the middle of one half.
        float quarter = blackCamera.HalfHeight * blackCamera.Aspect / 2;
        blackCamera.Transform.Position = blackCamera.Transform.Position with { X = quarter };
        whiteCamera.Transform.Position = whiteCamera.Transform.Position with { X = -quarter };
    }

    protected override void Update()
    {
        if (isFinished) return;
        currentTime += Clock.Delta;
        isFinished = currentTime > finalLifeTime;
        if (isFinished) Log.Info($"导出{particleName}成功，共{currentIndex}张图片");
        else Capture().Forget();
    }

    async Task Capture()
    {
        Clock.TimeScale = 0;
        string file = $"{particleName}/{++currentIndex:D04}.png";
        try
        {
            if (await Wait.EndOfFrame()) return;
            (int width, int height) = (Platform.ScreenWidth, Platform.ScreenHeight);
            File.WriteAllBytes(file, Texture.FromPixels(Cut(Picture.Pixels(), width, height), width / 2, height).EncodePng());
        }
        finally
        {
            Clock.TimeScale = originaltimescaleTime;
        }
    }
}
