namespace Ravok.HomeServer;

public sealed partial class Player
{
    /// <summary>What others get to see of the player.</summary>
    public Data.PlayerData Introduce()
    {
        Data.BaseData own = Glance.Card;
        return new()
        {
            UserId = Id,
            Nickname = own.Nickname,
            Avatar = own.Avatar,
            CurrentAvatar = own.CurrentAvatar,
            Level = own.Level,
            CrownLevel = own.CrownLevel,
            GuildId = own.GuildId,
            MonthCard = own.MonthCardEndTime > World.Now,
            IsOnline = own.IsOnline,
            OfflineTime = own.OfflineTime,
            Trophy = (uint)Glance.Battles.Trophy,
        };
    }
}
