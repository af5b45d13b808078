/*
 * Nudges an idle player with a ring, a pointing hand and small bubbles on the buttons of the main
 * screen. CheckGuideTip books its own next call while enableGuideCheck is set and picks the shop
 * or the battle button. The Show methods then ask whether the matching window is open, and the
 * Play methods run a sequence under a flag that keeps a second one from starting; StopTip ends it
 * early and lowers the same flag. The raffle's hand and the defence base's bubble and badge stand
 * apart from this loop.
 */
namespace Ravok.Game;

// Points a player who doesn't know what to do next to what there is to do.
public sealed partial class BaseCampUICtrl
{
    const string RaffleTipKey = "HaveShowRaffleBtnTip", Click = "click";
    const float CheckInterval = 5, AfterRing = 1, HandTime = 0.5f;
    const int ParticlesAbove = 100;

    bool enableGuideCheck, isPlayingTipAnimOnChapterBtn, isPlayingTipAnimOnShopBtn;
    Sequence? shopBtnAnimSeq, chapterBtnAnimSeq;

    /// <summary>The player knows the raffle: its hand is gone for good.</summary>
    public static bool HaveShowRaffleBtnTip
    {
        get => LocalDBMgr.GetBool(RaffleTipKey, false);
        set => LocalDBMgr.SetBool(RaffleTipKey, value);
    }

    /// <summary>Looks every few seconds whether the board still offers work; if not, the shop or the battle button pulses.</summary>
    public void CheckGuideTip()
    {
        // A call from outside may come while another is booked; cancelling first keeps a single
        // timer running.
        CancelInvoke(nameof(CheckGuideTip));
        if (!enableGuideCheck) return;
        // Booked before the checks, so that the early returns below do not end the loop.
        Invoke(nameof(CheckGuideTip), CheckInterval, CheckGuideTip);
        if (NoviceGuideSystem.BaseInstance?.FindCurrentTimeHaveGuide() == true) return;
        if (TableDataMgr.GetConstById(Config.Define.Level526) < MyMonsterModel.monsterPower)
        {
            // The call booked above still comes, but finds the flag off and books no other. OnShow
            // sets the flag again.
            enableGuideCheck = false;
            return;
        }

        // && binds before ||, so ruins count as work only when the action points suffice, while
        // eggs to merge or a forest to unlock count by themselves.
        if (MapMgr.IsThereCan3MergeMonsterEgg() ||
            MapMgr.IsThereCanCollectRuins() && ComUtil.AreApSufficient(TableDataMgr.GetConstById(Config.Define.Ap805)) ||
            MergeSceneModel.CurrentForestCanUnlock().Can)
        {
            HideOperateTip();
            return;
        }

        // The shop goes before the battle button. When neither branch applies nothing is stopped,
        // and a pulse under way plays to its end.
        if (Level >= TableDataMgr.GetConstById(Config.Define.Level518)
            && ShopModel.IsThereEggItemRemainInGoldShop() && ShopModel.CanPlayerBuyAnyEggInGoldShop())
        {
            ShowShopBtnAnimTip(true);
            ShowBattleBtnShakeTip(false);
        }
        else if (Level >= TableDataMgr.GetConstById(Config.Define.Level521) && CanPayForASearch())
        {
            ShowBattleBtnShakeTip(true);
        }
    }

    /// <summary>
    /// Ends the loop but leaves a pulse that is already playing, which is why OnDisabled calls
    /// HideOperateTip as well.
    /// </summary>
    public void StopCheckGuideTip()
    {
        CancelInvoke(nameof(CheckGuideTip));
        enableGuideCheck = false;
    }

    public void HideOperateTip()
    {
        ShowShopBtnAnimTip(false);
        ShowBattleBtnShakeTip(false);
    }

    void ShowShopBtnAnimTip(bool enable)
    {
        // Stopping gets through whatever is open; only starting is held back while the shop's
        // window is open.
        if (!enable || !UIMgr.IsOpen<ShopUICtrl>()) PlayShopBtnAnimContinuous(enable);
    }

    void ShowBattleBtnShakeTip(bool enable)
    {
        if (!enable || !isPlayingTipAnimOnChapterBtn && !UIMgr.IsOpen<AttackUICtrl>()) PlayChapterBtnAnimContinuous(enable);
    }

    void PlayShopBtnAnimContinuous(bool play)
    {
        if (!play)
        {
            StopTip(ref shopBtnAnimSeq, ref isPlayingTipAnimOnShopBtn, view.quan4ShopBtn, view.handOnShopBtn);
            PlaySkeletonWidgetAnim(view.shopBtnAnim, Idle, false);
            return;
        }

        // While a pulse runs, further checks change nothing here. With a ring of 2 s and an Idle2
        // of 2 s, the hand comes at 3 s, Idle2 at 3.5 s, and the flag falls at 5.5 s: the check
        // after 5 s is passed over and the one after 10 s starts the next pulse.
        if (isPlayingTipAnimOnShopBtn) return;
        isPlayingTipAnimOnShopBtn = true;
        ShowRing(view.quan4ShopBtn);
        shopBtnAnimSeq = Tweens.Sequence()
            .AppendInterval(view.quan4ShopBtn.Duration + AfterRing)
            .AppendCallback(() => RingGivesWayToHand(view.quan4ShopBtn, view.handOnShopBtn))
            .AppendInterval(HandTime)
            .AppendCallback(() =>
            {
                PlaySkeletonWidgetAnim(view.shopBtnAnim, Idle2, false);
                view.handOnShopBtn.Object.Active = false;
            })
            .AppendInterval(LengthOf(view.shopBtnAnim, Idle2))
            .AppendCallback(() => isPlayingTipAnimOnShopBtn = false);
    }

    void PlayChapterBtnAnimContinuous(bool play)
    {
        if (!play)
        {
            StopTip(ref chapterBtnAnimSeq, ref isPlayingTipAnimOnChapterBtn, view.quan4ChapterBtn, view.handOnChapterBtn);
            return;
        }

        if (isPlayingTipAnimOnChapterBtn) return;
        // The hand stays for the length of its own clip, not for HandTime as on the shop button.
        // Without clip data the length is 0 and the hand goes as soon as it has come.
        float ring = view.quan4ChapterBtn.Duration + AfterRing, hand = LengthOf(view.handOnChapterBtn, Click);
        Debug.Log($"三动画时间：{ring}, {hand}");
        isPlayingTipAnimOnChapterBtn = true;
        ShowRing(view.quan4ChapterBtn);
        chapterBtnAnimSeq = Tweens.Sequence()
            .AppendInterval(ring)
            .AppendCallback(() => RingGivesWayToHand(view.quan4ChapterBtn, view.handOnChapterBtn))
            .AppendInterval(hand)
            .AppendCallback(() =>
            {
                view.handOnChapterBtn.Object.Active = false;
                isPlayingTipAnimOnChapterBtn = false;
            });
    }

    /// <summary>
    /// The hand needs all three: an open feature, a player who has not yet been marked as knowing
    /// it, and a free draw. If one fails, a hand already shown is taken away.
    /// </summary>
    void CheckIsShowRaffleBtnClickTip() =>
        ShowRaffleBtnClickTip(GameFeatureModel.IsRaffleFeatureUnlock && !HaveShowRaffleBtnTip && RaffleModel.CanFreeDraw(false));

    void ShowRaffleBtnClickTip(bool show)
    {
        view.handClickTip4RaffleBtn.Active = show;
        // A hand without its own canvas is only switched on. With one, it is sorted a step above
        // this window: order 4 gives 5.
        if (!show || view.handClickTip4RaffleBtn.Get<Canvas>() is not { } canvas) return;
        canvas.OverrideSorting = true;
        canvas.SortingLayerName = UICanvas.SortingLayerName;
        canvas.SortingOrder = UICanvas.SortingOrder + 1;
    }

    /// <summary>The bubble at the way to the defence base names what waits there.</summary>
    void RefreshDefensiveSeceneTip()
    {
        view.tipsBgImage.Object.Active = false;
        (bool found, int article) = DefensiveSceneModel.FindHaveResourceMineCanGain();
        // The first match wins: an unlockable seal, then a mine, then an upgrade. A mine with
        // Money shows the gold icon even if a building could be upgraded, and an article that is
        // neither diamonds nor money shows the egg. Null leaves the bubble hidden.
        string? icon = DefensiveSceneModel.FightDefSceneHaveUnlockSeallock() ? "tip_icon_unlock"
            : found ? (Data.Variable)article switch
            {
                Data.Variable.Diamond => "tip_icon_diamond",
                Data.Variable.Money => "tip_icon_gold",
                _ => "tip_icon_egg",
            }
            : DefensiveSceneModel.FindHaveBuildCanUpgrade() ? "tip_icon_upgrade" : null;
        if (icon is null) return;
        view.tipsBgImage.Object.Active = true;
        view.tipsIcon.Sprite = SpriteAtlasUtil.LoadSprite(icon, AtlasDef.BaseCamp);
        view.tipsIcon.SetNativeSize();
    }

    /// <summary>The badge at the way to the defence base shows what kind of work waits there: 1 to 6, anything else for none.</summary>
    public void Event_RefreshEntranceRedComponentHandler(int kind)
    {
        string? picture = kind switch
        {
            1 => "bubble_repair",
            2 => "bubble_unlockLand",
            3 => "bubble_gold",
            4 => "bubble_lottery ticket",
            5 => "bubble_diamond",
            6 => "bubble_level_up",
            _ => null,
        };
        Image back = view.defensiveEntranceRedComponment.tipBgImage;
        // Kinds such as 0 or 7 have no picture: the image goes, and the background keeps the
        // sprite it had.
        view.defensiveEntranceRedDotImage.Object.Active = picture != null;
        if (picture != null)
        {
            back.Sprite = SpriteAtlasUtil.LoadSprite("icon_bubble", AtlasDef.BaseCamp);
            view.defensiveEntranceRedDotImage.Sprite = SpriteAtlasUtil.LoadSprite(picture, AtlasDef.BaseCamp);
        }

        back.SetNativeSize();
    }

    /// <summary>
    /// The trophy score picks a rank row, and its replacement cost is held against the player's
    /// supplies. Without a row the pattern fails and the answer is false.
    /// </summary>
    static bool CanPayForASearch() =>
        TableDataMgr.GetSingleRankTableDataByTrophy(PlayerModel.GameData.PvpScore) is { replacementCost: var cost }
            && ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count);

    static void RingGivesWayToHand(ParticleEffect ring, PuppetGraphic hand)
    {
        ring.Stop();
        ring.Object.Active = false;
        hand.Object.Active = true;
        PlaySkeletonWidgetAnim(hand, Click, false);
    }

    static void StopTip(ref Sequence? sequence, ref bool playing, ParticleEffect ring, PuppetGraphic hand)
    {
        // Killed first, or a callback still to come could show the hand again. The kill also skips
        // the callback that would lower the flag, so that is done below.
        sequence?.Kill();
        sequence = null;
        ring.Object.Active = false;
        hand.Object.Active = false;
        playing = false;
    }

    static void PlaySkeletonWidgetAnim(PuppetGraphic widget, string clip, bool loop)
    {
        widget.Puppet.ClearTrack(0);
        widget.Puppet.Play(0, clip, loop);
        widget.Puppet.Advance(0);
    }

    static float LengthOf(PuppetGraphic widget, string clip) => widget.Data?.DurationOf(clip) ?? 0;

    void ShowRing(ParticleEffect ring)
    {
        ring.Object.Active = true;
        SetParticleSystemEffectLayer(ring);
        ring.Play();
    }

    /// <summary>Above the screen, whichever windows it lies on.</summary>
    void SetParticleSystemEffectLayer(ParticleEffect particles)
    {
        foreach (ParticleEffect part in particles.Object.AllBelow<ParticleEffect>())
        {
            part.SortingLayerName = UICanvas.SortingLayerName;
            // Read from the canvas each time a ring is shown, so the ring keeps its distance if
            // the canvas order has changed: 3 gives 103.
            part.SortingOrder = UICanvas.SortingOrder + ParticlesAbove;
        }
    }
}
