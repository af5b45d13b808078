/*
 * Opens the village's main screen on a small board and checks what it shows after levelling up,
 * selecting, selling, throwing away, changing the language and logging in again. The constructor
 * prepares the shared state: it logs a level 2 player in and opens the board, and tests that need
 * another level or purse call Login again before Show. Select puts an object on cell (2, 1) and
 * presses it, which fills the object bar. What the game reports to the server is read from Sent.
 * Player data, models and screens are reached through static members, so a later Show meets what
 * an earlier one left.
 */
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>The village's main screen and what it tells by itself.</summary>
public sealed class MainScreenTests : PlayTest
{
    const int Log = 100503, Balloon = 611001, Litter = 600101, Nest = 600401, LargerNest = 600402;

    public MainScreenTests()
    {
        LocalDBMgr.RegisterTable<ReportGoodNewsData>();
        TextId.Bind = static (target, id) => TextExpansion.Bind(target, id);
        NoviceGuideMgr lessons = new();
        lessons.LoadGameData(null);
        foreach (NoviceGuideSectionData lesson in lessons.Sections) lesson.PutAt(-1);
        Login(level: 2);
        Open("______", "______", "______");
    }

    static PlayerGameData Player => PlayerModel.GameData;

    [Fact]
    public void A_level_opens_buttons_with_a_celebration()
    {
        BaseCampView view = Show();
        Assert.Equal((true, false), (view.handbookButton.Object.Active, view.mailButton.Object.Active));
        // The handbook was already open at this level, so showing the screen must not celebrate
        // it.
        Assert.False(view.handbookButton.Get<BaseCampButton>()!.isPlayAnim);

        Player.ModifyPlayerData(Exp, Player.CurrentLevelTableData!.needExp, false, false);
        Loop.Advance(0.05f);
        Assert.Equal((true, "3"), (view.mailButton.Object.Active, view.levelText.Text));
        BaseCampButton mail = view.mailButton.Get<BaseCampButton>()!;
        // During the celebration the button itself is active while its content stays hidden; the
        // content appears when the animation ends.
        Assert.Equal((true, false), (mail.isPlayAnim, mail.buttonContent.Active));
        Loop.Advance(2);
        Assert.Equal((false, true), (mail.isPlayAnim, mail.buttonContent.Active));
    }

    [Fact]
    public void A_part_in_hand_shows_the_miracle_that_the_player_has_never_had()
    {
        BaseCampView view = Show();
        MapObject part = Put(Sapling, 1, 1);
        PickUp(part);
        SecondaryMiracleTip tip = view.Object.AllBelow<SecondaryMiracleTip>().Single();
        Assert.Equal(SpriteAtlasUtil.GetMapObjectSprite(GreatTree), tip.miracle.Sprite);
        LetGo(1, 1);
        Loop.Advance(0.1f);
        // Picking up again 0.1 seconds after letting go catches the tip while it may still be
        // fading out; that earlier fade must not hide it or leave it half transparent.
        PickUp(part);
        Loop.Advance(0.5f);
        Assert.Equal((true, 1), (tip.Object.ActiveInHierarchy, tip.canvasGroup.Alpha));
        LetGo(1, 1);
        Loop.Advance(0.5f);
        Assert.False(tip.Object.ActiveInHierarchy);

        // Once the great tree has stood on the board the player has had it, so the tip is gone
        // from the view altogether.
        Put(GreatTree, 3, 0);
        Loop.Step();
        PickUp(part);
        Assert.Empty(view.Object.AllBelow<SecondaryMiracleTip>());
    }

    [Fact]
    public void Each_level_of_a_jump_announces_what_it_opens()
    {
        List<UnlockNewFeature> told = [];
        new GameFeatureModel().Initialize();
        GameFeatureModel.Event_NewFeatureUnlock += told.Add;
        while (Player.Level < 8) Player.ModifyPlayerData(Exp, Player.CurrentLevelTableData!.needExp, false, false);
        // The loop gives the experience level by level, and each level that opens something
        // reports it, in order, not only the last one reached.
        Assert.Equal([UnlockNewFeature.SignIn, UnlockNewFeature.NewbieWelfare, UnlockNewFeature.Raffle], told);
        Assert.Equal((true, false, true),
            (GameFeatureModel.IsRaffleFirstUnlock, GameFeatureModel.IsMergeContestFirstUnlock, GameFeatureModel.IsRaffleFeatureUnlock));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_celebrated_button_is_there_in_the_end_whatever_comes_between(bool connectionLost)
    {
        // The player starts one level short, so a single grant of experience crosses the border
        // and sets off the celebration.
        Login(level: GameFeatureModel.SignInUnlockLv - 1);
        Button button = Show().hotSignInButton;
        new GameFeatureModel().Initialize();
        Player.ModifyPlayerData(Exp, Player.CurrentLevelTableData!.needExp, false, false);
        Loop.Advance(connectionLost ? 0.05f : 1);
        Assert.True(GameFeatureModel.IsSignInFirstUnlock);

        // Either the celebration's waits are cancelled after 0.05 seconds, or the buttons are
        // refreshed a second into it.
        if (connectionLost) Wait.CancelAll();
        else BaseCampUICtrl.Instance!.RefreshUIByLevel();
        Loop.Advance(10);
        // A button without a WidgetGroup counts as fully visible. The flag must be cleared as
        // well, so that the celebration counts as done.
        Assert.Equal((true, 1f, false), (button.Object.Active, button.Get<WidgetGroup>()?.Alpha ?? 1, GameFeatureModel.IsSignInFirstUnlock));
    }

    [Fact]
    public void A_sale_that_the_store_cuts_short_says_so_first_and_brings_what_fits()
    {
        Login(level: 5, gold: 996);
        BaseCampView view = Show();
        Select(Log);
        Assert.True(view.objectInfoBar.objectInfoPanel.Active);
        // The purse holds 996 of the 1000 that Login allows, so the sale can bring only 4, and the
        // bar shows that amount before the player decides.
        Assert.Equal("4", view.objectInfoBar.sellPriceText.Text);
        view.objectInfoBar.sellButton.Clicked!();
        // The first click only opens the question; no gold moves until the player confirms.
        Assert.Equal(996, Player.Gold);
        Loop.Advance(1);
        Assert.True(PointerRouter.Click(UIMgr.GetUI<ConfirmUICtrl>(true)!.okButton.Object));
        Loop.Advance(1);
        Assert.Equal((1000, false), (Player.Gold, view.objectInfoBar.objectInfoPanel.Active));
        Assert.Null(At(2, 1));
        Network.SaleObjectEvent sale = Sent.OfType<Network.SaleObjectEvent>().Single();
        Assert.Equal((Log, 4u), ((int)sale.SaleObject.Id, sale.Price.Count));
    }

    /// <summary>On a board of eighteen cells, two pebbles wait in something that is worth fifty.</summary>
    [Theory]
    [InlineData(true, true, 2, 550)]
    [InlineData(true, false, 0, 500)]
    [InlineData(false, true, 2, 500)]
    [InlineData(false, false, 0, 500)]
    public void What_is_sold_or_thrown_away_lets_out_what_it_holds_or_stays(bool sells, bool room, int pebbles, int gold)
    {
        Login(level: 5);
        BaseCampView view = Show();
        MapObject keepsake = Select(Litter);
        keepsake.Data.AddToStock(new Article(Pebble, 2));
        // Every free cell gets a stone, so the pebbles have nowhere to go. The list is copied
        // first, because filling cells may change it during the loop.
        if (!room) foreach (MapGrid free in Loader.emptyGridList.ToList()) MapMgr.AddEntity(free, Stone);
        Loop.Step();
        (sells ? view.objectInfoBar.sellButton : view.objectInfoBar.deleteButton).Clicked!();
        UIMgr.GetUI<ConfirmUICtrl>(true)?.Event_ConfirmUIResponse?.Invoke(true, keepsake);
        // With room the two pebbles come out and a sale adds 50 to the 500. Without room the
        // object keeps its cell, no gold is paid and, as the next line checks, nothing is sent.
        Assert.Equal((pebbles, gold, !room), (Count(Pebble), Player.Gold, At(2, 1) == keepsake));
        Assert.Equal(room, sells ? Sent.OfType<Network.SaleObjectEvent>().Any() : Sent.OfType<Network.DeleteObjectEvent>().Any());
    }

    [Fact]
    public void What_has_gone_while_the_player_was_asked_is_not_sold()
    {
        Login(level: 5, gold: 0);
        BaseCampView view = Show();
        MapObject asked = Select(Balloon);
        view.objectInfoBar.sellButton.Clicked!();
        ConfirmUICtrl question = UIMgr.GetUI<ConfirmUICtrl>(true)!;
        // The object leaves the board while the question is open, so the yes that follows refers
        // to something no longer there and must neither pay nor report.
        MapMgr.RemoveOneMapObject(asked);
        question.Event_ConfirmUIResponse!(true, asked);
        Assert.Equal(0, Player.Gold);
        Assert.Empty(Sent.OfType<Network.SaleObjectEvent>());
    }

    [Fact]
    public void A_language_changed_while_another_board_is_in_view_changes_words_alone()
    {
        Login(level: 5);
        ObjectInfoBar bar = Show().objectInfoBar;
        Put(LargerNest, 0, 0);
        Put(Nest, 4, 0);
        Loop.Step();
        Select(Log);
        // Of the two nests on the board, the bar shows the smaller one as the eater.
        Assert.Equal((true, SpriteAtlasUtil.GetMapObjectSprite(Nest)), (bar.feedButton.Object.Active, bar.eaterImage.Sprite));
        string level = bar.levelText.Text;
        // With the board unbound, a language change must not work out the buttons anew from a
        // board that is not there: the feed button stays, and only the level's wording differs.
        Loader.UnbindFromMapMgr();
        SettingModel.SettingLanguage(TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanGuageID_EN)!);
        Assert.Equal((true, false, false), (bar.feedButton.Object.Active, bar.sellButton.Object.Active, bar.levelText.Text == level));

        Loader.BindToMapMgr();
        MapMgr.GenerateMergeSceneGuildObject();
        ClickObjectMgr.Instance.PressObject(default, MapMgr.mergeSceneGuildObject);
        Loader.UnbindFromMapMgr();
        // No assertion follows: the case passes if the change throws nothing while the guild
        // object is selected and the board unbound.
        SettingModel.SettingLanguage(TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanguageID_CN)!);
    }

    [Fact]
    public void Each_login_shows_its_own_badges()
    {
        Login(level: 30);
        (RaffleModel.serverLotteryDrawData, MonthCardModel.EndTimestamp) = (new() { NextFreeTime = 1 }, long.MaxValue);
        BaseCampView view = Show();
        Assert.Equal((true, true), (view.raffleRedDot.Object.Active, view.monthCardRedDot.Active));
        UIMgr.HideUI<BaseCampUICtrl>();
        (RaffleModel.serverLotteryDrawData, MonthCardModel.EndTimestamp) = (null, 0);
        // The same view is shown again, so badges left on by the first login would still be there
        // if Show did not set them anew.
        Show();
        Assert.Equal((false, false), (view.raffleRedDot.Object.Active, view.monthCardRedDot.Active));
    }

    [Fact]
    public void A_new_login_leaves_nothing_of_the_last_one_in_the_object_bar()
    {
        Login(level: 5, gold: 0);
        ObjectInfoBar bar = Show().objectInfoBar;
        bar.Object.Active = true;
        Select(Log);
        UIMgr.HideUI<BaseCampUICtrl>();
        Loader.Clear();
        Open("______", "______", "______");
        UIMgr.ShowUI<BaseCampUICtrl>();
        // The bar is switched on by hand, so that an object remembered from the cleared board
        // would show in its panel, and the sell button would report a sale.
        bar.Object.Active = true;
        Assert.False(bar.objectInfoPanel.Active);
        bar.sellButton.Clicked!();
        Assert.Empty(Sent.OfType<Network.SaleObjectEvent>());
    }

    [Fact]
    public void What_is_thrown_away_is_reported_with_its_cell()
    {
        Login(level: 5);
        BaseCampView view = Show();
        Select(Litter);
        view.objectInfoBar.deleteButton.Clicked!();
        UIMgr.GetUI<ConfirmUICtrl>(true)?.Event_ConfirmUIResponse?.Invoke(true, At(2, 1));
        Assert.Null(At(2, 1));
        Data.CoordinateData thrown = Sent.OfType<Network.DeleteObjectEvent>().Single().ObjectList.Single();
        // The cell has to be read before the object leaves the board; 2 and 1 are the place where
        // Select put it.
        Assert.Equal((Litter, 2u, 1u), ((int)thrown.Id, thrown.Coordinate.X, thrown.Coordinate.Y));
    }

    [Fact]
    public void Rest_is_news_once_the_stamina_is_full()
    {
        ReportGoodNewsModel model = new();
        LocalDBMgr.SetData(new ReportGoodNewsData { OfflineAp = 10 });
        model.InitializeGameData();
        // The player has 20 and the record says 10, so 10 came back in the meantime, but the
        // ceiling is not reached and there is no news yet.
        Assert.Equal((Player.ActionPower - 10, false), (ReportGoodNewsModel.OfflineRestoredAp, ReportGoodNewsModel.IsFinistRestoredAp));

        Login(level: 2, ap: Player.ActionPowerCeiling);
        model.InitializeGameData();
        Assert.True(ReportGoodNewsModel.IsFinistRestoredAp);
        // Saving stores the full stamina as the last known state, so the next start finds nothing
        // restored and stays silent.
        ReportGoodNewsModel.SaveReportGoodNewsData();
        model.InitializeGameData();
        Assert.False(ReportGoodNewsModel.IsFinistRestoredAp);
    }

    /// <summary>
    /// Loads a player record straight into the shared data. The limit of 1,000 gold is what cuts a
    /// sale short in the tests that begin with an almost full purse.
    /// </summary>
    static void Login(int level, int gold = 500, int ap = 20) => Player.LoadGameDataFromServer(new()
    {
        Base = new() { Level = (uint)level },
        Game = new() { Material = new() { Ap = new() { Count = (uint)ap }, Money = new() { Count = (uint)gold, Limit = 1_000 } } },
    });

    static BaseCampView Show()
    {
        BaseCampView view = UIMgr.ShowUI<BaseCampUICtrl>()!.view;
        // Gives the screen a few frames to set itself up before its widgets are read.
        Loop.Advance(0.05f);
        return view;
    }

    static MapObject Select(int id)
    {
        MapObject mapObject = Put(id, 2, 1);
        ClickObjectMgr.Instance.PressObject(default, mapObject);
        return mapObject;
    }
}
