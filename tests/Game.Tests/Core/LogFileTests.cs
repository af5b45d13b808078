/*
 * Checks the game's log: which files are kept, how lines reach the file and the console, and how a
 * log is sent. Debug is static and writes to one directory, so each file test prepares that
 * directory and calls Init in the order its case needs. Lines are not in the file at once; Update
 * has to run with the frames before they can be read.
 */
using System.IO.Compression;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class LogFileTests : GameTest
{
    [Fact]
    public void Old_logs_go_and_a_new_line_reaches_the_file_within_a_second()
    {
        Directory.CreateDirectory(Ravok.Game.Debug.LogDirectory);
        for (int i = 0; i < 8; i++) File.WriteAllText(Path.Combine(Ravok.Game.Debug.LogDirectory, $"2024-05-0{i + 1}_engine.txt"), "");
        File.WriteAllText(Path.Combine(Ravok.Game.Debug.LogDirectory, "sent.zip"), "");

        // Three files are to remain, the new one included, so only the two latest of the eight old
        // logs stay.
        Ravok.Game.Debug.Init(true, 3);
        Ravok.Game.Debug.LogError("a fault");
        // Lines from many threads at once: with the fault before them, 501 must arrive, none lost
        // or broken apart.
        Parallel.For(0, 500, i => Ravok.Game.Debug.Log(i));
        for (int frame = 0; frame < 61; frame++)
        {
            Loop.Step();
            Ravok.Game.Debug.Update();
        }

        string[] files = [.. Directory.GetFiles(Ravok.Game.Debug.LogDirectory).Order(StringComparer.Ordinal)];
        Assert.Equal(["2024-05-07_engine.txt", "2024-05-08_engine.txt"], files[..2].Select(Path.GetFileName));
        using StreamReader reader = new(new FileStream(files[2], FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        string[] lines = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(501, lines.Length);
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}\|a fault\r?$", lines[0]);
    }

    [Fact]
    public void Console_lines_carry_level_and_place()
    {
        Ravok.Game.Debug.LogWarning("careful");
        new Ravok.Game.Debug("Bakery").D("bread");
        // A static call is marked with class, method and line; a Debug with a name shows that name
        // instead.
        Assert.Matches(@"^Warning: <color=#ffff00>W \S+ \S+│LogFileTests:Console_lines_carry_level_and_place:\d+│careful</color>$", Console[^2]);
        Assert.Matches(@"^Info: <color=#46bb97>D \S+ \S+│Bakery│bread</color>$", Console[^1]);
        // The value throws when it is turned into text. The log must catch this and report it as a
        // line, so that logging does not bring down its caller.
        Ravok.Game.Debug.LogError(new Speechless());
        Assert.StartsWith("Info: 输出日志时StringBuilder异常：", Console[^1]);
    }

    sealed class Speechless
    {
        public override string ToString() => throw new NotSupportedException();
    }

    [Fact]
    public void A_sent_log_is_an_archive_of_its_own_and_the_log_stays()
    {
        PlayerModel.AccountData.userId = 812;
        Ravok.Game.Debug.Init(false, 50);
        File.WriteAllText(Path.Combine(Ravok.Game.Debug.LogDirectory, "T.txt"), "hello");

        GameMgr.UploadLog();

        using ZipArchive archive = ZipFile.OpenRead(Path.Combine(Platform.DataFolder, "Uploads", "logs", "ravok", "ravok", "log", "812", "812_T.zip"));
        Assert.Equal("812_T.txt", Assert.Single(archive.Entries).FullName);
        // Init(false, 50) adds no file here, so T.txt must be the only one left: it was copied for
        // sending, not moved.
        Assert.Equal(["T.txt"], Directory.GetFiles(Ravok.Game.Debug.LogDirectory).Select(Path.GetFileName));
        Assert.False(Directory.Exists(Ravok.Game.Debug.LogDirectory + "Temp"));
    }
}
