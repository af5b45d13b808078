/*
 * Shows what a breakthrough costs and plays it. OnShow reads the table row, fills the slots
 * through InitBreakThrough and undoes an earlier run through InitAnimation. A click checks the
 * model, sends the request and starts the show without waiting for an answer. The show has two
 * stages: the slots pulse and fade while the flash plays, then its end starts the creature's
 * reveal and the burst, whose end offers the close button and the gain window. One sequence field
 * holds the tweens of the current stage.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>A breakthrough: its costs stand in a ring around the creature to come. Shown with the level's <see cref="MyMonsterData"/>.</summary>
public sealed class MonsterbreakthroughUICtrl : UIBase
{
    const int TextNotEnough = 203000026, TextHelpTitle = 203000029, TextHelp = 203000030;
    const int BrokenThrough = 10804, FirstSupplySlot = 3, PulseLead = 6;
    const float Unborn = 0.3f;

    /// <summary>The frame in which each slot is used up.</summary>
    static readonly int[] breakThroughItemDoFadeList = [6, 11, 15, 19, 22, 25, 28];

    [Authored] public Transform panel = null!, shakeAnchor = null!, slots = null!;
    [Authored] public Button breakThroughButton = null!, backButton = null!, helpButton = null!, closeButton = null!;
    [Authored] public Label countText = null!, levelText = null!;
    [Authored] public Image qualityImage = null!;
    [Authored] public PuppetGraphic monsterSkeleton = null!, flash = null!, burst = null!;

    /// <summary>Takes all clicks and the escape key while the breakthrough is shown.</summary>
    [Authored] public SceneObject playAnimation = null!;

    List<BreakThroughItem> breakThroughList = [];
    MonsterBreakthroughTableData monsterBreakthroughTableData = null!;
    Sequence? sequence;

    public override void OnCreate()
    {
        // The order in which the slots are found is the order in which costs fill them and in
        // which they fade.
        breakThroughList = slots.Object.AllBelow<BreakThroughItem>();
        breakThroughButton.Clicked += OnBreakThroughButtonClick;
        helpButton.Clicked += () => UIMgr.ShowUI<IntroduceUICtrl>()?.SetText(L10Mgr.GetText(TextHelpTitle), L10Mgr.GetText(TextHelp));
        backButton.Clicked += Close;
        closeButton.Clicked += Close;
    }

    public override void OnShow(object? param1)
    {
        playAnimation.Active = false;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        var row = monsterBreakthroughTableData = TableDataMgr.Tables.Need<MonsterBreakthroughTableData>(((MyMonsterData)param1!).monsterTbData.id);
        var target = TableDataMgr.Tables.Need<MapObjectTableData>(row.targetMonster);
        levelText.SetText(MonsterCard.TextLevel, target.level);
        countText.Text = $"x{row.targetMonstereNumber}";
        qualityImage.Sprite = SpriteAtlasUtil.GetObjectRarity2(target.rarity);
        monsterSkeleton.ShowMonster(target.id);
        InitBreakThrough(row);
        InitAnimation();
    }

    /// <summary>
    /// Stops tweens that would otherwise go on after the window is hidden.
    /// </summary>
    public override void OnHide() => sequence?.Kill();

    void InitBreakThrough(MonsterBreakthroughTableData row)
    {
        // One entry for each creature needed, so that each gets its own slot.
        List<Article> costList = [.. Enumerable.Repeat(new Article(row.id, row.needCreatureNumber), row.needCreatureNumber)];
        // Supplies go in after the third creature, or after the last if fewer are needed. Each is
        // inserted at the same index, so a later supply stands before an earlier one: five
        // creatures and supplies A, B give three creatures, B, A, two creatures.
        foreach (Article supply in row.consumeResource) costList.Insert(Math.Min(FirstSupplySlot, row.needCreatureNumber), supply);
        int creatures = 0;
        // Slots beyond the costs are turned off; costs beyond the slots are not drawn.
        foreach ((int i, BreakThroughItem slot) in breakThroughList.Index())
        {
            slot.Object.Active = i < costList.Count;
            if (!slot.Object.Active) continue;
            slot.Cost = costList[i];
            // Only creatures advance the number. Three creatures, a supply and a creature get 1,
            // 2, 3, 3, 4, and a supply makes no use of its number.
            slot.Init(IsSupplies(slot.Cost.id) ? creatures : ++creatures);
        }
    }

    void InitAnimation()
    {
        // Goes first, or an earlier show could still change the values that are reset below.
        sequence?.Kill();
        foreach (BreakThroughItem slot in breakThroughList) (slot.group.Alpha, slot.Transform.LocalScale) = (1, Vector3.One);
        closeButton.Object.Active = flash.Object.Active = burst.Object.Active = false;
        ShowChoices(true);
        qualityImage.Transform.LocalScale = Vector3.One;
        // The figure is mirrored, so the scale tweens of the reveal must keep x negative too, or
        // it would turn over.
        monsterSkeleton.Transform.LocalScale = new(-1, 1, 1);
        shakeAnchor.LocalPosition = Vector3.Zero;
        // Stays faint until the reveal sets its alpha to 1.
        monsterSkeleton.Alpha = Unborn;
    }

    void OnBreakThroughButtonClick()
    {
        int id = monsterBreakthroughTableData.id;
        // Checked before anything is sent or logged; a refusal shows a toast and leaves the window
        // as it was.
        if (!MyMonsterModel.CanBreakThrough(id))
        {
            Toast.Say(TextNotEnough);
            return;
        }

        GameAnalysisMgr.GameAnalysisMethod(BrokenThrough, id);
        MyMonsterModel.Server_RequestBreakThroughMonster(id, "生物突破");
        PlayBreakThroughAnimation();
    }

    void PlayBreakThroughAnimation()
    {
        // Stays up through both stages and is taken away when the burst ends.
        playAnimation.Active = true;
        ShowChoices(false);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_draw_six);
        // The end of this clip, not of the tweens, starts the second stage.
        PlayOnce(flash, "idle", PlayMonsterSwitchAnime);
        sequence = Tweens.Sequence();
        // Pairs slots with frames and stops at the shorter list, so at most seven slots are
        // animated.
        foreach ((BreakThroughItem slot, int frame) in breakThroughList.Zip(breakThroughItemDoFadeList))
        {
            // The pulse begins 6 frames before the fade. Slot one starts at frame 0, shrinks until
            // 3, swells until 6, then settles and fades together until 8; slot two starts at frame
            // 5.
            float pulse = (frame - PulseLead) * FT;
            sequence.Insert(pulse, slot.Transform.ScaleTo(0.85f, 3 * FT)).Insert(pulse + 3 * FT, slot.Transform.ScaleTo(1.07f, 3 * FT))
                .Insert(pulse + 6 * FT, slot.Transform.ScaleTo(1, 2 * FT)).Insert(frame * FT, slot.group.FadeTo(0, 2 * FT));
        }
    }

    void PlayMonsterSwitchAnime()
    {
        Transform figure = monsterSkeleton.Transform, badge = qualityImage.Transform;
        // Jumps to the end of what is left, so no slot stays half faded if the flash ends before
        // the tweens.
        sequence?.Kill(complete: true);
        // The figure swells for 0.2 seconds, becomes fully visible at its largest and settles in
        // 0.1. The badge bounces alongside, from frame 7 to 17.
        sequence = Tweens.Sequence()
            .Append(figure.ScaleTo(new Vector3(-1.1f, 1.1f, 1), 0.2f)).AppendCallback(() => monsterSkeleton.Alpha = 1)
            .Append(figure.ScaleTo(new Vector3(-1, 1, 1), 0.1f))
            .Insert(7 * FT, badge.ScaleTo(1.15f, 2 * FT)).Insert(9 * FT, badge.ScaleTo(0.8f, 2 * FT))
            .Insert(11 * FT, badge.ScaleTo(1.05f, 2 * FT)).Insert(13 * FT, badge.ScaleTo(1, 4 * FT));
        AnimMgr.PlayShakeAnimation(shakeAnchor, 0.3f, 0.1f, 20);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_lottery_get_S);
        PlayOnce(burst, "bao", () =>
        {
            // The usual buttons stay hidden, so from here this one is the way out of the window.
            closeButton.Object.Active = true;
            playAnimation.Active = false;
            ShowGainNewObjectUI(new Article(monsterBreakthroughTableData.targetMonster, monsterBreakthroughTableData.targetMonstereNumber), null);
        });
    }

    static void PlayOnce(PuppetGraphic effect, string clip, Action then)
    {
        effect.Object.Active = true;
        // Played without looping, so the completion callback marks the end of the clip.
        effect.Puppet.Play(0, clip, false).Complete = _ => then();
    }

    void ShowChoices(bool shown) => breakThroughButton.Object.Active = backButton.Object.Active = helpButton.Object.Active = shown;

    /// <summary>
    /// Serves both the back button and the close button; the window is hidden only after its
    /// closing animation.
    /// </summary>
    void Close() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<MonsterbreakthroughUICtrl>);
}
