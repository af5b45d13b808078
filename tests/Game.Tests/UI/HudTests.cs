/*
 * Checks the parts laid over the game's windows: supply bars, chat bubbles, the reward popup,
 * badges, the avatar menu and screen margins. Most tests show something, let Loop.Advance run its
 * animations and then read texts, parents or activity. The bars are a single shared instance that
 * moves from window to window, so tests of the gold bar call Bars first to give it a screen.
 * Bubbles and flying rewards come from pools, and several tests check that nothing of an earlier
 * use is left.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>Bars, bubbles, badges and the reward popup.</summary>
public sealed class HudTests : UITest
{
    [Fact]
    public void The_bars_follow_the_windows_that_want_them()
    {
        using AssetArchive archive = Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string>
        {
            ["RaffleUI.xml"] = "<Window name=\"RaffleUI\" controller=\"RaffleUICtrl\"/>",
        }));
        GameMgr.CurrentState = GameState.MergeScene;
        GameBarComponent bars = GameBarComponent.Instance;
        UIBase camp = UIMgr.ShowUI<BaseCampUICtrl>()!;
        Assert.Equal((camp.Transform, "aPBar diamondBar goldBar"), (bars.Transform.Parent, Shown()));
        UIBase raffle = UIMgr.ShowUI<RaffleUICtrl>()!;
        Assert.Equal((raffle.Transform, "diamondBar lotteryTicketBar"), (bars.Transform.Parent, Shown()));
        // This window wants no bars, so they stay with the raffle below it.
        UIMgr.ShowUI<DesPopupUICtrl>();
        Assert.Equal(raffle.Transform, bars.Transform.Parent);

        // Closed while another scene loads; later the bars must not go into it.
        GameMgr.CurrentState = GameState.FightingScene;
        UIMgr.HideUI<RaffleUICtrl>();
        GameMgr.CurrentState = GameState.MergeScene;
        // Hiding the last popup makes the bars look for a home again; the raffle is closed by now,
        // so they return to the camp.
        UIMgr.HideUI<DesPopupUICtrl>();
        Assert.Equal((camp.Transform, "aPBar diamondBar goldBar"), (bars.Transform.Parent, Shown()));

        // Names are sorted so that the order of the slots does not matter, and keyBar is left out
        // of the comparison.
        string Shown() =>
            string.Join(' ', bars.barTransfrom.Children.Where(slot => slot.Object.Active && slot.Name != "keyBar").Select(slot => slot.Name).Order());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_menu_beside_a_face_reads_the_same_whichever_way_it_opens(int direction)
    {
        GameMgr.CurrentState = GameState.MergeScene;
        var menu = PoolMgr_ClickPlayerAvatarResponseComponent.GetClickPlayerAvatarResponseComponent(new Data.PlayerData { UserId = 9 }, direction);
        Loop.Advance(1);
        Button[] buttons = [menu.addFriendButton, menu.reportButton, menu.pullBlackButton, menu.visitButton];
        // Sorting by height from the top must give back the same order for both directions.
        Assert.Equal(buttons, buttons.OrderByDescending(button => button.Transform.Position.Y));
    }

    [Fact]
    public void Gold_is_counted_when_it_lands_and_red_when_the_store_is_full()
    {
        GoldBarComponent bar = Bars().goldBar.Object.GetBelow<GoldBarComponent>()!;
        Loop.Advance(2);
        Assert.Equal("500/2000", bar.countText.Text);
        // The store holds 2000 from here on, but the bar goes on showing 500 until the coins
        // arrive.
        ComUtil.ModifySupplies(Money, 1_500, false);
        AnimMgr.PlayUIToUISuppliesTipFlyAnim(new((int)Money, 1_500), UIMgr.UICamera!.Transform.Position, false);
        Loop.Advance(0.5f);
        Assert.Equal("500/2000", bar.countText.Text);
        // Spending and regaining 100 during the flight cancels out and must not disturb the amount
        // still on its way.
        ComUtil.ModifySupplies(Money, -100, false);
        ComUtil.ModifySupplies(Money, 100, false);
        Loop.Advance(5);
        // 500 + 1500 reaches the limit of 2000, which wraps the count in a colour tag.
        Assert.Equal("<color=#FFF27A>2000</color>/2000", bar.countText.Text);
    }

    [Fact]
    public void Coins_that_a_lost_connection_took_out_of_the_air_are_counted_all_the_same()
    {
        GoldBarComponent bar = Bars().goldBar.Object.GetBelow<GoldBarComponent>()!;
        Loop.Advance(2);
        ComUtil.ModifySupplies(Data.Variable.Money, 50, true);
        AnimMgr.PlayUIToUISuppliesTipFlyAnimation(Data.Variable.Money, 50, bar.Transform.Position - new System.Numerics.Vector3(3, 3, 0));
        PoolMgr_MessageDialogueWindow.GetDialogueWindow(bar.Transform.Position, -1, "Gold", 300, true);
        // Long enough for the coins to be in the air, too short for them to land.
        Loop.Advance(0.1f);
        GameMgr.OnGameClientManualDisconnent(DisconnectionType.SocketException, -1, rollback: true, shouldShowDisconnectUI: true);
        // The dialog can be read.
        Assert.Empty(PoolMgr.TipCanvas.Object.AllBelow<Image>(false));
        // Time is set running again here, so that the steps below do not depend on what the
        // disconnection did to it.
        Clock.TimeScale = 1;
        // The coins that would have raised the count are gone, so the refresh has to bring the bar
        // to the real 500 + 50.
        GameBarComponent.Instance.RefreshGameBarComponent();
        Loop.Advance(3);
        Assert.Equal("550/2000", bar.countText.Text);
    }

    [Fact]
    public void Rewards_land_one_after_another_and_supplies_fly_to_their_bars()
    {
        GoldBarComponent gold = Bars().goldBar.Object.GetBelow<GoldBarComponent>()!;
        List<string> told = [];
        AnimMgr.Event_TipFlyAnimationCompleteHandler += (kind, _) => told.Add($"{kind}");
        ComUtil.ShowGainNewObjectUI([new((int)Money, 1), new((int)Brick, 2), new((int)Diamond, 1)],
            () => told.Add($"closed, open: {UIMgr.IsOpen<GainNewObjectUICtrl>()}"));
        GainNewObjectUICtrl popup = UIMgr.GetUI<GainNewObjectUICtrl>(true)!;
        Loop.Advance(0.8f);
        // The button stays shut while the cards are still landing: at 0.8 seconds it refuses, at
        // 1.1 it accepts.
        Assert.False(popup.closeBtn.Interactable);
        Loop.Advance(0.3f);
        Assert.True(popup.closeBtn.Interactable);
        // Three cards stand 153 apart around the middle.
        Assert.Equal([-153, 0, 153],
            popup.objectParent.Object.AllBelow<GainObjectItem>().Where(card => card.Object.Active).Select(card => card.Rect.AnchoredPosition.X));

        Click(popup.closeBtn);
        // The callback runs on the click, before the popup has gone.
        Assert.Equal(["closed, open: True"], told);
        Loop.Advance(4);
        // Distinct, because one kind may be told several times. Money and diamonds may land in
        // either order, so the sort moves only Diamond to the end, while the callback must still
        // come before Money. Brick is absent, as it has no bar to fly to.
        Assert.Equal(["closed, open: True", "Money", "Diamond"], told.Distinct().OrderBy(line => line == "Diamond"));
        Assert.False(UIMgr.IsOpen<GainNewObjectUICtrl>());

        // A single thing after three: nothing of the earlier show is left; closed early, nothing goes on.
        ComUtil.ShowGainNewObjectUI(new Article((int)Brick, 1), null);
        UIMgr.HideAllUI();
        Loop.Advance(1);
        // Hidden before its card had landed, the popup must give its moving items back to the
        // pool.
        Assert.Empty(PoolMgr_GainObjectMoveItem.GainObjectMoveItemPool.GetOutPoolList());
        ComUtil.ShowGainNewObjectUI([], () => told.Add("never"));
        // An empty list of rewards opens no popup.
        Assert.False(UIMgr.IsOpen<GainNewObjectUICtrl>());
    }

    [Fact]
    public void A_popup_that_is_shown_again_by_its_own_callback_stays_and_the_first_supplies_still_arrive()
    {
        _ = Bars();
        List<string> told = [];
        AnimMgr.Event_TipFlyAnimationCompleteHandler += (kind, _) => told.Add($"{kind}");
        // The first callback shows the same popup again while it is closing, so that closing must
        // not hide the new content.
        ComUtil.ShowGainNewObjectUI(new Article((int)Money, 1), () => ComUtil.ShowGainNewObjectUI(new Article((int)Brick, 1), () => told.Add("second closed")));
        GainNewObjectUICtrl popup = UIMgr.GetUI<GainNewObjectUICtrl>(true)!;
        Loop.Advance(1);
        Click(popup.closeBtn);
        Loop.Advance(4);
        // The money of the first show has landed, and the second callback has not yet run.
        Assert.Equal("Money", Assert.Single(told.Distinct()));
        Assert.True(UIMgr.IsOpen<GainNewObjectUICtrl>());

        Click(popup.closeBtn);
        Loop.Advance(1);
        Assert.Equal("second closed", told[^1]);
        Assert.False(UIMgr.IsOpen<GainNewObjectUICtrl>());
    }

    [Fact]
    public void A_short_message_leaves_the_next_one_its_width()
    {
        const string message = "Somebody with quite a long name took a lot";
        CommonDialog_Text bubble = Bars().goldBar.Object.GetBelow<GoldBarComponent>()!.commonDialog!;
        bubble.Show(message, 0, 0);
        // Vector2 is a value, so this copy keeps the first size while the bubble changes.
        Vector2 size = bubble.background.Rect.Size;
        bubble.Show("Oh", 0, 0);
        Assert.True(bubble.background.Rect.Width < size.X / 2);
        bubble.Show(message, 0, 0);
        // The same message must give the same size again, whatever was shown in between.
        Assert.Equal(size, bubble.background.Rect.Size);
    }

    [Fact]
    public void Who_showed_a_bubble_cannot_take_away_the_next_ones()
    {
        MessageDialogueWindow first = PoolMgr_MessageDialogueWindow.GetDialogueWindow(Vector3.Zero, 1, "ten digits", 400, true);
        float font = first.dialogueUpAndDownText.FontSize;
        // The text has ten characters, each as wide as the font size, and the bubble adds its own
        // margin; 400 is not reached.
        Assert.Equal(10 * font + first.GetMessageDialogueWidth(), first.Rect.Width, 0.01f);
        SceneObject body = first.Object;
        Rect screen = PoolMgr.TipCanvas.Object.Rect.LocalRect;
        // Placed 20 units from the left edge, the bubble would stick out of the screen, so the
        // panel is pushed in until its own edge lies 8 units inside.
        first.InitUpAndDown(PoolMgr.TipCanvas.ToWorld(new(screen.X + 20, 0, 0)), 1, "ten digits", 400, true);
        Vector3 panel = PoolMgr.TipCanvas.ToLocal(first.dialoguePanelUpAndDown.Position);
        Assert.Equal(screen.X + 8, panel.X - first.Rect.Width / 2, 0.5f);
        // Past the one second the bubble was given, and time for it to fade.
        Loop.Advance(1.6f);
        Assert.False(body.Active);

        MessageDialogueWindow second = PoolMgr_MessageDialogueWindow.GetDialogueWindow(Vector3.Zero, -1, "again", 400, true);
        Assert.Same(body, second.Object);
        // The variable still holds a reference; the type's own equality reports the component as
        // gone, although its scene object lives on in the second bubble.
        Assert.True(first == null);
        // Recycling through the old handle must leave the body alone, because it now belongs to
        // the second bubble.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(first);
        Assert.True(body.Active);
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(second);
        Assert.False(body.Active);
    }

    [Fact]
    public void Badges_add_up_and_hide_when_there_is_nothing()
    {
        SceneObject o = new("badge", null, widget: true);
        RedDot sum = o.Add<RedDot>();
        sum.content = new SceneObject("number", o.Transform, widget: true).Add<Label>();
        Action? changed = null;
        int waiting = 3;
        // Passed by ref so that the badge can add its own handler; calling the delegate later
        // makes it count again.
        sum.RegisterTrigger(ref changed);
        sum.RegisterCalculator(() => 2, () => waiting);
        Assert.Equal(("5", true), (sum.content.Text, o.Active));
        // 2 + -2 gives 0, and a sum of 0 hides the badge.
        waiting = -2;
        changed!();
        Assert.False(o.Active);

        RedDotComponent master = Badge(), slave = Badge();
        Action<int>? own = null, others = null;
        // Both badges share the key "mail": the master shows its own number plus the slave's, here
        // 1 + 2. Each delegate sets the number of the badge that registered it.
        master.RegisterMaster("mail", 1, ref own);
        slave.RegisterSlave("mail", 2, ref others);
        Assert.Equal("3", master.tipCountText.Text);
        others!(0);
        Assert.Equal(("1", false), (master.tipCountText.Text, slave.Object.Active));
        own!(0);
        Assert.False(master.Object.Active);

        // Builds both children by hand, as the component needs its image and its label before it
        // is registered.
        static RedDotComponent Badge()
        {
            SceneObject o = new("badge", null, widget: true);
            RedDotComponent badge = o.Add<RedDotComponent>();
            badge.tipBgImage = new SceneObject("back", o.Transform, widget: true).Add<Image>();
            badge.tipCountText = new SceneObject("number", o.Transform, widget: true).Add<Label>();
            return badge;
        }
    }

    /// <summary>
    /// Margins are in units of a screen 750 high: a cutout of 90 pixels at 1080 gives 90 × 750 /
    /// 1080 = 62.5. At 2960 pixels there is no cutout, but the screen is so wide that 250 pixels,
    /// or 173.6 units, are kept free on either side.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 90, 2310, 62.5f, 0)]
    [InlineData(2960, 1080, 0, 2960, 173.6f, 173.6f)]
    [InlineData(1920, 1080, 0, 1920, 0, 0)]
    [InlineData(1334, 750, 0, 1334, 0, 0)]
    [InlineData(700, 1000, 0, 700, 0, 0)]
    public void Panels_keep_clear_of_cutouts_and_do_not_spread_for_ever(float width, float height, float safeX, float safeWidth, float left, float right)
    {
        ScreenAdaptationUtil.Margins margins = ScreenAdaptationUtil.MarginsOf(new(width, height),
            new(safeX, 0, safeWidth, height), default, ScreenOrientation.LandscapeLeft);
        Assert.Equal([left, right, 0, 0], [margins.Left, margins.Right, margins.Bottom, margins.Top], (a, b) => MathF.Abs(a - b) < 0.1f);
        // Turned the other way, the sides swap. The extra 5 is added only to a margin that stands
        // on one side alone: 62.5 becomes 67.5, while 173.6 on both sides and 0 stay as they are.
        margins = ScreenAdaptationUtil.MarginsOf(new(width, height), new(safeX, 0, safeWidth, height), new(0, 5, 0, 0), ScreenOrientation.LandscapeRight);
        Assert.Equal([right, left > 0 && right == 0 ? left + 5 : left], [margins.Left, margins.Right], (a, b) => MathF.Abs(a - b) < 0.1f);
    }

    /// <summary>
    /// Puts the shared bars on a fresh canvas seen by the UI camera, then refreshes them; in this
    /// order the refresh finds them on a screen.
    /// </summary>
    static GameBarComponent Bars()
    {
        GameBarComponent bars = GameBarComponent.Instance;
        SceneObject screen = new("screen", null, widget: true);
        screen.Add<Canvas>().Camera = UIMgr.UICamera;
        bars.SetCurrentBarParent(screen.Transform);
        bars.RefreshGameBarComponent();
        return bars;
    }

    /// <summary>
    /// Needs no content: the window text in the first test names it as controller, so the two names
    /// must match.
    /// </summary>
    sealed class RaffleUICtrl : UIBase;
}
