namespace Ravok.Game;

/// <summary>The opponent of the battle that is prepared or fought.</summary>
public sealed class ClientMatchData
{
    public string matchId = "";
    public Data.DefensiveData? map;
    public Data.PlayerData? player;
    public long time;
    public Data.PVPUpdateTrophy? winTrophy, loseTrophy;

    /// <summary>The creatures that the guilds have lent; 0 for none.</summary>
    public uint attackerReinforce, defenerReinforce;

    /// <summary>What can be taken from each building, by its own id.</summary>
    public IDictionary<uint, uint> plunderableGold = new Dictionary<uint, uint>();

    /// <summary>The own id of the building that holds a ticket; 0 for none.</summary>
    public uint lotteryBuild;

    public void Clear()
    {
        (matchId, map, player, time, winTrophy, loseTrophy) = ("", null, null, 0, null, null);
        attackerReinforce = defenerReinforce = lotteryBuild = 0;
        plunderableGold = new Dictionary<uint, uint>();
    }
}

/// <summary>One of the player's armies.</summary>
public sealed class ArmyItemData
{
    public int index;
    public List<int> armyUnitList = [];
}

// Whom the player fights, and with what.
public sealed partial class BattleModel
{
    public static readonly List<ArmyItemData> clientBattleArmy = [];
    public static int changeOpponentTimes;

    public static ClientMatchData CurrentMatchData { get; } = new();

    public static Data.BattlePlayback? CurrentReplayData { get; set; }

    public static void MatchPlayer(Network.MatchCommonResponse reply)
    {
        ClientMatchData match = CurrentMatchData;
        match.Clear();
        (match.map, match.player, match.time, match.winTrophy, match.loseTrophy) = (reply.Defensive, reply.Defender, reply.Time, reply.WinTrophy, reply.LoseTrophy);
        (match.attackerReinforce, match.defenerReinforce) = (reply.AttackerDonateSoldier, reply.DefendDonateSoldier);
        (match.plunderableGold, match.lotteryBuild) = (reply.PlunderableMap, reply.LotteryBuild);
    }

    public static void RefreshLineupUnit() { }

    public static Article CalcChangeOpponentCostByTimes() =>
        TableDataMgr.GetSingleRankTableDataByTrophy(ComUtil.GetSuppliesValue(Data.Variable.Pvppoints))!.replacementCost;

    public static void PVPSettlement(BattleType battleType, Network.RequestEndFightResponse reply) => changeOpponentTimes = 0;
}
