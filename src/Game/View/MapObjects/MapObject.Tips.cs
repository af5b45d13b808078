namespace Ravok.Game;

// Tips, icons, stars and bars over the object.
public sealed partial class MapObject
{
    const float HarvestTime = 1;

    /// <summary>Its stars, once it has been fed.</summary>
    public ObjectGradeStar? gradeStar;

    /// <summary>The timer of the harvest that runs; 0 for none.</summary>
    public int collectingTimerId;

    public bool IsCollectingAnimation { get; set; }

    public bool IsCollecting => collectingTimerId != 0;

    /// <summary>A tip is shown over the object.</summary>
    public bool ShowObjectTip => false;

    public bool IsMaxLv => TableDataMgr.GetSingleItemUpgradeTableData(Data.Id) is { targetProgress: 0, targetItem: 0 };

    public bool NeedShowSurvivalProgressbar => Data.naturalDeathTableData is not null && Data.SurvivalRemainTime > 0;

    /// <param name="str">The words of a <see cref="ObjectTipEnum.ObjectDragTip"/>.</param>
    public void ShowTip(ObjectTipEnum objectTipEnum, string str) { }

    public void HideTip() { }

    /// <summary>The tip that answers a tap.</summary>
    public void ClickEventShowTip() { }

    public void RefreshStoreIcon() { }

    public void HideStoreIcon() { }

    public void RefreshOutputIconItem() { }

    public void InitBlindBoxShowIcon() { }

    public void HideBlindBoxShowIcon() { }

    public void InitUpgrade() { }

    /// <returns>Seconds until the stars show the new state.</returns>
    public float RefreshUpgrade(float progress = 0) => 0;

    public void CloseUpgrade()
    {
        if (gradeStar.Alive()) gradeStar.Object.Active = false;
    }

    public void InitSpecialBall() { }

    public void UnfreezeSurvival() { }

    public void CloseSurvivalProgressBar() { }

    public void PlayDieAnimation() { }

    /// <summary>Ruins show that they hold something.</summary>
    public void PlayIdleAnim4Collect()
    {
        if (Data.CollectCurrentMount != 0) PlayIdle2Animation();
        else PlayIdleAnimation();
    }

    public void ChangeAnimaionWhenCanCollect() { }

    public void RefreshMsCollectRuinItem(bool hasAnimation) { }

    /// <summary>The ring that fills while the object is harvested.</summary>
    /// <returns>Seconds until it is full.</returns>
    public float ShowMsCollectAnimationItem() => HarvestTime;

    public void HideMsCollectAnimationItem() { }

    public void HideMSCollectProgressBar() { }

    public void ClearCollectTimer()
    {
        TimerMgr.Close(collectingTimerId);
        collectingTimerId = 0;
    }

    public void ShowApBubbles() { }

    public void HideApBubbles() { }

    public void InitSpecialTerrain(string name) { }

    public void ClearSpecialTerrain() { }
}
