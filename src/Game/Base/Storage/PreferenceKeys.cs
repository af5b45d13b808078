/*
 * Names preference entries. PlayerProfile builds its keys from a member's name, not its number,
 * with the user id added for HaveAccountKey, as in SettingData_42, so renaming a member loses
 * sight of values already saved.
 */
namespace Ravok.Game;

/// <summary>Preferences that belong to the device.</summary>
public enum NoAccountKey
{
    PlayerAccountData = 0,
    Version = 1,
    DebugAccountConfig = 2,
    RecruitmentTip = 3,
    RecruitmentNotificationTip = 4,
    RecruitmentShopToggleFlag = 5,
    RecruitmentShopToggleFlagTimer = 6,
}

/// <summary>Preferences that belong to an account.</summary>
public enum HaveAccountKey
{
    MuseumUnlockAnimationData = 0,
    SettingData = 1,
    InitGuildRecruitTime = 2,
    /// <summary>
    /// Holds the language choice that SaveGuildCommendCountry writes as an int, not a time.
    /// </summary>
    InitGuildRecommendTime = 3,
    MailCacheData = 4,
    ObjectTip = 5,
    BlindBoxTip = 6,
    CombatRecord = 7,
    ChapterFreeRewardList = 8,
    ChapterDiamondRewardList = 9,
    TaskTrackIndex = 10,
    MergeTip = 11,
    LevelUpTip = 12,
    BeAttackTip = 13,
    CustomizeActivityRedDotCheck = 14,
    LotteryExtraTip = 15,
    GameAnlysis = 16,
    ChapterTaskCache = 17,
    TombstonePlace = 18,
    SaleTimeStampOut = 19,
    GuildTaskGuildRank = 20,
    MonthCardTimeOutUIHasOpened = 21,
}
