namespace Ravok.Game;

// Walls, towers, traps and mines of the defence base.
public sealed partial class MapObject
{
    /// <summary>The object's receive button was pressed.</summary>
    public Action<MapObject>? Event_OnReceiveButtonClick;

    /// <summary>The fire, or the light of a new level, covers the body.</summary>
    public bool extinguishing, upgrading;

    /// <summary>The object whose ring this piece of wall belongs to.</summary>
    public MapObject? wallBelongMapObject;

    /// <inheritdoc cref="wallBelongMapObject"/>
    public MapObject? WallBelongMapObject { get => wallBelongMapObject; set => wallBelongMapObject = value; }

    /// <summary>How far a monster sees, in units.</summary>
    public float ViewRadius => (float)(Data.MonsterTableData?.viewRadius ?? 0);

    public void InitWall() { }

    /// <summary>Shows the sides that its neighbours ask for.</summary>
    public void SetWallPerformance() { }

    public void HideAllAround() { }

    public void ReductionWallOperateColor() { }

    public void SetLinkWallObject(MapGrid startObject, MapGrid endObject, float apla) { }

    public void SetLinkWallObjectForUI(MapGrid startObject, MapGrid endObject, int wallLinkDerEnum) { }

    public void ClearLinkWallObject() { }

    public bool IsBelongWall(MapObject wallMapObject) => false;

    public void RefreshSentryTowerSkeleton(int id) { }

    public void ReplaceSentryTowerSkeleton(int replaceId) { }

    public void RemoveSentryTowerSkeleton() { }

    public void HideWanderMonster() { }

    public void ShowWanderMonster() { }

    public void RefreshTrap() { }

    public void RefreshFixedOutPut() { }

    public void HideOutputReceiveItem() { }

    public void ShowCollectResourcesTimerTip() { }

    public void HideCollectResourcesTimerTip() { }

    public void InitUpgradeBuildingTip() { }

    public void RefreshUpgradeBuildingTip() { }

    public void ClearUpgradeBuildingTip() { }

    public void ShowBeAttackedFire() { }

    public void ShowBeLevelUp(int level) { }

    /// <summary>A sealed forest opens.</summary>
    public PuppetEntry? PlaySeallockUnlockAnimation() => skeletonAnimation?.Puppet.Play(0, "idle2", loop: false);

    public void ResetSeallockAnimation() => PlayIdleAnimation();

    void ClearAttackVariable() { }

    void ClearDefence() { }
}
