/*
 * Checks that saved data survives the death of the process. The game's program is started as a
 * second process in the mode "write" or "die", and afterwards the test opens the same folder
 * itself and compares what it finds with what the writer had announced.
 */
using System.Diagnostics;
using System.Globalization;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class KillTests : GameTest
{
    [Fact]
    public void A_kill_during_writing_loses_nothing_that_was_saved()
    {
        string folder = Directory.CreateTempSubdirectory("ravok-kill").FullName;
        int last = 0;
        for (int round = 0; round < 4; round++)
        {
            // The test process plays a freshly started game in each round, so nothing static may
            // be left from the round before.
            StaticState.ResetAll();
            // At least 5, 12, 19 and 26 lines are read before the kill. The folder stays the same,
            // so the count has to go on from round to round.
            int written = WriteAndKill(folder, atLeast: 5 + 7 * round);
            Assert.True(written > last);
            last = written;

            Loop.StartHeadless();
            GameConfig.Config = Program.Config;
            Platform.DataFolder = folder;
            Program.OpenDatabase();
            // The kill may fall between saving a number and printing it, so one more than the last
            // line is allowed, but never less.
            Assert.InRange(PlayerProfile.LoadIntValue("count", -1), last, last + 1);
            Assert.InRange(Leading(PlayerProfile.LoadStringValue("text")), last, last + 1);
            Assert.InRange(Leading(LocalDBMgr.GetString("text", "")), last, last + 1);
            SceneCameraData camera = LocalDBMgr.GetData<SceneCameraData>(0)!;
            Assert.InRange(camera.cameraSize, last, last + 1);
            // All parts of the position follow from the size, so a row mixed from two writes would
            // show.
            Assert.Equal(new(camera.cameraSize, -camera.cameraSize, -10), camera.cameraPos);
        }

        StaticState.ResetAll();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_was_handed_over_without_waiting_survives_a_kill_in_the_same_moment()
    {
        using (Process dying = Process.Start("dotnet", [typeof(Program).Assembly.Location, "die", Platform.DataFolder])) dying.WaitForExit();
        Program.OpenDatabase();
        Assert.Equal([1, 2, 3], LocalDBMgr.GetDataTable<SceneCameraData>().Select(row => row.id).Order());

        // Once taken in, they do not come back.
        LocalDBMgr.DeleteDataTable<SceneCameraData>();
        Program.OpenDatabase();
        Assert.Empty(LocalDBMgr.GetDataTable<SceneCameraData>());
    }

    /// <summary>The number in front of the padding; the padding must be whole.</summary>
    static int Leading(string text)
    {
        // The long padding makes a text that was written only in part noticeable.
        Assert.Equal(20_000, text.Count(c => c == 'x'));
        return int.Parse(text.TrimEnd('x'), CultureInfo.InvariantCulture);
    }

    static int WriteAndKill(string folder, int atLeast)
    {
        using Process writer = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, "write", folder]) { RedirectStandardOutput = true })!;
        int last = 0;
        for (int lines = 0; lines < atLeast; lines++) last = int.Parse(writer.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
        writer.Kill();
        writer.WaitForExit();
        // Lines printed before the kill may still wait in the pipe. The last may be cut short, say
        // "12" for "123"; Math.Max keeps such a smaller number from counting.
        while (writer.StandardOutput.ReadLine() is { } line)
            if (int.TryParse(line, CultureInfo.InvariantCulture, out int more)) last = Math.Max(last, more);
        return last;
    }
}
