using static Network.Status;

namespace Ravok.HomeServer;

/// <summary>What a guild's name and settings must be like. Each check gives the refusal, or null.</summary>
static class GuildSettings
{
    /// <param name="own">The guild that is renamed: it may spell its name anew.</param>
    public static Network.Status? FaultOfName(World world, string name, Guild? own = null)
    {
        if (string.IsNullOrWhiteSpace(name) || name.Length > GuildRules.LongestName || name.Any(char.IsControl)) return GuildNameError;
        bool taken = Guilds.All(world).Any(guild =>
            guild.Key == own?.Key ? guild.Base.Name == name : guild.Base.Name.Trim().Equals(name.Trim(), StringComparison.OrdinalIgnoreCase));
        return taken ? GuildNameRepeated : null;
    }

    /// <summary>For texts that may have several lines.</summary>
    public static bool IsPlain(string text) => !text.Any(c => char.IsControl(c) && c != '\n');

    public static Network.Status? FaultOf(World world, Data.GuildBaseData wanted)
    {
        if (wanted.Announcement.Length > GuildRules.LongestAnnouncement || !IsPlain(wanted.Announcement)) return GuildAnnounceError;
        if (wanted.Icon is 0 or > GuildRules.Emblems) return GuildIconError;
        if (world.Tables.Get<LanguageTableData>((int)wanted.Language) is null) return GuildLanguageError;
        bool offered = wanted.Condition is { Join: Data.GuildJoin.Nil }
            || wanted.Condition is { Join: Data.GuildJoin.Level, Level: > 0 and var level }
                && world.Tables.All<GuildLimitTableData>().Any(row => row.condition == level);
        return offered ? null : ConfigError;
    }

    public static Network.Status? FaultOfPrice(Player player, int diamonds) => player.Held(Data.Variable.Diamond) < diamonds ? LessDiamond : null;

    /// <summary>Copies what officers may choose; name, hall and clocks are not among it.</summary>
    public static Data.GuildBaseData Take(Data.GuildBaseData wanted, Data.GuildBaseData settings)
    {
        (settings.Announcement, settings.Icon, settings.Language, settings.JoinMatch) = (wanted.Announcement, wanted.Icon, wanted.Language, wanted.JoinMatch);
        Data.GuildJoinCondition door = wanted.Condition;
        settings.Condition = new() { Refuse = door.Refuse, Apply = door.Apply, Join = door.Join, Level = door.Join == Data.GuildJoin.Level ? door.Level : 0 };
        return settings;
    }
}
