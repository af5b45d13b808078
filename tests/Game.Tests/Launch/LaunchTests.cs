/*
 * Runs the whole launch headless against a LaunchServer on this machine, from the main scene to
 * the village, and through disconnects, logouts and changes of board. A test sets the server's
 * answers, calls Start or Register, clicks widgets by name and lets Until step the loop until a
 * condition holds. What the game asked for is read from the server's list of requests. Game state
 * is static, so Dispose has to reset it before the next test, and errors logged on the way are
 * gathered in faults to explain a condition that was not reached.
 */
using System.Text.Json;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The whole program without a window, from its main scene on, against a server that answers as it is told.</summary>
public sealed class LaunchTests : IDisposable
{
    /// <summary>
    /// A game command as LaunchServer notes it, in lower-case hexadecimal; its count tells how
    /// often the player's data was loaded.
    /// </summary>
    const string GameData = "3001";

    /// <summary>
    /// Filled by Listen under a lock and printed when Until fails.
    /// </summary>
    readonly List<string> faults = [];
    readonly LaunchServer server;

    public LaunchTests()
    {
        Loop.StartHeadless();
        server = new(TableVersion());
        Log.Received += Listen;
    }

    public void Dispose()
    {
        // The order matters: the client is closed while the static state still holds it, and the
        // server goes last so that its end is not taken for a lost connection. A test that never
        // got as far as the game server has no network to close.
        Log.Received -= Listen;
        GameNetMgr.GameNetwork?.client.CloseSliently();
        StaticState.ResetAll();
        server.Dispose();
    }

    [Fact]
    public void A_new_player_registers_once_and_is_known_from_then_on()
    {
        Register();
        Restart();
        Until(InGame);
        Assert.Equal(3, PlayerModel.GameData.Level);
        // The second launch finds the stored account, so the count of registrations stays at one.
        Assert.Equal(1, server.Count(LaunchMgr.Address_GenerateToken));
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(Data.UpdateType.Mandatory, "forceUpdateButton", LaunchProgress.ShowVersionController)]
    [InlineData(Data.UpdateType.Reminder, "notUpdateVersionButton", LaunchProgress.RegisterAccount)]
    public void An_update_is_offered_or_demanded(Data.UpdateType type, string button, LaunchProgress then)
    {
        server.Version.Version.UpdateType = type;
        server.Version.Connect.UpdateAddress = "";
        Start();
        Until(() => IsClickable(button));
        Click(button);
        // A demanded update is already at the expected step when its button is clicked, so Until
        // alone would be content at once. Half a second gives a wrong launch the time to move on.
        Loop.Advance(0.5f);
        Until(() => LaunchMgr.CurrentProgress == then);
    }

    [Fact]
    public void Reviewers_skip_maintenance_updates_and_news()
    {
        server.Version.Version.UpdateType = Data.UpdateType.Review;
        server.Version.Announcement = new() { Content = "closed", StartTime = 1 };
        // LaunchServer uses one object for both servers. Without the clone, the useless address
        // given to the ordinary server would reach the review server too, and the test could not
        // tell which one was dialled.
        server.Version.Connect.ReviewServer = server.Version.Connect.Server.Clone();
        server.Version.Connect.Server.GameAddress = "127.0.0.1:1";
        Register();
        Assert.Equal(0, server.Count(LaunchMgr.Address_Announcement));
    }

    [Fact]
    public void Maintenance_holds_everybody_at_the_door_until_it_is_over()
    {
        server.Version.Announcement = new() { Content = "Back at noon", StartTime = 1 };
        Start();
        Until(() => IsClickable("ebConfirmButton"));
        // Lifted before the click, because the click makes the game ask the server again.
        server.Version.Announcement = null;
        Click("ebConfirmButton");
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
    }

    [Fact]
    public void A_silent_server_is_asked_four_times_before_the_player_is()
    {
        server.Open = false;
        Start();
        // The pauses between attempts are game time, so the loop is hurried. The first request and
        // three repeats make the four.
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>(), speed: 20);
        Assert.Equal(4, server.Count(LaunchMgr.Address_VersionControl));
        server.Open = true;
        Click("confirmButton");
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
    }

    [Fact]
    public void A_disk_that_takes_nothing_and_data_that_makes_no_sense_are_told_to_the_player()
    {
        // A folder takes the name, so no file can be written under it. The launch has to notice
        // this before its first web request, hence the count of zero.
        string probe = Path.Combine(Platform.DataFolder, "room");
        Directory.CreateDirectory(probe);
        Start();
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
        Assert.Equal(0, server.Count(LaunchMgr.Address_VersionControl));
        Directory.Delete(probe);
        // Kept so that the retry can be given whole data. The first dialog is about the disk, the
        // second about an answer that lacks its Base.
        Data.BaseData sound = server.GameData.Base;
        server.GameData.Base = null;
        Click("confirmButton");
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
        Assert.False(InGame());
        server.GameData.Base = sound;
        Click("confirmButton");
        Until(InGame);
    }

    [Theory]
    [InlineData((int)Cmd.LoginCmd.TokenLoginRequest)]
    [InlineData((int)Cmd.GameSerCmd.GetSaveIndex)]
    [InlineData((int)Cmd.GameSerCmd.GetGameInfo)]
    public void An_answer_that_cannot_be_read_is_told_and_asked_for_again(int command)
    {
        // The server spoils each answer to this command until the number is set back to 0. That
        // happens while the dialog is open, so the confirmed retry is the first to get a readable
        // answer.
        server.Garbled = command;
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
        server.Garbled = 0;
        Click("confirmButton");
        Until(InGame);
    }

    [Fact]
    public void A_file_that_is_missing_after_the_last_step_blames_no_disk_and_the_retry_loads_the_village()
    {
        Register();
        // Calls the wrapped step directly with an action that throws, as if the last step of the
        // launch had missed a file.
        LaunchMgr.ForThisRun(_ => throw new FileNotFoundException())(null!);
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
        // Read before the click, as confirming may close the dialog that holds the text.
        string told = UIMgr.GetUI<CommonDialog_Small_1Button>(true)!.describe.Text;
        Click("confirmButton");
        // InGame alone could still be true from the first launch; the second load of the player's
        // data proves that the retry has run.
        Until(() => InGame() && server.Count(GameData) == 2);
        Assert.NotEqual(L10Mgr.GetText(Disk.TextFull), told);
    }

    [Fact]
    public void A_loss_while_minimised_is_mended_in_silence_and_the_next_one_is_told()
    {
        Register();
        GameNetMgr.OnApplicationPause(true);
        server.CutConnections();
        // No button is clicked here, so the game must reconnect by itself: one load came from
        // Register and the second from the mended connection.
        Until(() => server.Count(GameData) == 2 && InGame());
        GameNetMgr.OnApplicationPause(false);
        server.CutConnections();
        Until(() => UIMgr.IsOpen<ManualDisconnectUICtrl>());
    }

    [Fact]
    public void Hours_in_the_task_bar_cost_nothing_while_the_line_stands()
    {
        Register();
        GameNetMgr.OnApplicationPause(true);
        // Two hours pass in a single step. A count of one afterwards shows that the standing
        // connection was kept and nothing was loaded again.
        Loop.Step(7200);
        GameNetMgr.OnApplicationPause(false);
        Loop.Advance(1);
        Assert.True(InGame() && server.Count(GameData) == 1 && !UIMgr.IsOpen<ManualDisconnectUICtrl>());
    }

    [Fact]
    public void Tables_of_another_version_are_never_played()
    {
        // TableVersion made the server agree with the game's own tables; any other text must stop
        // the launch at the version check.
        server.Version.ConfigVersion.Version = "other";
        Start();
        Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
        Assert.Equal(LaunchProgress.CheckDataVersion, LaunchMgr.CurrentProgress);
    }

    [Fact]
    public void A_failed_registration_leaves_no_account_behind()
    {
        Network.GenerateTokenResponse? answer = null;
        server.Register = () => answer;
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        // Each round sees the dialog for the previous answer and then sets the next one. The first
        // dialog is for a failed request (null), the second for an empty answer with user 0, and
        // the third request succeeds with the token late. Until then no account may be kept.
        foreach (Network.GenerateTokenResponse? next in (Network.GenerateTokenResponse?[])[new(), new() { UserId = LaunchServer.UserId, Token = "late" }])
        {
            Until(() => UIMgr.IsOpen<CommonDialog_Small_1Button>());
            Assert.Equal(0, PlayerModel.AccountData.userId);
            answer = next;
            Click("confirmButton");
        }

        Until(InGame);
        Assert.Equal("late", PlayerModel.AccountData.token);
    }

    [Fact]
    public void A_refused_device_may_choose_another_way_in_and_never_registers_twice_at_once()
    {
        server.Register = () => new() { Code = Network.GenerateTokenResponse.Types.Code.DeviceBlocked };
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        // One step after the click the request is under way, and the button must be out of reach
        // so that a second click cannot register again.
        Loop.Step();
        Assert.False(IsClickable("startGameButton"));
        Until(() => UIMgr.IsOpen<CommonDialog_Middle_1Button>());
        UIMgr.HideUI<CommonDialog_Middle_1Button>();
        server.Register = () => new() { UserId = LaunchServer.UserId, Token = "welcome" };
        // The button becomes clickable again only after the refusal has been dealt with; clicking
        // before that would fail.
        Until(() => IsClickable("startGameButton"));
        Play();
        Until(InGame);
    }

    [Theory]
    [InlineData("renewed", 1)]
    [InlineData("never", 3)]
    public void An_expired_token_is_renewed_but_not_for_ever(string accepted, int renewals)
    {
        // The first token, named first, is refused in both cases. If renewed is accepted, one
        // renewal is enough; if never is awaited, each login fails and the game gives up with a
        // dialog after three renewals.
        server.Login = request => new() { Code = request.Token == accepted ? 0 : Network.TokenLoginResponse.Types.Code.TokenExpired, IsSameDevice = true };
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        Until(() => InGame() || UIMgr.IsOpen<CommonDialog_Middle_1Button>());
        Assert.Equal(accepted == "renewed", InGame());
        Assert.Equal(renewals, server.Count(LaunchMgr.Address_RenewToken));
    }

    [Theory]
    [InlineData(Data.BanStatus.Voided, 200000089)]
    [InlineData(Data.BanStatus.DataLock, 200000092)]
    public void The_banned_stay_outside(Data.BanStatus ban, int text)
    {
        // The ban comes with the login answer, so the player's data must not even be asked for.
        server.Login = _ => new() { Ban = ban };
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        Until(() => UIMgr.IsOpen<CommonDialog_Middle_1Button>());
        Assert.Equal(L10Mgr.GetText(text), UIMgr.GetUI<CommonDialog_Middle_1Button>(true)!.describe.Text);
        Assert.Equal(0, server.Count(GameData));
    }

    [Fact]
    public void What_another_device_has_played_makes_this_ones_memory_worthless()
    {
        Register();
        LocalDBMgr.SetString("note", "old");
        // A plain restart serves as the control: the note survives it, so its loss later is due to
        // the changed device answer alone.
        Restart();
        Until(InGame);
        Assert.Equal("old", LocalDBMgr.GetString("note", ""));
        server.Login = _ => new() { IsSameDevice = false };
        Restart();
        Until(InGame);
        Assert.NotEqual("old", LocalDBMgr.GetString("note", ""));
    }

    [Fact]
    public void A_lost_connection_freezes_the_game_until_the_player_returns()
    {
        Register();
        for (int i = 0; i < 3; i++)
        {
            server.CutConnections();
            Until(() => UIMgr.IsOpen<ManualDisconnectUICtrl>());
            // Game time stands still while the dialog is open and must run again after each
            // return, or the next round would start frozen.
            Assert.Equal(0, Clock.TimeScale);
            Loop.Step(5.1f);
            Click("reconnectButton");
            Until(InGame);
            Assert.Equal(1, Clock.TimeScale);
        }

        // One load at registration and one for each of the three reconnections; the account is not
        // registered again.
        Assert.Equal(4, server.Count(GameData));
        Assert.Equal(1, server.Count(LaunchMgr.Address_GenerateToken));
    }

    [Fact]
    public void A_feature_that_fails_at_the_loss_of_the_connection_locks_nobody_out()
    {
        // The faulty listeners are added after Register, so that they disturb the loss and the
        // return but not the first launch.
        Register();
        DisconnectMgr.RegisterManualDisconnect(new Clumsy());
        GameMgr.Event_OnGameStateLeave += (_, _) => throw new IOException();
        UIMgr.Event_UIHide += _ => throw new IOException();
        server.CutConnections();
        Until(() => UIMgr.IsOpen<ManualDisconnectUICtrl>());
        Loop.Step(5.1f);
        Click("reconnectButton");
        Until(InGame);
    }

    [Fact]
    public void The_dialog_about_a_lost_connection_is_drawn_as_often_as_any_other_over_a_board_that_has_just_come()
    {
        Register();
        // Steps of a millisecond stop close to the moment at which the board is enabled; larger
        // ones could run past it. The limit of 60,000 milliseconds is real time.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Loop.Step(0.001f);
            return MapMgr.MapEnabled;
        }, 60_000));
        GameMgr.OnGameClientManualDisconnent(DisconnectionType.HeartbeatStopped, 0, false, true);
        Loop.Advance(0.5f);
        Assert.True(UIMgr.IsOpen<ManualDisconnectUICtrl>());
        Assert.Equal(0, Picture.Interval);
    }

    /// <summary>
    /// A feature that throws both when the connection is lost and when reconnecting begins.
    /// </summary>
    sealed class Clumsy : IManualDisconnected
    {
        public void OnManualDisconnected() => throw new IOException();

        public void OnManualStarReconnection() => throw new IOException();

        public void OnManualFinishReconnection() { }
    }

    [Fact]
    public void After_logging_out_another_player_may_log_in()
    {
        Register();
        // The game itself closes the line here, so it must go back to the login step without the
        // account, instead of offering to reconnect.
        GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.Logout);
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Assert.Equal(0, PlayerModel.AccountData.userId);
        server.Register = () => new() { UserId = 8, Token = "second" };
        Play();
        Until(InGame);
        Assert.Equal(8, PlayerModel.AccountData.userId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_deleted_account_is_forgotten_even_if_its_line_broke_before_the_answer(bool breaks)
    {
        Register();
        if (breaks)
        {
            bool isHeard = false;
            // The server runs Deleted on its own thread, where the user interface should not be
            // touched. The loop therefore looks for the dialog before each update and passes the
            // result on in a flag that, once true, stays true.
            Loop.BeforeUpdate += () => Volatile.Write(ref isHeard, isHeard || UIMgr.IsOpen<ManualDisconnectUICtrl>());
            // LaunchServer calls this before it returns its answer. The connection is cut and the
            // answer held back until the game has noticed the loss, which fixes the order that the
            // test is about.
            server.Deleted = () =>
            {
                server.CutConnections();
                Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref isHeard), 60_000));
            };
        }

        UIMgr.ShowUI<LogoutAccountUICtrl>();
        // The confirm button is not ready at once; the click waits until its picture has changed
        // to button_red.
        Until(() => UIMgr.GetUI<LogoutAccountUICtrl>(true)!.confirmImage.Sprite!.Name == "button_red", speed: 20);
        Assert.True(PointerRouter.Click(UIMgr.GetUI<LogoutAccountUICtrl>(true)!.confirmButton.Object));
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Assert.Equal(0, PlayerModel.AccountData.userId);
        Assert.False(UIMgr.IsOpen<ManualDisconnectUICtrl>());
        Play();
        Until(InGame);
    }

    [Fact]
    public void Every_way_between_the_boards_ends_on_the_right_one()
    {
        Register();
        // Each stop names the board to reach and the main board to return to. Visits and fights
        // leave the latter alone: a friend's merge board seen from the base still has
        // DefensiveScene as home. The second fight starts from within the first.
        Until(() => IsOpen(GameState.MergeScene));
        (Action Go, GameState There, GameState Home)[] tour =
        [
            (GameMgr.InDefensiveScnene, GameState.DefensiveScene, GameState.DefensiveScene),
            (() => GameMgr.InFightingScene(default, new(), new()), GameState.FightingScene, GameState.DefensiveScene),
            (() => GameMgr.InFightingScene(default, new(), new()), GameState.FightingScene, GameState.DefensiveScene),
            (ComUtil.QuitTheFightingScene, GameState.DefensiveScene, GameState.DefensiveScene),
            (GameMgr.InFriendDefensiveScene, GameState.VisitOthersDefensiveScene, GameState.DefensiveScene),
            (GameMgr.InFriendMergeScene, GameState.VisitOthersMergeScene, GameState.DefensiveScene),
            (GameMgr.InMergeScene, GameState.MergeScene, GameState.MergeScene),
            (GameMgr.InFriendMergeScene, GameState.VisitOthersMergeScene, GameState.MergeScene),
            (GameMgr.InDefensiveScnene, GameState.DefensiveScene, GameState.DefensiveScene),
            (GameMgr.InMergeScene, GameState.MergeScene, GameState.MergeScene),
        ];
        for (int i = 0; i < tour.Length; i++)
        {
            tour[i].Go();
            Until(() => IsOpen(tour[i].There), $"stop {i}", speed: 20);
            Assert.Equal(tour[i].Home, GameMgr.LastMainState);
        }

        Assert.DoesNotContain(faults, fault => fault.Contains("Exception"));
    }

    [Fact]
    public void Who_has_gone_to_his_base_meanwhile_is_not_taken_on_the_visit_that_he_asked_for_before()
    {
        Register();
        Until(() => IsOpen(GameState.MergeScene));
        // The answer to the visit arrives while the way to the base is still loading. It must be
        // dropped, and the merge board must stay at its unbound place instead of being moved in.
        GameMgr.InDefensiveScnene();
        VisitOthersModel.RequestVisitOthersPlayerCallback(
            new() { successful = true, responseData = new() { Base = new(), Camp = new(), Defensive = new() } });
        Until(() => !UIMgr.IsOpen<GameSceneLoadingUI>(), speed: 20);
        Assert.True(IsOpen(GameState.DefensiveScene));
        Assert.Equal(GameMgr.mergeSceneLoader.UnbindPosition, GameMgr.mergeSceneLoader.Transform.LocalPosition);
    }

    /// <summary>
    /// A board counts as open only when the state, the loaded map and the loading screen agree,
    /// since a change passes through moments at which just some of them do.
    /// </summary>
    static bool IsOpen(GameState board) =>
        GameMgr.CurrentState == board && MapMgr.currentSceneMapLoad?.CurrentState == board && !UIMgr.IsOpen<GameSceneLoadingUI>();

    /// <summary>
    /// Goes through a first launch into the village. Tests that count requests start from one
    /// registration and one load of the player's data.
    /// </summary>
    void Register()
    {
        Start();
        Until(() => LaunchMgr.CurrentProgress == LaunchProgress.RegisterAccount);
        Play();
        Until(InGame);
    }

    static void Play()
    {
        // A click on a toggle that is already on would withdraw the consent, so it is clicked only
        // while off.
        if (!Scenes.Find("privacyAgreementToggle")!.Get<Toggle>()!.IsOn) Click("privacyAgreementToggle");
        Click("startGameButton");
    }

    void Start()
    {
        // Set before the scene is loaded, because the scene starts the launch and with it the
        // first request.
        LaunchMgr.SetWebServer(server.Address);
        Scenes.Load("Main");
    }

    /// <summary>The program is closed and opened again.</summary>
    void Restart()
    {
        // The data folder is carried over the restart so that the second run finds the stored
        // account and notes. Listen is attached again after StartHeadless, as in the constructor.
        string folder = Platform.DataFolder;
        GameNetMgr.GameNetwork.client.CloseSliently();
        Loop.StartHeadless();
        Platform.DataFolder = folder;
        Log.Received += Listen;
        Start();
    }

    /// <summary>
    /// The launch has to be complete and no other launch, such as a reconnection, may be pending.
    /// </summary>
    static bool InGame() => LaunchMgr.CurrentProgress == LaunchProgress.LaunchCompleted && GameMgr.LaunchType == LaunchTypeEnum.None;

    /// <summary>
    /// A widget that exists but offers no point to the pointer, for example because something
    /// covers it, is not clickable.
    /// </summary>
    static bool IsClickable(string widget) => Scenes.Find(widget) is { } found && PointerRouter.PointOf(found) != null;

    static void Click(string widget) => Assert.True(PointerRouter.Click(Scenes.Find(widget)!), widget);

    /// <summary>
    /// Steps the loop until the condition holds, and fails with the launch step, the open window
    /// and the logged errors if it does not. A speed above 1 adds that many milliseconds of game
    /// time to each check: 20 adds 0.02 seconds.
    /// </summary>
    void Until(Func<bool> condition, string what = "", float speed = 1)
    {
        bool reached = Loop.StepUntil(() =>
        {
            if (speed > 1) Loop.Step(speed / 1000);
            return condition();
        });
        Assert.True(reached, $"{what} still at {LaunchMgr.CurrentProgress}, in {UIMgr.CurrentUI?.Name}\n{string.Join("\n", faults)}");
    }

    /// <summary>
    /// Reads the version from the first row of the game's own table, so that the server agrees with
    /// whatever tables the game has. It needs a started loop, as the constructor provides.
    /// </summary>
    static string TableVersion()
    {
        using JsonDocument table = JsonDocument.Parse(Assets.Load<TextAsset>("VersionTableData")!.Text);
        return table.RootElement[0].GetProperty("version").ToString();
    }

    void Listen(string text, string stack, LogType type)
    {
        // Messages may come from threads other than the test's.
        lock (faults)
        {
            if (type is LogType.Error or LogType.Exception) faults.Add(text + "\n" + stack);
        }
    }
}
