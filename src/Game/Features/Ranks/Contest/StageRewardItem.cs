/*
 * Shows one contest stage's needed score, first reward and claim state, and passes a press on to
 * the claim. Init stores the stage's table row and calls RefreshState, which derives the state
 * from MergeContestModel; SetItemByState then turns that state into backgrounds, grey mode and
 * animation. Init must come before RefreshState, which reads the stored row. The two running
 * tweens are kept in fields so that DoScaleAnim can stop them on a state change or when the
 * component is disabled.
 */
namespace Ravok.Game;

public enum StageRewardState
{
    None = 0,
    Locked = 1,
    Unlocked = 2,
    Claimed = 3,
}

/// <summary>One stage of the contest; it glows while its reward waits.</summary>
public sealed class StageRewardItem : BindableComponent
{
    const float IconSide = 38, TurnTime = 3;

    [Authored] public SceneObject bg = null!, bgHighLight = null!, claimedMark = null!;
    [Authored] public Transform highLight = null!;
    [Authored] public Image imgItemIcon = null!;
    [Authored] public Label textItemCount = null!, textStageScore = null!;
    [Authored] public Button button = null!;

    public MergeCompetitionStageRewardTableData? itemTbData;
    public StageRewardState state;

    Sequence? scaleSequence;
    Tween? turning;

    /// <summary>
    /// The row must have at least one reward, since the icon and the count come from reward[0].
    /// </summary>
    public void Init(MergeCompetitionStageRewardTableData stage)
    {
        itemTbData = stage;
        button.Interactable = true;
        textStageScore.Text = $"{stage.needPoints}";
        imgItemIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(stage.reward[0].id, false), IconSide, IconSide);
        textItemCount.Text = $"x{stage.reward[0].count}";
        RefreshState();
    }

    public void RefreshState()
    {
        // Claimed is tested before the score, because a claimed stage can still satisfy the score
        // test. Reaching needPoints exactly unlocks; with no Standing the comparison with null is
        // false, so the stage is Locked.
        state = MergeContestModel.IsClaimed(itemTbData!) ? StageRewardState.Claimed
            : MergeContestModel.Standing?.Score >= itemTbData!.needPoints ? StageRewardState.Unlocked
            : StageRewardState.Locked;
        SetItemByState();
    }

    /// <summary>For whoever works on its look: it glows as if its reward waited, until <see cref="TestStop"/>.</summary>
    public void Test()
    {
        bgHighLight.Active = true;
        DoScaleAnim(true);
    }

    public void TestStop() => DoScaleAnim(false);

    protected override void OnCreated() => button.Clicked += OnBtnClickHandler;

    protected override void OnDisabled() => DoScaleAnim(false);

    void SetItemByState()
    {
        bool waits = state == StageRewardState.Unlocked;
        (bg.Active, bgHighLight.Active, claimedMark.Active) = (!waits, waits, state == StageRewardState.Claimed);
        // Reads claimedMark.Active, so it has to follow the assignment above.
        foreach (Image image in (ReadOnlySpan<Image>)[bg.Get<Image>()!, imgItemIcon])
        {
            if (claimedMark.Active) image.SetToGrayMode();
            else image.SetToNormalMode();
        }

        DoScaleAnim(waits);
    }

    void DoScaleAnim(bool enable)
    {
        // Old tweens are killed first, or two sets would drive the same transforms; the scale
        // returns to 1 because a killed beat can stop halfway.
        turning?.Kill();
        scaleSequence?.Kill();
        Transform icon = imgItemIcon.Transform;
        icon.LocalScale = Vector3.One;
        if (!enable) return;
        turning = Tweens.To(() => 0f, angle => highLight.LocalEuler = new(0, 0, angle), -360, TurnTime).SetEase(Ease.Linear).SetLoops(-1);
        scaleSequence = Tweens.Sequence();
        // Each beat lasts 0.35 + 0.15 = 0.5 seconds, so two beats and the pause of 1 second make a
        // loop of 2 seconds.
        for (int beat = 0; beat < 2; beat++)
            scaleSequence.Append(icon.ScaleTo(1.2f, 0.35f).SetEase(Ease.Linear)).Append(icon.ScaleTo(1, 0.15f).SetEase(Ease.Linear));
        scaleSequence.AppendInterval(1).SetLoops(-1);
    }

    void OnBtnClickHandler()
    {
        if (state != StageRewardState.Unlocked)
        {
            Debug.Log($"你点击的奖励不可领取,state:{state}");
            return;
        }

        Debug.Log("你点击了:" + JsonHelper.ToJson(itemTbData));
        // Switched off before the claim starts, so that a second press cannot start another; Init
        // switches it on again.
        button.Interactable = false;
        Object.GetAbove<MergeContestStageReward>()!.ClaimStageReward();
    }
}
