/*
 * Tests the local database: single values, records in tables, separate files per user, and
 * recovery from damage. Program.OpenDatabase opens the file of user 7, and InitializeDB followed
 * by Enable switches to another. Opening the same user again stands for a restart, so what is read
 * afterwards comes through the file and not just from memory. Tables of records have to be
 * registered between InitializeDB and Enable.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class LocalDBTests : GameTest
{
    [Fact]
    public void Values_are_kept_per_key_and_per_user()
    {
        Program.OpenDatabase();
        Assert.Equal(3, LocalDBMgr.GetInt("score", 3));
        LocalDBMgr.SetInt("score", 5);
        // The later value replaces the 5. The other types below use the same key and must not
        // disturb each other.
        LocalDBMgr.SetInt("score", -6);
        LocalDBMgr.SetLong("score", long.MaxValue);
        LocalDBMgr.SetFloat("score", 0.1f);
        LocalDBMgr.SetBool("score", true);
        LocalDBMgr.SetString("score", " a ");
        LocalDBMgr.SetString("empty", "");

        // User 8 has no "score", so the default of 3 comes back instead of the -6 of user 7.
        LocalDBMgr.InitializeDB("8");
        LocalDBMgr.Enable();
        Assert.Equal(3, LocalDBMgr.GetInt("score", 3));

        Program.OpenDatabase();
        // A stored empty text has to come back as such; "?" would mean that it was taken for
        // missing.
        Assert.Equal((-6, long.MaxValue, 0.1f, true, " a ", ""),
            (LocalDBMgr.GetInt("score", 3), LocalDBMgr.GetLong("score", 0), LocalDBMgr.GetFloat("score", 0),
                LocalDBMgr.GetBool("score", false), LocalDBMgr.GetString("score", "?"), LocalDBMgr.GetString("empty", "?")));
        LocalDBMgr.DeleteInt("score");
        Assert.Equal(3, LocalDBMgr.GetInt("score", 3));

        LocalDBMgr.DeleteDB("7");
        Program.OpenDatabase();
        Assert.Equal("?", LocalDBMgr.GetString("score", "?"));
    }

    [Fact]
    public void Records_are_replaced_by_id_zero_included()
    {
        Program.OpenDatabase();
        // Id 0 is written twice and must replace its own row like any other id, which leaves two
        // rows, not three. The 77 is there to show that the depth is not kept: it reads back as
        // -10.
        foreach (int id in (int[])[0, 2, 0]) LocalDBMgr.SetData(new SceneCameraData { id = id, cameraPos = new(id, 1, 77), cameraSize = 4 });

        Assert.Equal([0, 2], LocalDBMgr.GetDataTable<SceneCameraData>().Select(row => row.id).Order());
        Assert.Equal(new(2, 1, -10), LocalDBMgr.GetData<SceneCameraData>(2)!.cameraPos);
        Assert.True(LocalDBMgr.HaveRecordInTable(nameof(SceneCameraData), 0));
        LocalDBMgr.DeleteData<SceneCameraData>(0);
        Assert.Null(LocalDBMgr.GetData<SceneCameraData>(0));
        LocalDBMgr.DeleteDataTable<SceneCameraData>();
        Assert.Empty(LocalDBMgr.GetDataTable<SceneCameraData>());
    }

    [Theory]
    [InlineData("head")]
    [InlineData("half")]
    [InlineData("page")]
    [InlineData("value")]
    public void A_damaged_file_is_put_aside_and_the_game_goes_on(string damage)
    {
        Program.OpenDatabase();
        LocalDBMgr.SetInt("score", 5);
        // Switches to another user, so that the file of user 7 is not the current database while
        // the test reads and overwrites it.
        LocalDBMgr.InitializeDB("8");
        string file = Path.Combine(Platform.DataFolder, "DB", "7", "local.db");
        byte[] bytes = File.ReadAllBytes(file);
        // The fixed seed makes the damage the same on each run.
        if (damage == "head") new Random(1).NextBytes(bytes.AsSpan(0, 1024));
        if (damage == "page") bytes.AsSpan(1024, 1024).Clear();
        // Flips the lowest bit of the digit behind "score", which turns "5" into "4". The result
        // is still a well-formed number, so the damage can be noticed only by checking the bytes,
        // not by failing to read them.
        if (damage == "value") bytes[bytes.AsSpan().IndexOf("score5"u8) + 5] ^= 1;
        File.WriteAllBytes(file, damage == "half" ? bytes[..(bytes.Length / 2)] : bytes);

        Program.OpenDatabase();

        // The default, neither the old 5 nor the altered 4: nothing from the damaged file is used.
        Assert.Equal(0, LocalDBMgr.GetInt("score", 0));
        LocalDBMgr.SetInt("score", 6);
        Assert.Equal(6, LocalDBMgr.GetInt("score", 0));
        // The damaged file is kept under another name, not deleted.
        Assert.True(File.Exists(file + ".broken"));
    }

    /// <summary>A file that the game wrote in December 2026, in a format of that time.</summary>
    [Fact]
    public void An_old_file_opens_with_all_that_it_held()
    {
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(Platform.DataFolder, "DB", "7")).FullName, "local.db");
        using (GZipStream packed = new(File.OpenRead(Beside("december-2026.db.gz")), CompressionMode.Decompress))
        using (FileStream old = File.Create(file)) packed.CopyTo(old);
        // The first start reads the old file as it was, the second reads what the first has left
        // behind. Both must find the same.
        for (int start = 0; start < 2; start++)
        {
            LocalDBMgr.InitializeDB("7");
            LocalDBMgr.RegisterTable<InteractiveData>();
            LocalDBMgr.RegisterTable<BlackPlayerData>();
            LocalDBMgr.Enable();
            // The 20,000 is the length of a long text, and "?" shows that a deleted value stays
            // deleted.
            Assert.Equal((-6, long.MaxValue, 0.1f, true, "甲 \"a\"", 20_000, "?"),
                (LocalDBMgr.GetInt("score", 0), LocalDBMgr.GetLong("score", 0), LocalDBMgr.GetFloat("score", 0), LocalDBMgr.GetBool("score", false),
                    LocalDBMgr.GetString("score", ""), LocalDBMgr.GetString("long", "").Length, LocalDBMgr.GetString("deleted", "?")));
            Assert.Equal((9000004, "Janek"), Assert.Single(LocalDBMgr.GetDataTable<BlackPlayerData>().Select(blocked => (blocked.userID, blocked.nickName))));
            InteractiveData unsent = Assert.Single(LocalDBMgr.GetDataTable<InteractiveData>());
            Assert.Equal((102, 102, 300u), (unsent.id, unsent.flow, ((Network.TapSignEvent)unsent.sendData!).Id));
        }

        Assert.DoesNotContain(Console, line => line.StartsWith("Error"));
    }

    [Fact]
    public void Rows_wait_in_memory_while_nothing_can_be_written()
    {
        Program.OpenDatabase();
        // A folder in the place of the "-wal" file keeps the database from writing there.
        string inTheWay = Directory.CreateDirectory(Path.Combine(Platform.DataFolder, "DB", "7", "local.db-wal")).FullName;
        LocalDBMgr.SetData(new SceneCameraData { id = 2 });
        LocalDBMgr.SetInt("score", 5);
        // Without the recursive flag this throws if anything was put into the folder. From here on
        // writing is possible again, and the waiting rows have to reach the file before or during
        // the next opening.
        Directory.Delete(inTheWay);

        Program.OpenDatabase();
        Assert.Equal(5, LocalDBMgr.GetInt("score", 0));
        Assert.NotNull(LocalDBMgr.GetData<SceneCameraData>(2));
    }

    /// <summary>
    /// The path of this source file is filled in by the compiler, so test data is found next to the
    /// source and not in the build output.
    /// </summary>
    static string Beside(string file, [CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, file);
}
