/*
 * Plays the announcement of a newly reached miracle level and afterwards sends its supplies flying
 * from the map. OnShow copies what it needs from the miracle, sets the start state and calls
 * PlayIntro, whose timeline calls PopGifts, GrowBar and ShowGiftOfThisLevel in turn. The close
 * button plays the exit and hides the window; OnHide then moves the camera and lets the gifts fly.
 * Every tween goes into sequenceList, which is emptied on showing and on hiding.
 */
namespace Ravok.Game;

/// <summary>Announces a miracle, or a star, that the player has never had; opened with the miracle.</summary>
public sealed class GainNewMiracleUICtrl : UIBase
{
    const int TextNewMiracle = 228000001;
    const float frameTime = MiracleLooks.FrameTime, EndPiece = 13, ToMiracle = 0.5f;

    /// <summary>Heights of a gift over its place: at rest, in a hop, and at the top of a breath.</summary>
    const float RestY = 15, HopY = 20, BreathY = 25;

    static readonly StarSprites starSprites = new("star_f", "star_h_bright", AtlasDef.BaseCamp);

    [Authored] public WidgetGroup maskCanvas = null!, miracleDesCanvas = null!, miracleCanvas = null!, contentCanvas = null!;
    [Authored] public PuppetGraphic panelSkeleton = null!, topSkeleton = null!, rewardShineAnime = null!;
    [Authored] public Label titleText = null!, miracleDesText = null!, currentCount = null!, closeBtnText = null!;
    [Authored] public Image miracleIcon = null!, currentRewardItemBg = null!, currenRewardIcon = null!;
    [Authored] public Image sliderBg = null!, sliderIcon = null!, sliderLight = null!;
    [Authored] public List<MiracleStageRewardItem> rewardList = [];
    [Authored] public Button closeBtn = null!;

    /// <summary>
    /// Tweens that ClearSequences has to stop; the golden gift's breathing has no end of its own.
    /// </summary>
    readonly List<Tween> sequenceList = [];
    List<int> miracleList = [];
    /// <summary>
    /// The star count also serves as an index into miracleList and rewardList: gifts below it have
    /// been received, the one at it is new.
    /// </summary>
    int miracleId, currentLevel = -1;
    float sliderWidth;

    // Kept apart from the miracle, which may grow again before the window closes.
    Vector3 miraclePlace, miracleFoot;

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        // The fill's left offset is taken off on both sides: a background of 400 with an offset of
        // 3 leaves 394.
        sliderWidth = sliderBg.Rect.Width - 2 * sliderIcon.Rect.AnchoredPosition.X;
    }

    public override void OnShow(object? param1)
    {
        var miracle = (MapObject)param1!;
        // Tweens of an earlier showing would go on changing the values set below.
        ClearSequences();
        // Stays locked until the panel's entrance has played, when PlayIntro unlocks it.
        closeBtn.Interactable = false;
        (miracleId, miraclePlace, miracleFoot) = (miracle.Data.Id, miracle.Transform.Position, (miracle.bottomTransform ?? miracle.Transform).Position);
        (currentLevel, miracleList) = (MiracleLooks.StarsOf(miracleId), MiracleLooks.Levels(miracle.Data.ObjectType));
        titleText.SetText(TextNewMiracle, MiracleLooks.NameOf(miracleId));
        miracleDesText.SetText(miracle.Data.BasicTableData!.describe);
        miracleIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(miracleId);
        MiracleStageRewardItem.ShowGift(miracleId, currenRewardIcon, currentCount);
        // The bar starts at the level before, and GrowBar later carries it to the current one.
        SetBar(BarAt(currentLevel - 1));
        Slots.Fill(rewardList, miracleList.Count, (item, i) =>
        {
            item.Refresh(miracleList[i], i < currentLevel);
            starSprites.Show(item.starList, MiracleLooks.StarsOf(miracleList[i]));
            // The slots are reused, and the last golden gift left its plain one raised and faded
            // out.
            item.background.Rect.AnchoredPosition = new(0, RestY);
            GroupOf(item.background).Alpha = 1;
        });
        PlayIntro();
    }

    public override void OnHide()
    {
        ClearSequences();
        // Without the merge scene and an enabled map, neither the camera moves nor do the gifts
        // fly.
        if (GameMgr.CurrentState != GameState.MergeScene || !MapMgr.MapEnabled) return;
        (Article[] gifts, Vector3 foot) = (TableDataMgr.GetSingleItemUpgradeTableData(miracleId)?.miracleLevelReward ?? [], miracleFoot);
        ScreenGestureTool.Instance.MoveCamera(miraclePlace, ToMiracle, () =>
        {
            foreach (Article gift in gifts)
                if (ComUtil.IsSupplies(gift.id)) AnimMgr.PlayMapToUISuppliesFlyAnim(gift, foot, true);
        });
    }

    public void OnCloseBtnClick()
    {
        // A second click during the exit would start it again.
        closeBtn.Interactable = false;
        panelSkeleton.PlayOnce("out");
        if (rewardShineAnime.Object.Active) rewardShineAnime.PlayOnce("out", () => rewardShineAnime.Object.Active = false);
        maskCanvas.Alpha = 1;
        // The window hides nine frames after the click, four of waiting and five of fading, and
        // only then may the recipe's tip appear.
        Timeline().Insert(4 * frameTime, maskCanvas.FadeTo(0, 5 * frameTime)).OnComplete(() =>
        {
            UIMgr.HideUI(this);
            if (MiracleRules.RecipeOf(TableDataMgr.Tables, miracleId) is { } recipe) BranchMiracleModle.ShowTrapPlayTipOnce(recipe);
        });
    }

    void PlayIntro()
    {
        // Everything starts out invisible, because the timeline only fades in and never sets a
        // starting alpha.
        maskCanvas.Alpha = miracleDesCanvas.Alpha = miracleCanvas.Alpha = contentCanvas.Alpha = titleText.Alpha = closeBtnText.Alpha = 0;
        rewardShineAnime.Object.Active = sliderLight.Object.Active = currentRewardItemBg.Object.Active = false;
        topSkeleton.PlayOnce("in", () => topSkeleton.Puppet.Play(0, "idle", true));
        panelSkeleton.PlayOnce("in", () =>
        {
            panelSkeleton.Puppet.Play(0, "idle", true);
            closeBtn.Interactable = true;
        });
        // Times are in frames. The gifts pop from 45 to 60 and the bar grows from 50 to 60, so
        // both are done when the golden gift starts at 65; it scales the same background that
        // PopGifts scales.
        Timeline()
            .Insert(0, maskCanvas.FadeTo(1, 5 * frameTime)).Insert(0, closeBtnText.FadeTo(1, 10 * frameTime))
            .Insert(10 * frameTime, titleText.FadeTo(1, 5 * frameTime)).Insert(24 * frameTime, miracleCanvas.FadeTo(1, 8 * frameTime))
            .Insert(45 * frameTime, contentCanvas.FadeTo(1, 5 * frameTime)).Insert(47 * frameTime, miracleDesCanvas.FadeTo(1, 5 * frameTime))
            .InsertCallback(45 * frameTime, PopGifts).InsertCallback(50 * frameTime, GrowBar).InsertCallback(65 * frameTime, ShowGiftOfThisLevel);
    }

    void PopGifts()
    {
        foreach (Transform gift in rewardList.Select(item => item.background.Transform))
        {
            gift.LocalScale = new(0.7f);
            // Each gift grows from 0.7 to 1.1 in five frames, holds for five and settles at 1 in
            // another five.
            Timeline().Append(gift.ScaleTo(1.1f, 5 * frameTime)).AppendInterval(5 * frameTime).Append(gift.ScaleTo(1, 5 * frameTime));
        }
    }

    void GrowBar()
    {
        sliderLight.Object.Active = true;
        // BarAt leaves an end piece free even at the highest level, so a full set of stars takes
        // the whole width instead.
        float end = currentLevel == MiracleRules.MostStars ? sliderWidth : BarAt(currentLevel);
        // Added by hand, since this tween doesn't come from Timeline.
        sequenceList.Add(Tweens.To(() => sliderIcon.Rect.Width, SetBar, end, 10 * frameTime).OnComplete(() => sliderLight.Object.Active = false));
    }

    /// <summary>A golden copy takes the gift's place, hops, and goes on breathing.</summary>
    void ShowGiftOfThisLevel()
    {
        // The index must lie within both lists; otherwise there is no gift to gild.
        if (currentLevel >= Math.Min(rewardList.Count, miracleList.Count)) return;
        Image plain = rewardList[currentLevel].background;
        WidgetRect badge = currentRewardItemBg.Rect;
        // Shine and badge exist once and move to whichever gift is new. Place and scale are reset
        // because the breathing of an earlier showing may have left them anywhere in between.
        foreach (WidgetRect moved in (ReadOnlySpan<WidgetRect>)[rewardShineAnime.Rect, badge])
        {
            moved.SetParent(plain.Transform.Parent, keepWorld: false);
            (moved.AnchoredPosition, moved.LocalScale) = (new(0, RestY), Vector3.One);
        }

        // The first sibling is drawn first, which puts the shine behind the gift.
        rewardShineAnime.Transform.SiblingIndex = 0;
        rewardShineAnime.PlayOnce("in", () => rewardShineAnime.Puppet.Play(0, "idle", true));
        (badge.Object.Active, GroupOf(currentRewardItemBg).Alpha) = (true, 0);
        const float beat = 5 * frameTime, breath = 30 * frameTime;
        // The plain gift rises and fades out in frames 0 to 5, and the badge fades in from 3 to 8,
        // so they overlap. The badge rises to 20 by frame 8 and is back at 15 by 13. Then it
        // swings between 15 and 25, 30 frames each way, until ClearSequences stops it.
        Timeline()
            .Insert(0, GroupOf(plain).FadeTo(0, beat)).Insert(0, plain.Rect.ScaleTo(1.1f, beat)).Insert(0, plain.Rect.AnchorPosYTo(HopY, beat))
            .Insert(0, badge.ScaleTo(1.1f, beat)).Insert(beat, badge.ScaleTo(1, beat)).Insert(3 * frameTime, GroupOf(currentRewardItemBg).FadeTo(1, beat))
            .Insert(beat, badge.AnchorPosYTo(HopY, 3 * frameTime)).Insert(8 * frameTime, badge.AnchorPosYTo(RestY, beat))
            .OnComplete(() => Timeline().Append(badge.ScaleTo(1.1f, breath)).Join(badge.AnchorPosYTo(BreathY, breath)).SetLoops(-1, LoopKind.Yoyo));
    }

    /// <summary>
    /// With a width of 326 and, for example, five stars at most, level 2 gives 300 / 5 * 2 + 13 =
    /// 133. Level -1, asked for when there are no stars, gives -47 and is clamped to 0.
    /// </summary>
    float BarAt(int level) => Math.Clamp((sliderWidth - 2 * EndPiece) / MiracleRules.MostStars * level + EndPiece, 0, sliderWidth);

    /// <summary>
    /// The light has to keep the fill's width, so the bar's width is changed only through here.
    /// </summary>
    void SetBar(float width)
    {
        sliderIcon.Rect.SetWidth(width);
        sliderLight.Rect.SetWidth(width);
    }

    /// <summary>
    /// Adds the group on first use, so that a gift can be faded together with its children.
    /// </summary>
    static WidgetGroup GroupOf(Image gift) => gift.Object.GetOrAdd<WidgetGroup>();

    /// <summary>
    /// Sequences are made here so that none is missing from sequenceList.
    /// </summary>
    Sequence Timeline()
    {
        Sequence sequence = Tweens.Sequence();
        sequenceList.Add(sequence);
        return sequence;
    }

    void ClearSequences()
    {
        foreach (Tween sequence in sequenceList) sequence.Kill();
        sequenceList.Clear();
    }
}
