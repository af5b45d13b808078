/*
 * Runs a whole home server inside each test through Home and speaks to it as a game would through
 * ScriptedPlayer. The tests follow an account from first login to deletion, and check how a late
 * start, a restart, a taken port or a folder of newer assets shows in what the login answers. The
 * usual path is to log in, change the clock, the files or the port, then restart or log in again
 * and compare the two answers. A test makes its own Home, so accounts and files are not shared
 * between tests. Where home.Log is checked, it must be empty: the server had nothing to complain
 * of.
 */
using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServerTests;

public class LoginTests
{
    [Fact]
    public void A_new_player_finds_a_village_and_returns_to_it()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        Network.GetLoginDataResponse first = player.Login();

        Assert.Equal(1u, first.Base.Level);
        Assert.Equal(100u, first.Game.Camp.GridData.UnlockProgress.Land);
        Assert.Contains(first.Game.Camp.GridData.Grid.Values, cell => cell.Entity?.Id == 520301);
        Assert.Equal((500u, 50, 50u), (first.Game.Material.Money.Count, first.Game.Material.Diamond, first.Game.Material.Ap.Count));

        // The restart makes the second answer depend on what was saved, not on what the first
        // login left in memory.
        home.Restart();
        Assert.Equal(first.Game.Camp, player.Login().Game.Camp);
        Assert.Empty(home.Log);
    }

    [Fact]
    public void The_last_minutes_before_the_server_ends_count_as_time_at_the_game()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // The player is still connected when the clock jumps, so these two minutes are credited
        // only if the ending server counts open sessions. The answer is in seconds: 120 for the
        // jump, with up to 60 more for the time the test itself takes.
        home.Clock.Ahead += TimeSpan.FromMinutes(2);
        home.Restart();
        Assert.InRange(player.Login().Game.Extend.CumulativeOnlineTime, 120u, 180u);
    }

    [Fact]
    public void A_deleted_account_is_gone_and_its_neighbour_is_not()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer(), neighbour = home.NewPlayer();
        player.Login();
        Network.GetLoginDataResponse village = neighbour.Login();
        // Each account gets one letter, which is stored as one file under its id. That makes the
        // count of two below, and later the single file of the neighbour, exact.
        foreach (ScriptedPlayer writer in (ScriptedPlayer[])[player, neighbour])
        {
            Data.FeedbackData letter = new() { ContactDetails = "a@b.example", Content = $"Hello from {writer.UserId}\n你好" };
            ScriptedPlayer.Post<Network.FeedbackResponse>(home.Address + "/api/v1/tool/feedback",
                new Network.FeedbackRequest { UserId = writer.UserId, Data = letter }, writer.Token);
        }
        // An empty token must be refused, and the count that follows shows that the refusal
        // removed nothing.
        Assert.Throws<HttpRequestException>(() => Delete(""));
        Assert.Equal(2, FilesOf(player).Length + FilesOf(neighbour).Length);

        Delete(player.Token);
        // The line opened by the login outlives the deletion, so one more message is sent on it to
        // see that the server hangs up.
        player.Send(player.FrameOf(Cmd.GameSerCmd.GetGameInfo, new Network.DeleteAccountEvent(), 1));
        Assert.True(player.IsCutOff());
        Assert.Throws<InvalidOperationException>(() => player.Login());
        Assert.Empty(FilesOf(player));

        home.Restart();
        Assert.Equal(village.Game.Camp, neighbour.Login().Game.Camp);
        // Single also proves that the neighbour still has exactly his one letter. The line break
        // and the Chinese characters in it must survive being written as JSON.
        string letters = File.ReadAllText(FilesOf(neighbour).Single());
        Assert.Equal($"Hello from {neighbour.UserId}\n你好", Data.FeedbackData.Parser.ParseJson(letters).Content);
        Assert.Empty(home.Log);

        void Delete(string token) =>
            ScriptedPlayer.Post<Network.DeleteAccountEvent>(home.Address + "/api/v1/account/delete", new Network.DeleteAccountEvent { Token = token });
        // The dot after the id keeps account 12 from matching the files of account 123.
        string[] FilesOf(ScriptedPlayer owner) => Directory.GetFiles(home.Folder, owner.UserId + ".*", SearchOption.AllDirectories);
    }

    /// <summary>
    /// The columns are the starting level, whether accounts start grown, the least number of
    /// occupied squares, and the unlocked land, which may be one more.
    /// </summary>
    [Theory]
    [InlineData(30, true, 1000, 140)]
    [InlineData(2, false, 20, 102)]
    [InlineData(9, false, 150, 112)]
    [InlineData(21, false, 350, 124)]
    public void A_village_that_begins_late_has_land_and_things_and_nothing_overlaps(int level, bool grown, int things, uint land)
    {
        using Home home = new(options => options with { GrownAccounts = grown, StartLevel = level });
        using ScriptedPlayer player = home.NewPlayer();
        Network.GetLoginDataResponse village = player.Login();
        Assert.Equal((uint)level, village.Base.Level);
        Assert.InRange(village.Game.Camp.GridData.UnlockProgress.Land, land, land + 1);
        // A thing covers area[0] by area[1] squares counted up from its cell. One at (10, 20) with
        // the area 2 by 3 takes x 10 to 11 and y 20 to 22, six squares in all. A square listed
        // twice means that two things overlap.
        Dictionary<int, int[]> areas = home.Tables.All<MapObjectTableData>().ToDictionary(row => row.id, row => row.area);
        (uint, uint)[] taken =
        [
            .. from cell in village.Game.Camp.GridData.Grid.Values
               where cell.Entity is { Id: > 0 }
               let area = areas[(int)cell.Entity.Id]
               from x in Enumerable.Range(0, area[0])
               from y in Enumerable.Range(0, area[1])
               select (cell.Coordinate.X + (uint)x, cell.Coordinate.Y + (uint)y),
        ];
        // This counts squares, not things, and has no real upper bound. It keeps an empty village
        // from passing the overlap check.
        Assert.InRange(taken.Length, things, int.MaxValue);
        Assert.Equal(taken.Length, taken.Distinct().Count());
    }

    [Fact]
    public void Guests_find_the_world_where_it_was_and_know_it_again_when_somebody_has_taken_its_place()
    {
        using Home home = new();
        using ScriptedPlayer guest = home.NewPlayer();
        guest.Login();
        (string address, string world) = (home.Address, guest.Version.Name);
        home.Restart();
        Assert.Equal(address, home.Address);

        using TcpListener stranger = new(IPEndPoint.Parse(new Uri(address).Authority));
        // The listener can bind the port only while the server has let go of it, so it is started
        // from within the restart.
        home.Restart(stranger.Start);
        string substitute = home.Address;
        Assert.NotEqual(address, substitute);
        guest.Login();
        Assert.Equal(world, guest.Version.Name);
        // The stranger still holds the first port, so the server must come back to the same
        // substitute and not pick another one.
        home.Restart();
        Assert.Equal(substitute, home.Address);
        // With the port free again the first address returns: using a substitute must not make the
        // server forget where it was.
        home.Restart(stranger.Stop);
        Assert.Equal(address, home.Address);
        using Home other = new();
        using ScriptedPlayer elsewhere = other.NewPlayer();
        elsewhere.Login();
        Assert.NotEqual(world, elsewhere.Version.Name);
    }

    [Fact]
    public async Task Games_are_led_to_newer_assets()
    {
        string updates = Directory.CreateTempSubdirectory("ravok-updates-").FullName;
        string bundles = Directory.CreateDirectory(Path.Combine(updates, "Desktop", "AssetBundle")).FullName;
        using Home home = new(options => options with { UpdateFolder = updates });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Assert.Equal("", player.Version.Version.ResourceAddr);

        // The file appears while the server is running, so the next login has to notice it without
        // a restart.
        File.WriteAllText(Path.Combine(bundles, "versionInfo.txt"), "20260101000000\n");
        player.Login();
        Assert.Equal("20260101000000\n", await ScriptedPlayer.Web.GetStringAsync(player.Version.Version.ResourceAddr + "/Desktop/AssetBundle/versionInfo.txt"));
        using HttpResponseMessage impossible = await ScriptedPlayer.Web.GetAsync(player.Version.Version.ResourceAddr + "/%00");
        // The path decodes to a null character, which no file name can hold. It must end as an
        // ordinary 404 and leave nothing in the log.
        Assert.Equal(HttpStatusCode.NotFound, impossible.StatusCode);
        Assert.Empty(home.Log);
        Directory.Delete(updates, recursive: true);
    }
}
