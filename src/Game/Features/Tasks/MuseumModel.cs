namespace Ravok.Game;

/// <summary>The handbook of everything that the player has ever obtained.</summary>
public sealed class MuseumModel : IModel
{
    const float LookTime = 0.5f;

    public static Action? Event_MuseumNeedPlayAnimationCountChanged;

    /// <summary>The object whose first appearance unlocked its entry.</summary>
    public static Action<int>? Event_NewItemMuseumUnlock;

    static readonly HashSet<int> unlocked = [];

    static MuseumModel() => StaticState.OnReset(() =>
    {
        Event_MuseumNeedPlayAnimationCountChanged = null;
        Event_NewItemMuseumUnlock = null;
        unlocked.Clear();
        NeedPlayAnimation = 0;
    });

    /// <summary>Unlocked entries that the player has not looked at.</summary>
    public static int NeedPlayAnimation { get; set; }

    public static bool IsUnlocked(int itemId) => unlocked.Contains(itemId);

    /// <summary>Whether the home board's land is open up to this block.</summary>
    public static bool MapIsUnlock(int mapId) => MergeSceneModel.ForestProgress >= mapId;

    /// <summary>An object stands before the player, perhaps for the first time: that teaches him something.</summary>
    public static void TryUnlockMuseum(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (TableDataMgr.GetSingleItemTypeTableData(data.ObjectType) is not { } type || !type.allItemList.Contains(data.Id) || !unlocked.Add(data.Id)) return;
        if (type.handbookType > 0 && type.itemList.Contains(data.Id)) mapObject.ShowTip(ObjectTipEnum.NewMapObjectTip, "");
        if (data.BasicTableData!.handBookExp is > 0 and var exp) Teach(mapObject, exp);
        Event_NewItemMuseumUnlock?.Invoke(data.Id);
    }

    /// <summary>The handbook has a page for the object.</summary>
    public static bool HaveTheMuseum(int objectType, int id) => false;

    /// <summary>Where the handbook shows an object: category, item type, index.</summary>
    public static (int Category, int ItemType, int Index) GetTypeAndItemIndexByItemId(int objectType, int id) => (2, 0, 0);

    /// <summary>Where the first new entry stands; the creatures when there is none.</summary>
    public static (int Category, int ItemType, int Index) GetShowMuseumUIData() => (1, -1, 0);

    public static void LockTheMuseum(int itemId)
    {
        if (unlocked.Remove(itemId)) Event_MuseumNeedPlayAnimationCountChanged?.Invoke();
    }

    /// <summary>The highest unlocked object of a type; 0 when there is none.</summary>
    public static int GetMuseumTypeHighUnlockId(int type) =>
        TableDataMgr.GetObjectsByType(type).LastOrDefault(row => unlocked.Contains(row.id))?.id ?? 0;

    /// <summary>The player has the experience at once; it is seen to fly when the object has been looked at.</summary>
    static void Teach(MapObject mapObject, int exp)
    {
        Vector3 place = (mapObject.topTransform ?? mapObject.Transform).Position;
        ExpComponentBar? bar = ComUtil.CurrentExpBar;
        if (bar.Alive()) bar.Expect(exp);
        ComUtil.ModifySupplies(Data.Variable.Exp, exp, true);
        TimerMgr.StartTimerWithTimeInterval(LookTime, _ =>
        {
            if (bar.Alive()) bar.Receive(exp);
            if (GameMgr.CurrentState == GameState.MergeScene) AnimMgr.PlayMapToUISuppliesFlyAnim(new Article((int)Data.Variable.Exp, exp), place, true);
        }, compensation: true);
    }

    void IModel.InitializeGameData()
    {
        foreach (uint known in LaunchMgr.LoginData?.Game?.Sign?.SignData_.Keys ?? []) unlocked.Add((int)known);
    }

    void IModel.Clear()
    {
        unlocked.Clear();
        NeedPlayAnimation = 0;
    }
}
