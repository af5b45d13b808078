using Ravok.Engine;

namespace Ravok.Bench;

/// <summary>The main thread's work for the gallery, which holds every widget: from the call to the end of its first frame.</summary>
static class GalleryOpening
{
    const int PictureFrames = 120;

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        ComponentTypes.Include(typeof(Ravok.Game.GameMgr).Assembly);
        Assets.WarmUp();
        Devices.Open(new() { VSync = false, Title = "bench" });
        if (Devices.Graphics is NoGraphics) return [("gallery", "no window", "")];
        Clock.TargetFrameRate = 100_000;
        Loop.Step();
        double first = Open();
        // Its pictures are still on their way.
        for (int i = 0; i < PictureFrames; i++) Loop.Step();
        double again = Enumerable.Range(0, 9).Select(_ => Open()).Order().ElementAt(4);
        Devices.Window.Close();
        return [("gallery with all widgets, first opening", $"{first:0} ms", "50 ms"), ("gallery, again", $"{again:0.0} ms", "5 ms")];
    }

    static double Open()
    {
        double start = ThreadClock.Milliseconds;
        Scenes.Load("Gallery");
        Loop.Step();
        return ThreadClock.Milliseconds - start;
    }
}
