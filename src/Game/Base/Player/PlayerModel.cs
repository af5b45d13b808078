namespace Ravok.Game;

/// <summary>The local player: numbers, account, and the place through which features change them.</summary>
public sealed partial class PlayerModel : IModel
{
    /// <summary>After every change of the player's supplies.</summary>
    public static Action? Event_OnSuppliesChanged;
    public static Action? Event_OnAvatarUrlChanged;
    public static Action? Event_OnNickNameChanged;

    static PlayerModel() => StaticState.OnReset(() =>
    {
        Event_OnSuppliesChanged = Event_OnAvatarUrlChanged = Event_OnNickNameChanged = null;
        GameData = new();
        AccountData = new();
        ModifyNameDiamond = 0;
    });

    public static PlayerGameData GameData { get; private set; } = new();

    /// <summary>The account on this device; the same object for the whole run.</summary>
    public static PlayerAccountData AccountData { get; private set; } = new();

    /// <summary>Diamonds for a nickname once the free change is used.</summary>
    public static int ModifyNameDiamond { get; private set; }

    public void Initialize()
    {
        MapMgr.Event_BaseCampLevelUp += Event_BaseCampLevelUpHandler;
        MonthCardModel.Event_OnPurchaseMonthCard += Event_PurchaseCompleteHandler;
        MonthCardModel.Event_MonthCardExpiration += Event_MonthCardExpirationHandler;
    }

    public void InitializeGameData() => LoadServerData(LaunchMgr.LoginData);

    public void InitializeDependentData() { }

    /// <summary>Drops the player's numbers; the account stays.</summary>
    public void Clear() => GameData.ResetGameData();

    public void OnManualDisconnected() => Clear();

    public static void OnManualReconnection(Network.GetLoginDataResponse? serverData) => LoadServerData(serverData);

    public static void LoadServerData(Network.GetLoginDataResponse? serverData)
    {
        if (serverData?.Base is not { } player)
        {
            Debug.LogError("从服务器拿到的玩家基础数据为null");
            return;
        }

        GameData.LoadGameDataFromServer(serverData);
        AccountData.nickName = player.Nickname;
        AccountData.avatarUrl = player.Avatar;
        AccountData.avatarId = (int)player.CurrentAvatar;
        ModifyNameDiamond = TableDataMgr.GetConstById(Config.Define.Set1801);
        PlayerProfile.SaveAccountData();
    }

    /// <summary>Called by <see cref="ComUtil.ModifySupplies(Data.Variable, int, bool)"/>; features go through that.</summary>
    public static void ModifyPlayerData(Data.Variable supplies, int count, bool ceilingJudge)
    {
        if (count == 0) return;
        GameData.ModifyPlayerData(supplies, count, ceilingJudge, true);
        Event_OnSuppliesChanged?.Invoke();
    }

    /// <summary>The server has told an absolute value.</summary>
    public static void SetPlayerData(Data.Variable supplies, int count, bool isShowBarValueChangeAnim)
    {
        GameData.SetPlayerData(supplies, count, isShowBarValueChangeAnim);
        Event_OnSuppliesChanged?.Invoke();
    }

    /// <param name="basecampLevel">The new base camp's object id, which is also its house row.</param>
    static void Event_BaseCampLevelUpHandler(int basecampLevel)
    {
        if (TableDataMgr.TryGetSingleHouseTableData(basecampLevel, out HouseTableData? house)) GameData.ModifyGoldCeiling(house.goldLimit);
    }

    static void Event_PurchaseCompleteHandler() => GameData.OnPurchaseCompleteHandler(TimerMgr.TimestampSecond);

    static void Event_MonthCardExpirationHandler() => GameData.MonthCardExpirationHandler();
}
