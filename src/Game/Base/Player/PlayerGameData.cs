using static Data.Variable;

namespace Ravok.Game;

/// <summary>
/// The local player's numbers, with an event for each kind. The server keeps the true ones; these mirror them. All changes come through
/// <see cref="ComUtil.ModifySupplies(Data.Variable, int, bool)"/>.
/// </summary>
public sealed partial class PlayerGameData
{
    /// <summary>The change of action points made through <see cref="ModifyPlayerData"/>.</summary>
    public Action<int>? Event_OnActionPowerChanged;

    /// <summary>The new total.</summary>
    public Action<int>? Event_OnBreakthroughMaterialChanged;

    /// <summary>The change (the new total after <see cref="SetPlayerData"/>) and whether the bar animates.</summary>
    public Action<int, bool>? Event_OnGoldChanged;

    /// <summary>The new ceiling.</summary>
    public Action<int>? Event_OnGoldCeilingChanged;
    public Action<int>? Event_OnDiamondChanged;
    public Action<int>? Event_OnExpChanged;
    public Action<int>? Event_OnFightTicketChanged;
    public Action<int>? Event_OnTrophyChanged;
    public Action<int>? Event_OnLotteryTicketChanged;

    /// <summary>Which of the eleven common materials, and its change.</summary>
    public Action<Data.Variable, int>? Event_OnCommonMaterialChanged;

    /// <summary>Once for every level gained, always with 1: read <see cref="Level"/>.</summary>
    public Action<int>? Event_OnLevelChanged;

    /// <summary>Once for a change that gained levels, with their number.</summary>
    public Action<int>? Event_OnLevelChangedOnce;

    /// <summary>The change of crown experience.</summary>
    public Action<int>? Event_OnVipScoreChanged;

    long cumulativeOnlineTime_Login, onlineTimeStamp;

    public int Gold { get; private set; }
    public int GoldCeiling { get; private set; }
    public int Diamond { get; private set; }

    /// <summary>Experience within the level.</summary>
    public int Exp { get; private set; }
    public int Level { get; private set; }
    public int MaxLevel { get; private set; }

    /// <summary>The row of <see cref="Level"/>; null before the first login.</summary>
    public RoleLevelTableData? CurrentLevelTableData { get; private set; }

    /// <summary>Trophies.</summary>
    public int PvpScore { get; private set; }

    /// <summary>Crown experience within the crown level.</summary>
    public int CrownExp { get; private set; }
    public int CrownLevel { get; private set; }
    public int BreakThroughStone { get; private set; }
    public int FightTicket { get; private set; }
    public int LotteryTicket { get; private set; }
    public int ModifiedNameCount { get; private set; }
    public int NormalCloth { get; private set; }
    public int HighCloth { get; private set; }
    public int Brick { get; private set; }
    public int Fudge { get; private set; }
    public int Pearl { get; private set; }
    public int HolyWater { get; private set; }
    public int IronBlock { get; private set; }
    public int AncientBooks { get; private set; }
    public int HerbMedicine { get; private set; }
    public int Bolt { get; private set; }
    public int ChickenLegs { get; private set; }

    public static int CrownMaxLv => TableDataMgr.GetAllCrownTableData()[^1].id;

    public bool IsGoldReacheUpperLimit => Gold >= GoldCeiling;

    /// <summary>Seconds that the player has ever been online: the clock of what ages only while he plays.</summary>
    public int CumulativeOnlineTime => (int)(cumulativeOnlineTime_Login + TimerMgr.TimestampSecond - onlineTimeStamp);

    public void LoadGameDataFromServer(Network.GetLoginDataResponse loginData)
    {
        Data.BaseData player = loginData.Base;
        Data.MaterialData material = loginData.Game?.Material ?? new();
        ModifiedNameCount = (int)player.ModifyNicknameCount;
        Level = (int)player.Level;
        MaxLevel = LevelRules.MaxLevel(TableDataMgr.Tables);
        CurrentLevelTableData = TableDataMgr.GetSingleRoleLevelTableData(Level);
        PvpScore = (int)loginData.Trophy;
        CrownExp = (int)(material.Crown?.Exp ?? 0);
        CrownLevel = (int)(material.Crown?.Level ?? 0);
        Debug.LogD($"当前皇冠经验：{CrownExp}， 等级：{CrownLevel}");
        Diamond = material.Diamond;
        Exp = (int)material.Exp;
        Gold = (int)((material.Money?.Count ?? 0) + (material.Money?.Overflow ?? 0));
        GoldCeiling = (int)(material.Money?.Limit ?? 0);
        StartOnlineTime(loginData.Game?.Extend?.CumulativeOnlineTime ?? 0);

        foreach ((uint id, uint count) in material.Warehouse)
        {
            var supplies = (Data.Variable)id;
            if (supplies is BreakthroughMaterial) BreakThroughStone = (int)count;
            else if (supplies is Data.Variable.FightTicket) FightTicket = (int)count;
            else if (supplies is Data.Variable.LotteryTicket) LotteryTicket = (int)count;
            else AddCommonMaterial(supplies, (int)count);
        }

        InitStrengthDataFromServer(material.Ap ?? new());
    }

    public void UpdateOnlineDuration(Network.GetSaveIndexResponse data) => StartOnlineTime(data.CumulativeOnlineTime);

    /// <summary>Adds to one resource and raises its event. Gold and trophies never fall below 0.</summary>
    public void ModifyPlayerData(Data.Variable supplies, int count, bool ceilingJudge, bool isShowBarValueChangeAnim)
    {
        switch (supplies)
        {
            case Money:
                Gold = Math.Max(0, Gold + count);
                Event_OnGoldChanged?.Invoke(count, isShowBarValueChangeAnim);
                break;
            case Data.Variable.Diamond:
                Diamond += count;
                Event_OnDiamondChanged?.Invoke(count);
                break;
            case Data.Variable.Exp:
                AddPlayerExp(count);
                break;
            case Pvppoints:
                PvpScore = Math.Max(0, PvpScore + count);
                Event_OnTrophyChanged?.Invoke(count);
                break;
            case Data.Variable.CrownExp:
                AddExp(count);
                Event_OnVipScoreChanged?.Invoke(count);
                break;
            case BreakthroughMaterial:
                BreakThroughStone += count;
                Event_OnBreakthroughMaterialChanged?.Invoke(BreakThroughStone);
                break;
            case Data.Variable.FightTicket:
                FightTicket += count;
                Event_OnFightTicketChanged?.Invoke(count);
                break;
            case Ap:
                ModifySupplies_Strength(count, ceilingJudge);
                Event_OnActionPowerChanged?.Invoke(count);
                break;
            case Data.Variable.LotteryTicket:
                LotteryTicket += count;
                Event_OnLotteryTicketChanged?.Invoke(count);
                break;
            default:
                if (AddCommonMaterial(supplies, count)) Event_OnCommonMaterialChanged?.Invoke(supplies, count);
                break;
        }
    }

    /// <summary>Takes an absolute value of gold or trophies; other resources are left alone.</summary>
    public void SetPlayerData(Data.Variable supplies, int count, bool isShowBarValueChangeAnim)
    {
        if (supplies == Pvppoints) PvpScore = count;
        if (supplies != Money) return;
        Gold = count;
        Event_OnGoldChanged?.Invoke(count, isShowBarValueChangeAnim);
    }

    public void ModifyGoldCeiling(int value)
    {
        GoldCeiling = value;
        Event_OnGoldCeilingChanged?.Invoke(value);
    }

    /// <summary>Counts the change; the name itself lives in the account.</summary>
    public void ModifyName(string name) => ModifiedNameCount++;

    /// <summary>The numbers of a player who is not logged in. Ceilings, action points and subscribers stay.</summary>
    public void ResetGameData()
    {
        Gold = Diamond = Exp = 0;
        Level = 1;
        PvpScore = CrownExp = CrownLevel = 0;
        BreakThroughStone = FightTicket = LotteryTicket = ModifiedNameCount = 0;
        NormalCloth = HighCloth = Brick = Fudge = Pearl = HolyWater = IronBlock = AncientBooks = HerbMedicine = Bolt = ChickenLegs = 0;
        cumulativeOnlineTime_Login = onlineTimeStamp = 0;
    }

    void StartOnlineTime(long seconds)
    {
        cumulativeOnlineTime_Login = seconds;
        onlineTimeStamp = TimerMgr.TimestampSecond;
    }

    bool AddCommonMaterial(Data.Variable supplies, int count)
    {
        switch (supplies)
        {
            case Data.Variable.NormalCloth: NormalCloth += count; break;
            case Data.Variable.HighCloth: HighCloth += count; break;
            case Data.Variable.Brick: Brick += count; break;
            case Data.Variable.Fudge: Fudge += count; break;
            case Data.Variable.Pearl: Pearl += count; break;
            case Data.Variable.HolyWater: HolyWater += count; break;
            case Data.Variable.IronBlock: IronBlock += count; break;
            case Data.Variable.HerbMedicine: HerbMedicine += count; break;
            case Data.Variable.AncientBooks: AncientBooks += count; break;
            case Data.Variable.ChickenLegs: ChickenLegs += count; break;
            case Data.Variable.Bolt: Bolt += count; break;
            default: return false;
        }

        return true;
    }
}
