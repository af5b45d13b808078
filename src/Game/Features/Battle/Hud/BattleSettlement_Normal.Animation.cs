/*
 * Lays the player's result out on a single timeline, which PlayAnimation builds anew at each
 * showing. The victory or the defeat branch adds its steps and returns the second at which the
 * closing text and the button come in. Both branches read which objects are active, as well as
 * goldNumber and trophyNumber, so RefreshSettlement and the two amounts must be done before
 * PlayAnimation runs. Start values such as alpha, scale and the text "0" are set at once, while
 * tweens and callbacks wait for their time.
 */
namespace Ravok.Game;

// One thing after the other: banner, stars, destruction, loot, rewards, the way home. Times are seconds from the start.
public sealed partial class BattleSettlement_Normal
{
    const float Beat = 0.167f, FadeTime = 0.333f, BannerTime = 0.567f, StarTime = 0.267f, Rise = 40;

    Sequence tweenSequence = null!;

    /// <summary>
    /// The sequence is null until the first PlayAnimation, hence the check. Killing it keeps a
    /// hidden panel from going on with its stars and sounds.
    /// </summary>
    protected override void OnDisabled() => tweenSequence?.Kill();

    void PlayAnimation()
    {
        tweenSequence?.Kill();
        tweenSequence = Tweens.Sequence();
        float closing = vectory.Object.Active ? PlayVectoryAnimation() : PlayDefeatAnimation();
        PlayRewardPlaceDesAnimation(closing);
        PlayConfimButtonAnimation(closing);
    }

    void PlayRewardPlaceDesAnimation(float time)
    {
        rewardPlaceDes.Alpha = 0;
        tweenSequence.Insert(time, rewardPlaceDes.FadeTo(1, FadeTime));
    }

    void PlayConfimButtonAnimation(float time)
    {
        confirmCanvas.Alpha = 0;
        // ResetSettlement has locked the button, and this callback is what unlocks it, at the
        // moment the button starts to fade in.
        tweenSequence.Insert(time, confirmCanvas.FadeTo(1, FadeTime)).InsertCallback(time, () =>
        {
            confimButton.Interactable = true;
            BattleLesson.ForwardFrom(BattleLesson.Result);
        });
    }

    /// <returns>When the way home opens.</returns>
    float PlayVectoryAnimation()
    {
        PlayBanner(vectory, "start", SoundDataEnum.sfx_battle_victory);
        // With three stars the last one appears at 0.567 + 3 * 0.267 = 1.368, so the rate pulses
        // from 1.468 to 1.802.
        float stars = PlayStarAnimation(), end = PlayDestructRateAnimation(stars + 0.1f);
        if (suppliesCanvas.Object.Active)
        {
            PlaySuppliesBackgroundAnimation(stars);
            PlaySuppliesAnimation_Vectory(gold, goldNumber, stars + Beat);
            // With three stars the trophies start at 1.868 and their pulse ends at 1.868 + 0.333 +
            // 3 * 0.167 = 2.702.
            end = PlaySuppliesAnimation_Vectory(trophy, trophyNumber, stars + 0.5f);
        }

        if (rewardCanvas.Object.Active) PlayRewardBackgroundAnimation(stars + 1);
        // RefreshSettlement fills the slots from the front, so the first inactive one ends the
        // row. Each slot overwrites end: with three stars and two rewards the last appears at
        // 2.768, and the button follows at 3.435.
        for (int i = 0; i < rewardSlots.Count && rewardSlots[i].Object.Active; i++)
            PlayRewardAnimation_Vectory(rewardSlots[i], end = stars + 1.167f + i * 0.233f);
        return end + 0.667f;
    }

    /// <inheritdoc cref="PlayVectoryAnimation"/>
    float PlayDefeatAnimation()
    {
        PlayBanner(defeat, "shibai_start", SoundDataEnum.sfx_battle_failure);
        if (rewardCanvas.Object.Active) PlayRewardBackgroundAnimation(1);
        // No slot gets a Reveal here, so the alpha and the light that Reveal would have set are
        // put to fixed values.
        foreach (BattleSettlementItem slot in rewardSlots) (slot.canvas.Alpha, slot.skeleton.Object.Active) = (1, false);
        if (!suppliesCanvas.Object.Active) return 1.167f;
        PlaySuppliesBackgroundAnimation(0.667f);
        PlaySuppliesAnimation_Defeat(gold, goldNumber, 0.833f);
        PlaySuppliesAnimation_Defeat(trophy, trophyNumber, 1);
        // The trophy line starts at 1, fades in for 0.333 and counts for 0.167, which makes 1.5.
        return 1.5f;
    }

    void PlayBanner(PuppetGraphic banner, string clip, SoundDataEnum sound)
    {
        SoundMgr.Instance?.Play(sound);
        banner.Puppet.Restart(clip);
        banner.Transform.LocalScale = new(0.3f);
        tweenSequence.Insert(0, banner.Transform.ScaleTo(1, FadeTime).SetEase(Ease.OutBack));
    }

    float PlayStarAnimation()
    {
        float time = BannerTime;
        // The time grows before it is used, so the first star comes at 0.834 and the returned
        // value is the moment of the last star.
        foreach (PuppetGraphic star in starSkeleton.Take(BattleLooks.Score.StarRating))
        {
            tweenSequence.InsertCallback(time += StarTime, () =>
            {
                star.Object.Active = true;
                star.Puppet.Restart("xing_start");
                SoundMgr.Instance?.Play(SoundDataEnum.sfx_battle_get_star);
            });
        }

        return time;
    }

    float PlayDestructRateAnimation(float time) => Pulse(destructionRate_Vectory, time);

    void PlaySuppliesBackgroundAnimation(float time) => PlayBackgroundAnimation(suppliesDes, suppliesCanvas, time);

    void PlayRewardBackgroundAnimation(float time) => PlayBackgroundAnimation(rewardDes, rewardCanvas, time);

    void PlayRewardAnimation_Vectory(BattleSettlementItem slot, float time) => Reveal(slot, "wupin_start", time);

    float Pulse(Label label, float time)
    {
        label.Transform.LocalScale = new(1);
        tweenSequence.Insert(time, label.Transform.ScaleTo(1.5f, Beat)).Insert(time + Beat, label.Transform.ScaleTo(1, Beat));
        return time + 2 * Beat;
    }

    void PlayBackgroundAnimation(Label heading, WidgetGroup block, float time)
    {
        heading.Alpha = block.Alpha = 0;
        tweenSequence.Insert(time, heading.FadeTo(1, FadeTime)).Insert(time, block.FadeTo(1, FadeTime));
        RiseAt(time, heading.Object.Rect);
    }

    /// <summary>To the middle of its parent.</summary>
    void RiseAt(float time, WidgetRect widget)
    {
        widget.AnchoredPosition = widget.AnchoredPosition with { Y = -Rise };
        tweenSequence.Insert(time, widget.AnchorPosYTo(0, FadeTime));
    }

    void Reveal(BattleSettlementItem item, string clip, float time)
    {
        (item.canvas.Alpha, item.skeleton.Object.Active) = (0, true);
        tweenSequence.InsertCallback(time, () =>
        {
            item.canvas.Alpha = 1;
            item.skeleton.Puppet.Restart(clip);
        });
    }

    float PlaySuppliesAnimation_Vectory(BattleSettlementItem line, int end, float time)
    {
        Reveal(line, "jinbi_start", time);
        // Counting starts FadeTime after the reveal and takes one Beat; the pulse below sets in
        // just as it ends.
        Count(line.count, end, time + FadeTime, value => (value > 0 ? "+" : "") + ComUtil.ConvertIntToString_K(value));
        return Pulse(line.count, time + FadeTime + Beat);
    }

    void PlaySuppliesAnimation_Defeat(BattleSettlementItem line, int end, float time)
    {
        (line.canvas.Alpha, line.skeleton.Object.Active) = (0, false);
        tweenSequence.Insert(time, line.canvas.FadeTo(1, FadeTime));
        RiseAt(time, line.Object.Rect);
        Count(line.count, end, time + FadeTime, value => BattleLooks.Signed(value));
    }

    void Count(Label label, int end, float time, Func<int, string> text)
    {
        label.Text = "0";
        // The getter gives 0 whatever the label shows, so the number runs from 0 to end.
        tweenSequence.Insert(time, Tweens.To(() => 0, value => label.Text = text(value), end, Beat));
    }
}
