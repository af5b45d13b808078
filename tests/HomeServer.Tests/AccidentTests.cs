/*
 * Puts saves through damage, changes of version and clock jumps, and checks what the server makes
 * of them at its next start. Several tests play through a ScriptedPlayer against a Home and then
 * call Home.Restart, whose callback changes or reads the data folder before the new start. Earn
 * adds one diamond at a time, so the diamond count tells how much of the play has survived, and
 * World.Rescue tells whether the start had to fall back on something older. Read takes a snapshot
 * of the whole folder, to be written out elsewhere or compared with a later one.
 */
using System.Buffers.Binary;
using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Ravok.HomeServer;
using static Cmd.GameSerCmd;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Damaged files, other versions and wrong clocks.</summary>
public class AccidentTests
{
    [Fact]
    public void A_game_without_a_token_gets_its_own_village_back_and_never_a_guests()
    {
        const string Here = "here";
        using Home home = new();
        using ScriptedPlayer host = home.NewPlayer(), guest = home.NewPlayer();
        Assert.Null(home.Server.HandBack(0, "", Here));
        host.Login();
        host.Ask<Network.TokenLoginResponse>(Cmd.LoginCmd.TokenLoginRequest,
            new Network.TokenLoginEvent { UserId = host.UserId, Token = host.Token, Identity = Here });
        // The guest comes an hour after the host, so a server that simply handed back the latest
        // visitor's village would fail the next assertion.
        home.Clock.Ahead += TimeSpan.FromHours(1);
        guest.Login();
        Assert.Equal(host.UserId, home.Server.HandBack(0, "", Here)?.Id);

        // With the host's village deleted, its device name must lead to nothing, even though the
        // guest's village still exists.
        home.World.Change(() => home.World.Players.Delete(home.World.Players.Find(host.UserId)!));
        home.Restart();
        Assert.Null(home.Server.HandBack(0, "", Here));
        guest.Login();
        // A device name that the server has not heard of still gets a village here: that of the
        // guest, who has just logged in.
        Assert.Equal(guest.UserId, home.Server.HandBack(0, "", "a device that has lost its name too")?.Id);
    }

    /// <summary>Two evenings, the second of which may end with a kill; then each file meets each harm.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_happens_to_one_file_the_village_opens_and_a_loss_is_told(bool isKilled)
    {
        // A player begins with 50 diamonds. One earning on the first evening makes 51, and the
        // twenty of the second make 71.
        const int First = 51, Last = 71;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Earn(player);
        home.Restart();
        player.Login();
        for (int i = First; i < Last; i++) Earn(player);
        Dictionary<string, byte[]> files = [];
        // Taken while the server runs, so the files are as they stand before an orderly stop has
        // finished its work on them.
        if (isKilled) files = home.World.Change(() => Read(home.Folder));
        // After a kill the earlier snapshot is kept; otherwise the files are read between the stop
        // and the new start.
        home.Restart(() => files = isKilled ? files : Read(home.Folder));

        // The fixed seed repeats the same random numbers in each run. Every file goes through 18
        // rounds: one deletion, one halving, four of Zero and twelve of Flip.
        Random chance = new(1);
        int losses = 0;
        foreach (string file in files.Keys)
            foreach (Harm harm in (Harm[])[Harm.Delete, Harm.Halve, .. Enumerable.Repeat(Harm.Zero, 4), .. Enumerable.Repeat(Harm.Flip, 12)])
            {
                string folder = Directory.CreateTempSubdirectory("ravok-harm-").FullName;
                // Some names in the snapshot carry this folder in front, and WriteAllBytes does
                // not create folders.
                Directory.CreateDirectory(Path.Combine(folder, "copies"));
                foreach ((string name, byte[] bytes) in files) File.WriteAllBytes(Path.Combine(folder, name), bytes);
                Damage.Do(Path.Combine(folder, file), harm, chance);
                // Read before the world opens, because opening may move or replace the file. A
                // deleted file leaves nothing to compare.
                byte[]? harmed = harm == Harm.Delete ? null : File.ReadAllBytes(Path.Combine(folder, file));
                // The world is disposed of at the end of this block, before its folder is deleted;
                // open files could stand in the way of that.
                using (World world = new(new() { DataFolder = folder, ContentFolder = Home.Content }, new()))
                {
                    // The increment proves that the village can still be changed, and the
                    // subtraction gives back the count that was found: 71 becomes 72 and is
                    // reported as 71.
                    int diamonds = world.Change(() => ++world.Players.Login(player.UserId, player.Token)!.Material.Diamond) - 1;
                    // After an orderly stop the range is 71 to 71, so no single harm may cost
                    // anything. After a kill the second evening may be lost, but not the first.
                    Assert.InRange(diamonds, isKilled ? First : Last, Last);
                    Assert.True(diamonds == Last || world.Rescue is { From: not null }, $"{harm} {file}: a silent loss");
                    if (diamonds < Last) losses++;
                    // After a rescue, the harmed file must lie in the damaged folder exactly once
                    // and byte for byte as it was.
                    if (world.Rescue is not null && harmed is not null)
                        Assert.Equal(harmed,
                            File.ReadAllBytes(Directory.GetFiles(Path.Combine(folder, "damaged"), file, SearchOption.AllDirectories).Single()));
                }

                Directory.Delete(folder, recursive: true);
            }

        // Losses must occur after a kill, or the check for silent ones would never have been put
        // to use.
        Assert.Equal(isKilled, losses > 0);
    }

    [Fact]
    public void Copies_are_made_each_day_and_a_damaged_one_is_passed_over()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        // Eight days with two earnings each bring the player from 50 to 66 diamonds.
        for (int day = 0; day < 8; day++)
        {
            player.Login();
            for (int half = 0; half < 2; half++)
            {
                Earn(player);
                home.Clock.Ahead += TimeSpan.FromHours(12);
                home.World.Tick();
            }

            // File times come from the system's clock, which does not follow home.Clock. Moving
            // each copy back a day per round gives the copies the ages that the sorting by write
            // time further down relies on.
            foreach (string copy in Copies()) File.SetLastWriteTime(copy, File.GetLastWriteTime(copy).AddDays(-1));
        }

        player.Login();
        Earn(player);
        home.Restart(() =>
        {
            // Shorter paths come first, so numbers in the names would sort by value, 9 before 10.
            // The last one is taken as the newest.
            string[] copies = [.. Copies().OrderBy(copy => copy.Length).ThenBy(copy => copy)];
            Assert.Equal(7, copies.Length);
            Damage.Do(copies[^1], Harm.Halve, new());
            File.Delete(Path.Combine(home.Folder, "world.db"));
        });
        // The seventeenth earning, made after the last tick, is gone; the sixteen before it are
        // back although the newest copy is damaged.
        Assert.Equal(66, player.Login().Game.Material.Diamond);
        Assert.NotNull(home.World.Rescue);
        // A rescue is reported by the start that made it and not by the one after.
        home.Restart();
        Assert.Null(home.World.Rescue);

        // Whoever wants an older state takes away everything newer.
        home.Restart(() =>
        {
            foreach (string name in (string[])["world.db", "commits"]) File.Delete(Path.Combine(home.Folder, name));
            // Skipping one leaves the copy with the oldest write time, which holds ten earnings:
            // 50 + 10 = 60.
            foreach (string newer in Copies().OrderBy(File.GetLastWriteTimeUtc).Skip(1)) File.Delete(newer);
        });
        Assert.Equal(60, player.Login().Game.Material.Diamond);

        string[] Copies() => Directory.GetFiles(Path.Combine(home.Folder, "copies"));
    }

    /// <summary>An evening that was played in December 2026 and ended at level 5. By the next day, neighbours would have raided it.</summary>
    [Fact]
    public void An_old_save_opens_with_all_that_it_held()
    {
        const uint Id = 72220281;
        using Home home = new(options =>
        {
            File.Copy(Path.Combine(Home.Content, "../tests/HomeServer.Tests/december-2026.db"), Path.Combine(options.DataFolder, "world.db"));
            return options with { Clock = new LeapClock { Start = new(2027, 1, 4, 10, 10, 0, TimeSpan.Zero) } };
        });
        // The first round reads the old save, the second what the server has made of it; both must
        // show the same figures.
        for (int start = 0; start < 2; start++)
        {
            Assert.Equal((5u, 3786, 215, 20u, 13, 88), home.World.Change(() =>
            {
                Player player = home.World.Players.Find(Id)!;
                return (player.Card.Level, player.Gold, player.Material.Diamond, player.Battles.Trophy,
                    player.Monsters.Values.Sum(kind => kind.List.Count), player.Board.Cells.Values.Count(cell => cell.Entity is not null));
            }));
            Assert.Null(home.World.Rescue);
            home.Restart();
        }
    }

    /// <summary>On a cell of which it hears nothing, the game shows what its own layout has there.</summary>
    [Fact]
    public void A_newer_layout_sets_nothing_down_on_land_that_is_open()
    {
        using Home home = new(options => options with { StartLevel = 14 });
        using ScriptedPlayer player = home.NewPlayer();
        Data.DefensiveGridData ground = player.Login().Defensive.GridData;
        List<DefensiveUnlockTableData> open = [.. home.Tables.All<DefensiveUnlockTableData>().Where(area => area.id <= ground.UnlockFoggyId)];
        // With a single open area, the check below would say little about land that was opened
        // later.
        Assert.True(open.Count > 1);
        // An area lists its cells as a flat row of coordinates, two to a cell. Each one must have
        // an entry in the map, even when nothing stands on it.
        Assert.All(open.SelectMany(area => area.area.Chunk(2)), cell => Assert.True(ground.GridMap.ContainsKey(DefenceBoard.Number(cell[0], cell[1]))));
    }

    /// <summary>
    /// An empty folder, or one with the server's save or the update files in it, is used as it is.
    /// Anything else leads to a Ravok folder inside it; a folder named server is not enough by
    /// itself.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("holiday.jpg", "Ravok")]
    [InlineData("server/index.html", "Ravok")]
    [InlineData("server/world.db", "")]
    [InlineData("updates/Desktop/AssetBundle/versionInfo.txt", "")]
    public void A_folder_with_other_things_is_not_taken_for_the_games(string found, string own)
    {
        string folder = Directory.CreateTempSubdirectory("ravok-folder-").FullName;
        if (found != "")
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, found))!);
            File.WriteAllText(Path.Combine(folder, found), "");
        }

        Assert.Equal(Path.Combine(folder, own), OwnFolder.In(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_newer_save_is_refused_and_left_alone()
    {
        using Home home = new();
        Dictionary<string, byte[]> before = [];
        Assert.Contains("newer version", Assert.Throws<CannotStartException>(() => home.Restart(() =>
        {
            // Without pooling, the file is really closed at the end of this block, before the
            // snapshot is taken and the server tries to open it.
            using (SqliteConnection save = new($"Data Source={Path.Combine(home.Folder, "world.db")};Pooling=False"))
            {
                save.Open();
                using SqliteCommand update = new("UPDATE head SET version = 2, stamp = ~2", save);
                // The stamp is the bitwise complement of the version, here -3, and is written
                // together with it.
                update.ExecuteNonQuery();
            }

            before = Read(home.Folder);
        })).Message);
        // Empty files are left out on both sides, so one may come or go without failing the test.
        Assert.Equal(before.Where(file => file.Value.Length > 0).ToDictionary(), Read(home.Folder).Where(file => file.Value.Length > 0).ToDictionary());
    }

    [Fact]
    public void An_old_village_file_is_taken_over_once()
    {
        const uint Id = 12345678;
        // Block needs the offset at which its bytes will stand in the file, since the checksum
        // covers that as well: 0 here, then the length of all that comes before.
        byte[] first = Block(0, (2, new Network.RenewTokenEvent { Token = "hash" }), (4, new Data.BaseData { Level = 3 }));
        byte[] second = Block(first.Length, (4, new Data.BaseData { Level = 4 }), (5004, new Data.GridInfo { Entity = new() { Id = 110101 } }));
        // The third block lacks its last byte. Its level 9 must be ignored, while the level 4 of
        // the whole block before it replaces the 3.
        byte[] file = [.. first, .. second, .. Block(first.Length + second.Length, (4, new Data.BaseData { Level = 9 }))[..^1]];
        string old = "";
        using Home home = new(options =>
        {
            File.WriteAllBytes(old = Path.Combine(Directory.CreateDirectory(Path.Combine(options.DataFolder, "players")).FullName, $"{Id}.village"), file);
            return options;
        });
        // The increment returns 4 and stores 5. After the restart, a 4 would mean that the old
        // file had been read again over the newer state.
        Assert.Equal((4u, 110101u), home.World.Change(() => (Find().Card.Level++, Find().Board.At(Cell(4, 4))!.Id)));
        home.Restart();
        Assert.Equal(5, home.World.Change(() => Find().Level));
        Assert.Null(home.World.Rescue);
        Assert.Equal(file, File.ReadAllBytes(old));

        Player Find() => home.World.Players.Find(Id)!;

        static byte[] Block(int place, params (int Number, IMessage Record)[] parts)
        {
            // Each part is its number, its size and its bytes, so it takes eight bytes more than
            // the message itself.
            byte[] body = [.. parts.SelectMany(part => (byte[])[.. Word(part.Number), .. Word(part.Record.CalculateSize()), .. part.Record.ToByteArray()])];
            return [.. Word(body.Length), .. Word((int)Checksum.Of(body, place)), .. body];
        }

        // Four bytes, lowest first: 5004 becomes 8C 13 00 00.
        static byte[] Word(int number)
        {
            byte[] bytes = new byte[sizeof(int)];
            BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
            return bytes;
        }
    }

    /// <summary>
    /// The stamina is spent while the clock is ahead, by up to ten years, and the clock then
    /// returns. Ten minutes must bring the same 25 points in each case, with or without a restart.
    /// </summary>
    [Theory]
    [InlineData(24, true)]
    [InlineData(5, false)]
    [InlineData(24 * 3650, true)]
    public void A_clock_that_is_put_back_makes_no_wait_longer(int hours, bool restarts)
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        home.Clock.Ahead = TimeSpan.FromHours(hours);
        player.Login();
        player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Deduct = Of(Data.Variable.Ap, 30) });
        home.Clock.Ahead = TimeSpan.Zero;
        if (restarts) home.Restart();
        player.Login();
        home.Clock.Ahead += TimeSpan.FromMinutes(10);
        Assert.Equal(25, player.Login().ActionPower());

        // After a night, days end at midnight again.
        home.Restart(() => home.Clock.Ahead += TimeSpan.FromHours(8));
        // World time may differ from the clock by whole days, give or take a minute. Adding 60
        // keeps a small shortfall in range: ten seconds less than a day gives 86390 + 60, which
        // leaves 50.
        Assert.InRange((home.World.Now - home.Clock.GetUtcNow().ToUnixTimeSeconds() + 60) % 86400, 0, 120);
    }

    static void Earn(ScriptedPlayer player) =>
        player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Add = Of(Data.Variable.Diamond, 1) });

    /// <summary>Of a running server, this is what a kill would leave.</summary>
    static Dictionary<string, byte[]> Read(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(folder, file), Bytes);

    /// <summary>
    /// Shares the file for writing too, because a running server may hold it open;
    /// File.ReadAllBytes would not allow that.
    /// </summary>
    static byte[] Bytes(string path)
    {
        using FileStream file = new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
