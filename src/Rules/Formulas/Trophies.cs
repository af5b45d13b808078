namespace Ravok.Rules;

/// <summary>What battles do to the players' trophies.</summary>
public static class Trophies
{
    /// <summary>An opponent who has so many trophies more is worth one more.</summary>
    const int LeadOfOne = 25;

    /// <summary>
    /// Beating a better player brings more, and losing to him costs less. A defeat costs half of what a victory brings, so all who play climb.
    /// </summary>
    public static (Data.PVPUpdateTrophy Win, Data.PVPUpdateTrophy Lose) AtStake(DesignTables tables, int attacker, int defender)
    {
        int least = tables.Constant(Config.Define.Pvp1115), usual = tables.Constant(Config.Define.Pvp1116), most = tables.Constant(Config.Define.Pvp1114);
        int lead = (defender - attacker) / LeadOfOne;
        int won = Math.Clamp(usual + lead, least, most), lost = Math.Clamp(usual - lead, least, most) / 2;
        return (new() { AttackerUpdateTrophy = won, DefenderUpdateTrophy = -Math.Min(defender, won / 2) },
            new() { AttackerUpdateTrophy = -Math.Min(attacker, lost), DefenderUpdateTrophy = lost });
    }
}
