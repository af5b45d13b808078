namespace Ravok.Game;

public enum RaffleType
{
    Normal = 0,

    /// <summary>Favours one kind, for a while.</summary>
    Special = 1,
}

/// <summary>One raffle: a tab of the raffle window.</summary>
public sealed class RaffleConfigData
{
    const int TextEveryday = 236000023;

    public readonly RaffleType type;

    /// <summary>The kind that it favours; 0 for none.</summary>
    public readonly int raffleHeroType;

    /// <summary>Milliseconds; -1 for never.</summary>
    public readonly long raffleEndTime = -1;
    public readonly int timerId = -1;

    readonly IList<Data.LanguageData> titles = [];
    readonly string plainName = "";

    /// <summary>The everyday raffle.</summary>
    public RaffleConfigData() { }

    public RaffleConfigData(Data.BackstageLotteryActivityData activity) : this((int)activity.MonsterType, "", activity.Base.EndTime) =>
        titles = activity.Base.Describe;

    /// <param name="name">For the languages in which it has no title.</param>
    public RaffleConfigData(int heroType, string name, long endTime)
    {
        (type, raffleHeroType, raffleEndTime, plainName) = (RaffleType.Special, heroType, endTime, name);
        if (raffleEndTime > TimerMgr.TimestampMillisecond) timerId = TimerMgr.StartTimerWithMillisecondTimestamp(raffleEndTime, _ => OnRaffleTimerEndHandler());
    }

    /// <summary>In the player's language of the moment.</summary>
    public string name => type == RaffleType.Normal ? L10Mgr.GetText(TextEveryday)
        : titles.FirstOrDefault(title => title.LanguageId == SettingModel.CurrentLanguage?.id)?.Title ?? plainName;

    /// <summary>The favoured creature as it can be won.</summary>
    public MapObjectTableData? HeroTableData => TableDataMgr.GetObjectsByType(raffleHeroType).FirstOrDefault(row => row.level == RaffleOdds.Grade);

    void OnRaffleTimerEndHandler()
    {
        RaffleModel.activityRaffleConfigs.Remove(this);
        UIMgr.GetUI<RaffleUICtrl>(true)?.RefreshRaffleTab();
    }
}
