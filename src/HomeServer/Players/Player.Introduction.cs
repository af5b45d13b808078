namespace Ravok.HomeServer;

public sealed partial class Player
{
    public int Trophies => (int)battles.Peek(this).Trophy;

    /// <summary>The language that the player has chosen, or else the machine's.</summary>
    public LanguageTableData Language =>
        World.Tables.Get<LanguageTableData>((ushort)setting.Peek(this).Switch)
        ?? World.Tables.All<LanguageTableData>().First(row => row.gamerLevel.Contains(World.Options.Language));

    /// <summary>What others call the player.</summary>
    public string Name => Neighbours.Has(Id) ? NeighbourNames.Of(this) : Glance.Card.Nickname;

    /// <summary>The last second in which the player was at the game: now, while he is.</summary>
    public long LastSeen => Temper?.LastSeen(World.Now) ?? (IsOnline ? World.Now : Math.Max(LastVisit, seen.Peek(this).Time));

    /// <summary>What others get to see of the player.</summary>
    public Data.PlayerData Introduce()
    {
        Data.BaseData own = Glance.Card;
        long last = LastSeen;
        Data.PlayerData shown = new()
        {
            UserId = Id,
            Nickname = Name,
            Avatar = own.Avatar,
            CurrentAvatar = own.CurrentAvatar,
            Level = own.Level,
            CrownLevel = own.CrownLevel,
            GuildId = own.GuildId,
            MonthCard = own.MonthCardEndTime > World.Now,
            IsOnline = IsSeeded ? last == World.Now : IsOnline,
            OfflineTime = last,
            Trophy = (uint)Glance.Battles.Trophy,
        };
        AddGuild(shown);
        return shown;
    }

    partial void AddGuild(Data.PlayerData shown);
}
