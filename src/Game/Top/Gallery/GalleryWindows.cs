/*
 * Connects the buttons of one page to windows, rewards and tips, and fills its item boxes and
 * small widgets. Fill hands each card to its own method and then docks the supplies bars. Most
 * windows open only at a press, whereas boxes and bars are filled at once. The badge and the sum
 * share the static fields below. Tables, windows and the player have to be set up before a button
 * is pressed.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>Opens the common windows and shows the small widgets that features build from.</summary>
static class GalleryWindows
{
    const int SomeCreature = 520106;

    static readonly Article[] rewards =
    [
        new((int)Money, 1_250), new((int)Diamond, 40), new((int)Ap, 25), new((int)Brick, 6), new((int)Fudge, 3), new((int)Pearl, 2),
        new((int)IronBlock, 12), new((int)HolyWater, 5), new((int)Bolt, 8), new((int)FightTicket, 1), new(SomeCreature, 1), new((int)AncientBooks, 2),
    ];

    /// <summary>
    /// Runs from 0 to 3. The sum's calculator reads it when it is run, not when it is registered.
    /// </summary>
    static int mails;
    /// <summary>
    /// Passed by ref, so that the dot can add its handler; null until then, hence the conditional
    /// call.
    /// </summary>
    static Action<int>? mailsChanged;
    static Action? sumChanged;

    public static void Fill(SceneObject page)
    {
        FillDialogs(page.At("cards/dialogs/buttons")!, page.Child("side")!.Transform);
        FillRewards(page.At("cards/rewards/buttons")!);
        FillItems(page.At("cards/items")!);
        FillShapes(page.At("cards/pictures")!);

        GameBarComponent bars = GameBarComponent.Instance;
        // The flags are joined into one number that names three bars.
        bars.ShowBar((int)(SuppliesBarEnum.APBar | SuppliesBarEnum.GoldBar | SuppliesBarEnum.DiamondBar), null);
        // The bars are one shared instance, so this moves them to the page and does not make new
        // ones.
        bars.SetCurrentBarParent(page.Child("bars")!.Transform);
        bars.RefreshGameBarComponent();
    }

    static void FillDialogs(SceneObject buttons, Transform side)
    {
        // ShowUI may return null; then the texts are skipped and nothing is thrown. The other
        // windows here follow the same pattern.
        On("ask", () => UIMgr.ShowUI<ConfirmUICtrl>()?.SetOkAndCancelButtonText("Sell", "Keep", "button_red")
            .RefreshUI("Sell it?", "A Dew Fountain brings 120 gold. It took you 27 drops of dew.", null, null));
        On("tick",
            () => UIMgr.ShowUI<HasToggleTipUICtrl>()?.Init(
                "Merge all?", "All creatures of a kind that can merge will do so.", "Don't ask for now", "Merge all"));
        On("answers", () => UIMgr.ShowUI<CommonDialog_Small_2Button1CloseBtn>()?.RefreshUI("New version",
            "The village has grown: 12 MB to load.", "Load now", null, "Later", null));
        // The paragraph stands five times with an empty line between, to show how the window bears
        // a long text.
        On("explanation", () => UIMgr.ShowUI<IntroduceUICtrl>()?.SetText("Breakthrough", string.Join("<br><br>", Enumerable.Repeat(
            "Five creatures of level seven become two of level eight. That takes gold and breakthrough stones. 五只七级的伙伴可以变成两只八级的伙伴，需要金币和突破石。", 5))));
        On("item", () => ComUtil.ShowItemDetailUI((int)HolyWater));
        On("note", () => UIMgr.ShowUI<DesPopupUICtrl>()?.SetTileAndContent("A note", "Short texts stand in the middle of their frame.<br>短的文字放在框的中间。"));
        On("quit", () => UIMgr.ShowUI<QuitGameUICtrl>());
        On("language", GalleryGame.SwitchLanguage);
        // The panel slides from -460 to 0 with its alpha held at 1. A press on the mask plays the
        // way back, from 0 to -460.
        On("slide", () => side
            .PlayUIAnimation(UIAnimationEnum.Appear, UIAnimationDirEnum.Left, 0.3333f, true)
            .SetUIEase(Ease.OutCubic).SetMoveIntervalValue(-460, 0).SetAlphaIntervalValue(1, 1)
            .SetMaskClickCallBack(() => side.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Left, 0.2f, true).SetMoveIntervalValue(0, -460)));

        // The names must match the scene: a button that is not found throws here and ends the
        // filling of the page.
        void On(string name, Action action) => buttons.Child(name)!.Get<Button>()!.Clicked += action;
    }

    static void FillRewards(SceneObject buttons)
    {
        On("three", () => Gain(rewards[..3]));
        On("twelve", () => Gain(rewards));
        On("attack", () => ComUtil.CurrentGoldBar?.PlayBeAttackedAnim("Grumblethorn", 850));
        On("spend", () => ComUtil.ModifySupplies(Money, -1_000, false));
        On("earn", () => ComUtil.ModifySupplies(Money, 5_000, true));
        On("toast", () => AnimMgr.ShowThirdLevelTip("Not enough room here  这里放不下"));
        On("level", () => AnimMgr.ShowLevelUpTip(9, 10));

        void On(string name, Action action) => buttons.Child(name)!.Get<Button>()!.Clicked += action;

        static void Gain(Article[] articles)
        {
            // Only supplies are booked to the player, since the id is cast to Data.Variable. The
            // window below still lists all the articles.
            foreach (Article article in articles.Where(a => ComUtil.IsSupplies(a.id)))
                PlayerModel.GameData.ModifyPlayerData((Data.Variable)article.id, article.count, false, false);
            // The window gets a copy, because "twelve" passes the static array itself.
            ComUtil.ShowGainNewObjectUI([.. articles], null);
        }
    }

    static void FillItems(SceneObject card)
    {
        card.Child("face")!.Get<ObjectBox>()!.RefreshWithLevel(SomeCreature, true, true, true);
        card.Child("count")!.Get<ObjectBox>()!.RefreshWithCount((int)Pearl, 12, true, true, false);
        ObjectBox grey = card.Child("grey")!.Get<ObjectBox>()!;
        grey.RefreshWithNoText((int)Bolt, false, false, false);
        grey.ChangeGreyMaterial();
        card.Child("cell")!.Get<MapObjectItemComponent>()!.Show((int)Diamond, 40);
        card.Child("reward")!.Get<CommonRewardItem>()!.RefreshRewardItem((int)Money, 500);
        card.Child("switch")!.Get<SwitchButton>()!.InitState(true);

        SceneObject mail = card.Child("badge")!, sum = card.Child("sum")!;
        mail.Child("dot")!.Get<RedDotComponent>()!.RegisterEvent(3, ref mailsChanged);
        // Counts 1, 2, 3, 0 and begins again. The assigned value is what is passed on, so field
        // and badge agree.
        mail.Get<Button>()!.Clicked += () => mailsChanged?.Invoke(mails = (mails + 1) % 4);
        RedDot dot = sum.Child("dot")!.Get<RedDot>()!;
        dot.RegisterTrigger(ref sumChanged);
        dot.RegisterCalculator(() => 2, () => mails);
        // A press on the badge changes mails without raising sumChanged; this press is what raises
        // it.
        sum.Get<Button>()!.Clicked += () => sumChanged?.Invoke();
        Transform about = card.Child("bubble")!.Transform;
        // The place is read at the press, so the window appears by the bubble even if that has
        // moved.
        about.Get<Button>()!.Clicked += () => PoolMgr_MessageDialogueWindow.GetDialogueWindow(
            about.Position + new Vector3(0, 0.4f, 0), 1, "Five at once make two of it. 一次合并五个，可以得到两个。", 300, true);
    }

    static void FillShapes(SceneObject card)
    {
        card.Child("link")!.Add<HyperlinkText>().onHrefClick += AnimMgr.ShowThirdLevelTip;
        card.Child("link")!.Get<Label>()!.Text = "Read the <a href=\"rules\">rules of the house</a>.";
        card.Child("moment")!.Get<Label>()!.Text = "Until <timestamp>1790000000</timestamp>";
        APSlider bar = card.Child("bar")!.Get<APSlider>()!;
        // Each end of the animation starts the way to the other end, so the bar swings between 0.2
        // and 2.6. The 1 only tells the two apart. It is subscribed before the first value is set,
        // or that run might end unheard.
        bar.Event_OnAnimationCompleted += () => bar.Value = bar.Value > 1 ? 0.2f : 2.6f;
        bar.Value = 2.6f;
        card.Child("timer")!.Get<TimerBar>()!.Show(TimerMgr.StartTimerWithTimeInterval(3_700, null));
    }
}
