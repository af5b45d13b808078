namespace Ravok.HomeServer;

public sealed partial class Player
{
    static readonly Kept<Data.UserGuildPrivateData> guildPast = new("guild-past");

    /// <summary>Null without one.</summary>
    public Guild? Guild => Guilds.Find(World, Glance.Card.GuildId);

    /// <summary>Which guild the player left last, when and why.</summary>
    public Data.UserGuildPrivateData GuildPast => guildPast.Of(this);

    partial void AddGuild(Data.PlayerData shown)
    {
        if (Guild?.Base is { } guild) (shown.GuildName, shown.GuildIcon) = (guild.Name, guild.Icon);
    }
}
