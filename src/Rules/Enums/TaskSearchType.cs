namespace Ravok.Rules;

/// <summary>Where the "go" button of a task leads.</summary>
public enum TaskSearchType
{
    /// <summary>The target, else a lower level of it, else the last object with the tag.</summary>
    Target = 1,

    /// <summary>Explains merging five; the same as <see cref="Target"/> once the player has switched that off.</summary>
    FiveMerge = 2,

    /// <summary>A lower level of the target, else the first object with the tag.</summary>
    Source = 3,
    MergeStone = 4,
    LowerLevel = 5,

    /// <summary>The level just below the target, else the target's page in the handbook.</summary>
    LevelBelow = 6,
    GoldMine = 7,
    Forest = 8,
    PlayOn = 10,
    AvatarButton = 11,
    Shop = 12,
    ShopButton = 13,
    DailyButton = 14,
    NoviceList = 15,
    OtherTasks = 16,
    BaseButton = 18,
    BattleButton = 19,
    GuildPost = 20,
    BattleButtonOblique = 21,
}
