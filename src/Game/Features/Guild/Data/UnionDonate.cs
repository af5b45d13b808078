namespace Ravok.Game;

/// <summary>What the player has borrowed from the guild, and may still lend. Times are seconds of server time.</summary>
public sealed class UnionDonate : DataFactory<UnionDonate, Data.DonateSoldiersData>
{
    /// <summary>Free loans that are left.</summary>
    public uint DonateTimes;
    public long DonateTimesResetTime;

    /// <summary>The end of the player's own request.</summary>
    public long DonateExpireTime;
    public Data.SoldiersUseType UseType;

    /// <summary>The borrowed creature; level 0 is none.</summary>
    public uint HeroType, HeroLevel;

    public override UnionDonate ConstructData(Data.DonateSoldiersData data) => new()
    {
        DonateTimes = data.DonateTimes,
        DonateTimesResetTime = data.DonateTimesResetTime,
        DonateExpireTime = data.DonateExpireTime,
        UseType = data.Use,
        HeroType = data.Type,
        HeroLevel = data.Level,
    };
}
