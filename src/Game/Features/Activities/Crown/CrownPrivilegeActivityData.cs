/*
 * Stores only which levels' gifts were taken. The crown's level and points are read from
 * PlayerModel at each call, so the answers follow a purchase without a reload.
 */
namespace Ravok.Game;

/// <summary>The crown levels whose gifts the player has taken.</summary>
public sealed class CrownPrivilegeActivityData() : CustomizeActivityLabelItemData(TextTitle)
{
    const int TextTitle = 226000007;

    public HashSet<int> ReceivedLevel { get; } = [];

    public bool Activated => PlayerModel.GameData.CrownExp >= 1 || PlayerModel.GameData.CrownLevel > 0;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.CrownPrivilege;

    public override int GetRedDot() => GetCanClaimRewardLevels().Count;

    /// <summary>
    /// At crown level 3 with level 1 taken, 2 and 3 remain, and the red dot counts 2.
    /// </summary>
    public List<int> GetCanClaimRewardLevels() =>
        [.. TableDataMgr.GetAllCrownTableData().Select(row => row.id).Where(level => level >= 1 && Unlocked(level) && !Received(level))];

    public bool Received(int level) => ReceivedLevel.Contains(level);

    public bool Unlocked(int level) => PlayerModel.GameData.CrownLevel >= level;
}
