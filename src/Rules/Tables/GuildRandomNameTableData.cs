namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class GuildRandomNameTableData : TableDataBase
{
    /// <summary>Unused; a guild name.</summary>
    [TextId(Optional = true)]
    public int guildName;
}
