using static Data.Variable;

namespace Ravok.Game;

/// <summary>What nearly every feature calls: supplies and their costs, texts of numbers and times, rewards, records for the server.</summary>
public static partial class ComUtil
{
    /// <summary>The player asked not to be reminded of diamond costs again; until the program ends.</summary>
    public static bool USEGEM_TIP;

    /// <summary>A cost that the player cannot pay is shown in this colour.</summary>
    public static readonly Color InsufficientSuppliesColor = new(0xE3 / 255f, 0x57 / 255f, 0x4D / 255f);

    /// <summary>Tells a currency or resource from a board object or another item.</summary>
    public static bool IsSupplies(int id) => Enum.IsDefined((Data.Variable)id);

    /// <summary>How much of it the player has; 0 for what is not counted here.</summary>
    public static int GetSuppliesValue(Data.Variable supplies)
    {
        PlayerGameData player = PlayerModel.GameData;
        return supplies switch
        {
            Money => player.Gold,
            Diamond => player.Diamond,
            Exp => player.Exp,
            Pvppoints => player.PvpScore,
            CrownExp => player.CrownExp,
            BreakthroughMaterial => player.BreakThroughStone,
            FightTicket => player.FightTicket,
            Ap => player.ActionPower,
            LotteryTicket => player.LotteryTicket,
            NormalCloth => player.NormalCloth,
            HighCloth => player.HighCloth,
            Brick => player.Brick,
            Fudge => player.Fudge,
            Pearl => player.Pearl,
            HolyWater => player.HolyWater,
            IronBlock => player.IronBlock,
            HerbMedicine => player.HerbMedicine,
            AncientBooks => player.AncientBooks,
            ChickenLegs => player.ChickenLegs,
            Bolt => player.Bolt,
            _ => 0,
        };
    }

    public static bool AreSuppliesSufficient(Data.Variable supplies, int expendCount) => GetSuppliesValue(supplies) >= expendCount;

    public static bool AreApSufficient(int expendCount) => AreSuppliesSufficient(Ap, expendCount);

    /// <inheritdoc cref="ModifySupplies(Data.Variable, int, bool)"/>
    public static bool ModifySupplies(Article supplies, bool ceilingJudge) => ModifySupplies((Data.Variable)supplies.id, supplies.count, ceilingJudge);

    /// <summary>Adds to the player's supplies (or spends, when negative). False only when the gold ceiling cut or refused an addition.</summary>
    public static bool ModifySupplies(Data.Variable supplies, int count, bool ceilingJudge)
    {
        int before = GetSuppliesValue(supplies);
        switch (supplies)
        {
            case Money:
                if (count >= 1 && ceilingJudge)
                {
                    int room = PlayerModel.GameData.GoldCeiling - before;
                    if (room <= 0) return false;
                    if (count > room)
                    {
                        PlayerModel.ModifyPlayerData(Money, room, true);
                        return false;
                    }
                }

                PlayerModel.ModifyPlayerData(Money, count, true);
                break;
            case Diamond or LotteryTicket:
                PlayerModel.ModifyPlayerData(supplies, count, true);
                break;
            case GuildCurrency:
                break;
            case MergeCompetitionPoints:
                MergeContestModel.AddScore(count);
                break;
            case Nil or ActivityPoints or RecruitPoints or GuildTaskPoints or Max:
                ReportUnused(supplies);
                break;
            default:
                if (IsSupplies((int)supplies)) PlayerModel.ModifyPlayerData(supplies, count, ceilingJudge);
                else ReportUnused(supplies);
                break;
        }

        Debug.LogI($"改变物资：{supplies}；变更前数量：{before}；变更数量：{count}；变更后数量：{GetSuppliesValue(supplies)}", "物资变更");
        return true;
    }

    /// <summary>What the missing amount costs in diamonds; 0 for what diamonds do not buy.</summary>
    public static int GetSuppliesDiamondCost(Data.Variable supplies, int count)
    {
        if (!HasDiamondPrice(supplies)) Debug.LogError($"物资转换钻石相关代码没有补充,对应物资：{supplies}");
        return Prices.Supplies(TableDataMgr.Tables, (int)supplies, count);
    }

    /// <summary>Diamonds can make up for a shortfall of it.</summary>
    public static bool HasDiamondPrice(Data.Variable supplies) =>
        supplies is Money or FightTicket or >= NormalCloth and <= Brick or >= Fudge and <= Bolt;

    static void ReportUnused(Data.Variable supplies) => Debug.LogError($"使用了暂未使用得物资：{supplies}");
}
