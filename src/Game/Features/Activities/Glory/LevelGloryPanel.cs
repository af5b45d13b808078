/*
 * Shows the level road and claims its gifts. Refresh sets the scroll position, the buy button and
 * the claim button from the glory data, while the scroll view asks for rows by index as it needs
 * them. The claim button and the cells lead to the same request, which takes no level: the
 * server's answer says how far each track is now claimed, and the model stores that.
 */
namespace Ravok.Game;

/// <summary>The road of levels with its two tracks of gifts. One claim takes all that waits.</summary>
public sealed class LevelGloryPanel : CustomizeActivityPanel
{
    public const int TextNothingToClaim = 225000028, TextNeedsUnlock = 225000029, TextGiftsWait = 225000090;
    const int EventClaimed = 11403;

    static readonly Vector3 CrownBesideText = new(-191.3f, 201.6f, 0), CrownBesideButton = new(-228.8f, 201.6f, 0);

    [Authored] public Transform advanceGloryImage = null!;
    [Authored] public WidgetRect tipTrans = null!;
    [Authored] public Label advanceGloryText = null!, tipText = null!;
    [Authored] public Button buyGloryButton = null!, normalGloryButton = null!, tipButton = null!;
    [Authored] public APScrollView scrollView = null!;

    /// <summary>
    /// False without data too, since a comparison with null is false.
    /// </summary>
    public static bool AnyGiftWaits => CustomizeActivityModel.LevelGloryData?.GetRedDot() > 0;

    static IReadOnlyList<LevelGloryRewardTableData> Rows => TableDataMgr.GetAllLevelGloryRewardTableData();

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        var glory = (LevelGloryActivityData)labelData;
        scrollView.Refresh(Rows.Count);
        // Scrolls to the last free gift taken, reckoning one row per level: if the rows begin at
        // level 2 and 5 is taken, that is index 3. With nothing taken the result is negative and
        // is clamped to the first row.
        if (Rows.Count > 0) scrollView.MoveToTargetPosition(Math.Clamp(glory.NormalReceivedLevel - Rows[0].unlockLevel, 0, Rows.Count - 1), true);
        tipTrans.Object.Active = false;
        buyGloryButton.Object.Active = !glory.Activated;
        advanceGloryText.Object.Active = glory.Activated;
        // The crown moves because the text and the buy button replace each other.
        advanceGloryImage.LocalPosition = glory.Activated ? CrownBesideText : CrownBesideButton;
        normalGloryButton.Get<Image>()!.Material = AnyGiftWaits ? null : ComUtil.GreyMaterial;
    }

    protected override void OnCreated()
    {
        buyGloryButton.Clicked += () => UIMgr.ShowUI<LevelGloryBuyUICtrl>();
        normalGloryButton.Clicked += OnNormalGloryButtonClick;
        tipButton.Clicked += OnTipButtonClick;
        scrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<LevelGloryItem>()!.Refresh(Rows[index]);
        // The clicked cell is ignored, as a claim is never for one gift.
        scrollView.Event_OnCreateScrollViewItem += row =>
            row.Get<LevelGloryItem>()!.Event_LevelGloryItemBeClick += _ => RequestReceiveLevelGloryReward().Forget();
        // Comes after both subscriptions, so that rows created from here on find their handlers.
        scrollView.Initialize(false);
    }

    protected override void Update()
    {
        // A press outside the open tip dismisses it; one inside leaves it.
        if (Input.PointerPressed && tipTrans.Object.Active && !ComUtil.JudgeClickTheSpecifiedPosition(tipTrans)) AnimMgr.PlayDialogAnimation_Hide(tipTrans);
    }

    static void OnNormalGloryButtonClick()
    {
        if (AnyGiftWaits) RequestReceiveLevelGloryReward().Forget();
        else Toast.Say(TextNothingToClaim);
    }

    static async Task RequestReceiveLevelGloryReward()
    {
        var reply = await GameNetMgr.SendAsync<Network.GetLevelGloryRewardResponse>((int)Cmd.GameSerCmd.GetLevelGloryReward, null);
        // Without a successful reply, or if the reward is not accepted, the stored levels stay as
        // they were and the gifts still count as waiting.
        if (reply is not { successful: true, responseData: { } claimed } || !ActivityUtil.Receive(claimed.Reward)) return;
        CustomizeActivityModel.ReceiveReward_LevelGlory(claimed);
        GameAnalysisMgr.GameAnalysisMethod(EventClaimed, (int)claimed.NormalRewardLevel);
    }

    void OnTipButtonClick()
    {
        tipTrans.Object.Active = true;
        AnimMgr.PlayDialogAnimation_Show(tipTrans);
        // Explains the state of the claim button by the same test that greys it.
        tipText.SetText(AnyGiftWaits ? TextGiftsWait : TextNothingToClaim);
    }
}
