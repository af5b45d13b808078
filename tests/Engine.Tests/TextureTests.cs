/*
 * Checks that a texture unloaded while its file is still being read leaves no unobserved task
 * exception. ShowAndUnload starts the read and unloads the texture while the reader waits; the
 * test then lets the reader throw, and collects garbage until the exception is reported or 20
 * rounds have passed.
 */
using System.Runtime.CompilerServices;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class TextureTests : Headless
{
    [Fact]
    public void A_picture_given_up_while_its_file_is_read_leaves_no_error_behind()
    {
        using ManualResetEventSlim reading = new(), closed = new();
        NoGraphics graphics = new();
        bool told = false;
        TaskScheduler.UnobservedTaskException += Listen;
        ShowAndUnload();
        closed.Set();
        // Whatever nobody has asked about is told when it is collected.
        for (int i = 0; i < 20 && !told; i++)
        {
            Thread.Sleep(5);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        TaskScheduler.UnobservedTaskException -= Listen;
        Assert.False(told);

        // Kept out of line so that the test's own frame does not hold the texture, which could
        // keep it from being collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void ShowAndUnload()
        {
            Texture texture = Texture.FromFile(4, 4, () =>
            {
                reading.Set();
                closed.Wait();
                throw new ObjectDisposedException("archive");
            });
            texture.IdOn(graphics);
            Assert.True(reading.Wait(60_000));
            texture.Unload();
            Texture.BeginFrame(graphics);
        }

        // The event serves the whole process, so only the exception thrown here counts.
        void Listen(object? sender, UnobservedTaskExceptionEventArgs e) =>
            told |= e.Exception.InnerException is ObjectDisposedException { ObjectName: "archive" };
    }
}
