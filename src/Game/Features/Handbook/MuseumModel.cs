namespace Ravok.Game;

/// <summary>The handbook of everything that the player has ever obtained.</summary>
public sealed class MuseumModel : IModel
{
    public const int MuseumKey_NoShow = 0, MuseumKey_Monster = 1, MuseumKey_Miracle = 2, MuseumKey_UnMiracle = 3, MuseumKey_DefensiveBuilding = 4;

    /// <summary>In place of a type: the overview of a category.</summary>
    public const int NoType = -1;

    const int Found = 13002, MiracleFound = 10712;
    const float LookTime = 0.5f, LookAtCreatureTime = 3;

    public static readonly IReadOnlyList<int> ShownCategories = [MuseumKey_Monster, MuseumKey_Miracle, MuseumKey_UnMiracle, MuseumKey_DefensiveBuilding];

    public static Action? Event_MuseumNeedPlayAnimationCountChanged;

    /// <summary>The object whose first appearance unlocked its entry.</summary>
    public static Action<int>? Event_NewItemMuseumUnlock;

    /// <summary>An entry and a type that the window marks; 0 for none.</summary>
    public static int MapCloudNeedMapObjectId, MapCloudNeedTypeId;

    static Dictionary<int, Dictionary<int, MuseumUI_TypeData>>? categories;

    static MuseumModel() => StaticState.OnReset(() =>
    {
        Event_MuseumNeedPlayAnimationCountChanged = null;
        Event_NewItemMuseumUnlock = null;
        categories = null;
        NeedPlayAnimation = 0;
    });

    /// <summary>By category, then by type, in the order of the table.</summary>
    public static Dictionary<int, Dictionary<int, MuseumUI_TypeData>> museumDict => categories ??= InitializeTableData();

    /// <summary>Unlocked entries that the player has not looked at.</summary>
    public static int NeedPlayAnimation { get; set; }

    static IEnumerable<MuseumUI_TypeData> ShownTypes => ShownCategories.SelectMany(category => museumDict[category].Values);

    /// <summary>The player has had the object at some time.</summary>
    public static bool IsUnlocked(int itemId) => GetEntry(itemId)?.IsUnLock == true;

    /// <summary>Whether the home board's land is open up to this block.</summary>
    public static bool MapIsUnlock(int mapId) => MergeSceneModel.ForestProgress >= mapId;

    public static MuseumUI_TypeData? GetTypeData(int itemTypeId)
    {
        foreach (Dictionary<int, MuseumUI_TypeData> category in museumDict.Values)
            if (category.TryGetValue(itemTypeId, out MuseumUI_TypeData? type)) return type;
        return null;
    }

    /// <summary>The chain that an object belongs to.</summary>
    public static MuseumUI_TypeData? GetTypeOf(int itemId) =>
        TableDataMgr.TryGetSingleMapObjectTableData(itemId, out MapObjectTableData? row) ? GetTypeData(row.objectType) : null;

    /// <summary>An object stands before the player, perhaps for the first time: that teaches him something.</summary>
    public static void TryUnlockMuseum(MapObject mapObject)
    {
        if (Unlock(mapObject.Data.Id) is not { } row) return;
        if (HaveTheMuseum(row.objectType, row.id)) mapObject.ShowTip(ObjectTipEnum.NewMapObjectTip, "");
        if (row.miracleShow)
        {
            UIMgr.ShowUI<GainNewMiracleUICtrl>(mapObject);
            GameAnalysisMgr.GameAnalysisMethod(MiracleFound, PlayerModel.GameData.Level);
        }

        if (row.handBookExp > 0) Teach(mapObject, row.handBookExp);
        TellOfUnlocked(row);
    }

    /// <summary>The same for what has come while the player is elsewhere: there is nothing to look at.</summary>
    public static void TryUnlockMuseum(int itemId)
    {
        if (Unlock(itemId) is not { } row) return;
        ComUtil.ModifySupplies(Data.Variable.Exp, row.handBookExp, true);
        TellOfUnlocked(row);
    }

    /// <summary>The handbook has a page for the object.</summary>
    public static bool HaveTheMuseum(int objectType, int id) => GetTypeData(objectType)?.IsMuseumShowItem(id) == true;

    /// <summary>Where the handbook shows an object, or another one of its level.</summary>
    public static (int Category, int ItemType, int Index) GetTypeAndItemIndexByItemId(int itemTypeId, int itemId)
    {
        int shown = GetSameLevelItemLow(itemTypeId, itemId);
        return GetTypeData(itemTypeId) is { } type && type.itemDataList.FindIndex(entry => entry.ItemId == shown) is >= 0 and var index
            ? (type.TableData.handbookType, itemTypeId, index) : (MuseumKey_Miracle, 0, 0);
    }

    /// <summary>The first object with a page that has the level of the one given; 0 when there is none.</summary>
    public static int GetSameLevelItemLow(int itemTypeId, int itemId) => TableDataMgr.TryGetSingleMapObjectTableData(itemId, out MapObjectTableData? row)
        ? GetTypeData(itemTypeId)?.itemDataList.Find(entry => entry.TableData.level == row.level)?.ItemId ?? 0 : 0;

    /// <summary>Where the first new entry stands; the creatures when there is none.</summary>
    public static (int Category, int ItemType, int Index) GetShowMuseumUIData() =>
        ShownTypes.FirstOrDefault(type => type.HaveNeedPlayUnLockAnimation()) is { } found
            ? (found.TableData.handbookType, found.ItemTypeId, found.itemDataList.FindIndex(entry => entry.NeedPlayAnimation))
            : (MuseumKey_Monster, NoType, 0);

    public static (int Total, int Claimed) GetMuseumTypeCount(int category) =>
        (museumDict[category].Values.Sum(type => type.itemDataList.Count), museumDict[category].Values.Sum(type => type.ClaimedCount));

    /// <summary>The highest unlocked object of a type; 0 when there is none.</summary>
    public static int GetMuseumTypeHighUnlockId(int itemTypeId) => GetTypeData(itemTypeId)?.itemDataList.FindLast(entry => entry.IsUnLock)?.ItemId ?? 0;

    /// <summary>The first level of a building of the base.</summary>
    public static MapObjectTableData? GetMappingLevelByTypeForDefensive(int itemType) =>
        TableDataMgr.TryGetSingleMapObjectTableData(itemType * 100 + 1, out MapObjectTableData? row) ? row : null;

    public static void LockTheMuseum(int itemId)
    {
        if (GetEntry(itemId) is not { } entry) return;
        entry.Lock();
        Event_MuseumNeedPlayAnimationCountChanged?.Invoke();
    }

    /// <summary>The window has begun to show a new entry: its gift is claimed.</summary>
    public static void PlayUnLockAnimation(MuseumUI_ObjectData data)
    {
        NeedPlayAnimation = Math.Max(0, NeedPlayAnimation - 1);
        Event_MuseumNeedPlayAnimationCountChanged?.Invoke();
        RequestReceiveMuseumReward(data.TableData);
    }

    public static void OnManualReconnection(Network.GetLoginDataResponse serverData) => LoadDataFromServer(serverData.Game?.Sign);

    void IModel.InitializeGameData() => LoadDataFromServer(LaunchMgr.LoginData?.Game?.Sign);

    /// <summary>Null when the entry was unlocked before, or there is none.</summary>
    static MapObjectTableData? Unlock(int itemId)
    {
        if (GetEntry(itemId) is not { IsUnLock: false, TableData: var row } entry) return null;
        GameAnalysisMgr.GameAnalysisMethod(Found, row.id);
        entry.Unlock();
        if (HaveTheMuseum(row.objectType, row.id)) NeedPlayAnimation++;
        return row;
    }

    static void TellOfUnlocked(MapObjectTableData row)
    {
        Event_MuseumNeedPlayAnimationCountChanged?.Invoke();
        Event_NewItemMuseumUnlock?.Invoke(row.id);
    }

    static MuseumUI_ObjectData? GetEntry(int itemId) => GetTypeOf(itemId)?.itemDataDict.GetValueOrDefault(itemId);

    /// <summary>A claim that is lost on its way does no harm: the next login finds the entry new again, and its gift unpaid.</summary>
    static void RequestReceiveMuseumReward(MapObjectTableData row)
    {
        Network.TapSignEvent claim = new() { Id = (uint)row.id };
        foreach (Article gift in row.handBookEnergy ?? []) claim.AddMaterial.Add(ComUtil.ConvertArticleToMaterial(gift));
        GameNetMgr.Send((int)Cmd.GameSerCmd.TapSign, claim, null, tag: "请求领取图鉴奖励", canRepeated: true);
    }

    static void LoadDataFromServer(Data.SignData? sign)
    {
        categories = InitializeTableData();
        foreach (MuseumUI_TypeData type in categories.Values.SelectMany(category => category.Values)) type.SetServerData(sign);
        NeedPlayAnimation = ShownTypes.Sum(type => type.itemDataList.Count(entry => entry.NeedPlayAnimation));
    }

    static Dictionary<int, Dictionary<int, MuseumUI_TypeData>> InitializeTableData()
    {
        MapCloudNeedMapObjectId = MapCloudNeedTypeId = 0;
        var book = ShownCategories.Append(MuseumKey_NoShow).ToDictionary(category => category, _ => new Dictionary<int, MuseumUI_TypeData>());
        foreach (ItemTypeTableData row in TableDataMgr.GetAllItemTypeTableData())
            book.GetValueOrDefault(Math.Max(MuseumKey_NoShow, row.handbookType))?.Add(row.id, new(row));
        return book;
    }

    /// <summary>The player has the experience at once; it is seen to fly when the object has been looked at.</summary>
    static void Teach(MapObject mapObject, int exp)
    {
        bool creature = mapObject.Data.IsMonster;
        Vector3 place = (creature ? mapObject.Transform : mapObject.topTransform ?? mapObject.Transform).Position;
        ExpComponentBar? bar = ComUtil.CurrentExpBar;
        if (bar.Alive()) bar.Expect(exp);
        ComUtil.ModifySupplies(Data.Variable.Exp, exp, true);
        TimerMgr.StartTimerWithTimeInterval(creature ? LookAtCreatureTime : LookTime, _ =>
        {
            if (bar.Alive()) bar.Receive(exp);
            if (GameMgr.CurrentState == GameState.MergeScene) AnimMgr.PlayMapToUISuppliesFlyAnim(new Article((int)Data.Variable.Exp, exp), place, true);
        }, compensation: true);
    }
}
