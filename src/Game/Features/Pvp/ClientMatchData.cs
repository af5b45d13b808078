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
