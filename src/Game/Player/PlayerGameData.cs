namespace Ravok.Game;

/// <summary>The local player's numbers, with an event for each kind. The server keeps the true ones; these mirror them.</summary>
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

    /// <summary>After every change of action points.</summary>
    public Action? Event_StrenghtChange;

    public int Gold { get; private set; }
    public int GoldCeiling { get; private set; }
    public int Diamond { get; private set; }

    /// <summary>Experience within the level.</summary>
    public int Exp { get; private set; }
    public int Level { get; private set; }
    public int MaxLevel { get; private set; }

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

    /// <summary>Action points; purchases and rewards may pass the ceiling.</summary>
    public int ActionPower { get; private set; }

    public void ModifyPlayerData(Data.Variable supplies, int count, bool ceilingJudge, bool isShowBarValueChangeAnim) => throw new NotImplementedException();

    public void SetPlayerData(Data.Variable supplies, int count, bool isShowBarValueChangeAnim) => throw new NotImplementedException();
}
