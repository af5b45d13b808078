/*
 * Takes a draw from the click to the cards. The buttons go through TryDraw, which checks the draws
 * left and the tickets, locks the buttons and sends the request. The answer reaches ShowDraw,
 * which unlocks them, refreshes the counters and shows the cards at once or after the egg
 * animation. The tween in hatching stands for a running animation, and StopDrawAnim ends it both
 * when the cards are due and when the window hides.
 */
using static Data.Variable;

namespace Ravok.Game;

// From the button over the egg to the cards.
public sealed partial class RaffleUICtrl
{
    const int TextNoDrawsLeft = 236000017, Ten = 10;

    /// <summary>The cards come so many seconds before the egg is done.</summary>
    const float RevealLead = 1.3f;

    /// <summary>Ends when the cards are due.</summary>
    Tween? hatching;

    void BindDrawButtons()
    {
        view.btnFreeDraw.Clicked += () => TryDraw("免费抽奖", 1, 0, 0, () => RaffleModel.SendRaffleDrawFreeReq(won => ShowDraw([won])));
        view.btnX1Draw.Clicked += () =>
            TryDraw("单抽", 1, RaffleModel.DrawX1Cost, RaffleModel.DrawX1Cost, () => RaffleModel.SendRaffleDrawX1Req(won => ShowDraw([won])));
        // Only the missing tickets are offered: at a cost of 10 with 7 in hand, the player is
        // offered 3.
        view.btnX10Draw.Clicked += () =>
            TryDraw("连抽", Ten, RaffleModel.DrawX10Cost, RaffleModel.DrawX10Cost - ComUtil.GetSuppliesValue(LotteryTicket),
                () => RaffleModel.SendRaffleDrawX10Req(ShowDraw));
    }

    /// <param name="offered">Tickets to buy for a player who has too few.</param>
    void TryDraw(string what, int draws, int cost, int offered, Action send)
    {
        Log.Info(what);
        // The draws left are checked first, so nobody is sent to buy tickets for a draw that the
        // daily limit refuses.
        if (RaffleModel.GetRemainDrawTimes() < draws) Toast.Say(TextNoDrawsLeft);
        else if (ComUtil.AreSuppliesSufficient(LotteryTicket, cost)) Draw();
        else UIMgr.ShowUI<RaffleBuyTicketQuicklyUICtrl>(offered)?.BuyTicketFinishCallback(Draw);

        // Runs at once when the tickets suffice, otherwise as the callback of the ticket window.
        void Draw()
        {
            // All of them: tickets are taken with the answer, and until then they could be spent twice.
            EnableDraws(false);
            send();
        }
    }

    void EnableDraws(bool enabled) => view.btnFreeDraw.Enabled = view.btnX1Draw.Enabled = view.btnX10Draw.Enabled = enabled;

    void ShowDraw(List<Data.AddSingleMonster> won)
    {
        EnableDraws(true);
        RefreshDrawTimesInfo();
        RaffleModel.RefreshRaffleRedDotMind();
        List<RaffleResult> results = won.ConvertAll(one => new RaffleResult((int)one.Monster.MonsterId));
        if (RaffleModel.SkipDrawAnim) ShowResult(results);
        else if (Object.Active) PlayDrawAnim(results);
    }

    void PlayDrawAnim(List<RaffleResult> results)
    {
        bool single = results.Count == 1;
        // One creature gives "open" and several give "open2"; a single S among them adds "_s", so
        // ten with one S play "open2_s".
        string clip = (single ? "open" : "open2") + (results.Exists(result => result.Rarity == RarityEnum.S) ? "_s" : "");
        Log.Info((single ? "单抽播放动画：" : "10连抽播放动画：") + clip);
        ShowDisableOperateMask(true);
        view.EnterRaffleAnim();
        SoundMgr.Instance?.Play(single ? SoundDataEnum.sfx_draw_one : SoundDataEnum.sfx_draw_six);
        PuppetEntry egg = view.raffleEggAnim.Puppet.Play(0, clip, false);
        egg.Complete = _ => ShowDisableOperateMask(false);
        // With an End of 4 the cards come after 2.7 seconds. The mask stays until the clip itself
        // completes, so it outlasts this delay.
        hatching = Tweens.Delay(egg.End - RevealLead, () =>
        {
            StopDrawAnim();
            ShowResult(results);
        });
    }

    void StopDrawAnim()
    {
        // Without a running animation there is nothing to put back, so a hide without a draw
        // doesn't play the exit.
        if (hatching is null) return;
        hatching.Kill();
        hatching = null;
        view.ExitRaffleAnim();
    }

    void ShowDisableOperateMask(bool shown)
    {
        view.disableOptMask.Active = view.raffleAnim.Active = shown;
        // The mask moves to the last place among the window's children each time it is shown,
        // behind none of its siblings in that order.
        if (shown) view.disableOptMask.Transform.SiblingIndex = Transform.ChildCount - 1;
        else view.raffleEggAnim.Puppet.Play(0, "idle2", true);
    }

    static void ShowResult(List<RaffleResult> results)
    {
        List<Article> cards = results.ConvertAll(result => new Article(result.heroId, 1));
        GainRaffleMonsterUICtrl? reveal = UIMgr.ShowUI<GainRaffleMonsterUICtrl>();
        // Exactly one card goes to the overload for a single Article, any other number to the one
        // for a list.
        if (cards is [var single]) reveal?.RefreshUI(single);
        else reveal?.RefreshUI(cards);
    }
}
