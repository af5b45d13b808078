using static Config.PositionId;

namespace Ravok.Rules;

/// <summary>Who may do what in a guild, and how long its texts may be.</summary>
public static class GuildRules
{
    public const int Emblems = 16, LongestName = 16, LongestAnnouncement = 80, LongestRequest = 40;

    /// <summary>The hall beside the village: of a new guild, and of a player without one.</summary>
    public const int FirstHall = 600201;

    /// <summary>The guild post of the base; its level is the highest of a borrowed creature.</summary>
    public const int PostType = 4601;

    public const int PostLevelToBorrow = 2, SecondsBetweenRefills = 86400;

    const int ElderRow = 3, EliteRow = 4;

    /// <summary>Officers accept and refuse applicants, edit the guild and call for members.</summary>
    public static bool IsOfficer(Config.PositionId position) => position is President or VicePresident;

    public static bool MayRemove(Config.PositionId actor, Config.PositionId target) => IsOfficer(actor) && target != President;

    public static bool MayAppoint(Config.PositionId actor, Config.PositionId target, Config.PositionId position) =>
        MayRemove(actor, target) && (actor == President || !IsOfficer(position) && (target, position) != (VicePresident, Nil));

    /// <summary>How many members may hold a position; null where a new holder replaces the old one, or where there is no limit.</summary>
    public static int? Quota(DesignTables tables, Config.PositionId position) => position switch
    {
        Elder => tables.Need<GuildPositionTableData>(ElderRow).number,
        Elite => tables.Need<GuildPositionTableData>(EliteRow).number,
        _ => null,
    };

    /// <summary>Lower numbers stand higher.</summary>
    public static int Priority(Config.PositionId position) => position switch
    {
        President => 0,
        VicePresident => 1,
        Elder => 2,
        Elite => 3,
        Nil => 4,
        _ => int.MaxValue,
    };

    public static bool IsMetBy(this Data.GuildJoinCondition condition, int level) =>
        condition.Join == Data.GuildJoin.Nil || condition.Join == Data.GuildJoin.Level && level >= condition.Level;

    public static int FreeLoans(DesignTables tables, bool monthCard) =>
        tables.Constant(Config.Define.Guild1441) + (monthCard ? tables.Constant(Config.Define.MonthCard411) : 0);
}
