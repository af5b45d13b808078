using System.Globalization;

namespace Ravok.Game;

// How single kinds of objects of the village look as their state changes.
public sealed partial class MapObject
{
    /// <summary>The effect of a chest's first purchase while it runs.</summary>
    public Sequence? buyTreasureChestSeq;

    SceneObject? buyTreasureChestEffect;

    /// <summary>The chest keeps its closed look until the light of its purchase has shown it.</summary>
    bool isFirstBuyTreasureChest;

    /// <summary>One egg in the nest for each tap left.</summary>
    public void StartClickOutObjectDisplay() { }

    /// <summary>Invites a tap while there is one left.</summary>
    public void ChangeAnimaionWhenCanClickOutPut() { }

    public void InitTrophyBall() { }

    public void RefreshShowTrophyBallIcon() { }

    public void RefreshTrophyBallData() { }

    public void ClearMapObject_TrophyBall() { }

    /// <summary>Remembers where the ball floats.</summary>
    public void SaveTrophyBallCacheData()
    {
        Vector3 place = Transform.LocalPosition;
        LocalDBMgr.SetString(Data.OnlyID.ToString(CultureInfo.InvariantCulture), string.Create(CultureInfo.InvariantCulture, $"({place.X}, {place.Y}, {place.Z})"));
    }

    public void ShowInitLockEffect() { }

    public void InitTreasureChest() { }

    public void RecycleTreasureChestEffect() { }

    public void SetIsFirstBuyTreasureChest(SceneObject effect)
    {
        buyTreasureChestEffect = effect;
        isFirstBuyTreasureChest = true;
    }

    public void OpenBoughtTreasureChest()
    {
        if (!isFirstBuyTreasureChest || Data is null) return;
        isFirstBuyTreasureChest = false;
        InitTreasureChest();
    }

    public void RecycleBuyTreasureChestEffect()
    {
        VFXMgr.RecycleVFXInstance(buyTreasureChestEffect);
        buyTreasureChestEffect = null;
    }

    public void RefreshMainMiracleIdleAnime() { }

    public void RefreshBranchMiracheIdleAnime() { }

    public void InitMainMiracleCanExlporeTip(bool canExplore) { }

    public void RefreshMainMiracleCanExlporeTip(bool isShow) { }

    public void InitSecondaryMiracleBlockTip(bool isShow) { }

    public void RefreshSecondaryMiracleLightEffectTip(bool isShow) { }

    public void RecycleSecondaryMiracleLightEffectTip() { }

    /// <summary>It can be fed to something the player knows.</summary>
    public bool IsFeedItemAndNeedPlayBreathAnim() => Data.IsSecondaryMiracle && MapMgr.IsExitUpgradeMapObject(Data.Id);

    public void PlayBreathAnim4FeedItem() { }

    public void RefreshUnionIcon() { }

    public void UpdateFlyingObject() { }

    public void AddAndPlayLandingEffect() { }

    public void AddTrailEffect() { }

    public void AddFeedTrailEffect() { }

    public void RemoveTrailEffect() { }

    /// <summary>Shows how often it can still be used.</summary>
    public void RefreshRemainingTimes() { }
}
