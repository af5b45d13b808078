namespace Ravok.Game;

/// <summary>What happened to the player's guild.</summary>
public enum EUnionCode
{
    CreateOk = 1,
    ExitOk = 2,
    JoinOk = 5,
}

/// <summary>The player's guild, if there is one.</summary>
public sealed class UnionModel : IModel
{
    /// <summary>The building on the defence base of a player without a guild.</summary>
    const int EmptyBuilding = 600201;

    /// <summary>Code and payload.</summary>
    public static Action<EUnionCode, object?>? EventSys;

    static UnionModel() => StaticState.OnReset(() =>
    {
        EventSys = null;
        UnionData = null;
    });

    /// <summary>Null without a guild.</summary>
    public static Data.GuildData? UnionData { get; private set; }

    public static bool HasUnion => UnionData != null;

    /// <summary>The player may recruit members.</summary>
    public static bool HasRecruitPower => false;

    /// <summary>A lent hero waits for its first use.</summary>
    public static bool HasUnUsedDonateHero => false;

    public static int UnionIcon => (int)(UnionData?.BaseData.Icon ?? 0);

    public static int GetUnionBuildingId() => UnionData is { } guild ? (int)guild.BaseData.BuildingId : EmptyBuilding;

    /// <summary>The lent hero has fought: it is gone.</summary>
    public static void TryConsumeDonateHero() { }

    void IModel.Clear() => UnionData = null;

    /// <summary>Server time in seconds until which the player's request for a creature is open, and from which the guild may recruit again.</summary>
    public static long DonateExpireTime => 0;

    /// <inheritdoc cref="DonateExpireTime"/>
    public static long GuildNextRecruitTime => 0;

    public static void TryOpenApplyDonate() { }

    public static void ReqRecruit() { }

    /// <summary>A month card has begun: a member may lend more often today.</summary>
    public static void TryAddDonateTimesForOther() { }
}
