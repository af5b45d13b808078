using System.Globalization;

namespace Ravok.Game;

// What players see of items: their bars, descriptions and the popup of new ones.
public static partial class ComUtil
{
    /// <summary>The bars on screen: where flying rewards land.</summary>
    public static GoldBarComponent? CurrentGoldBar;
    public static WaterBarComponent? CurrentWaterBar;
    public static DiamondBarComponent? CurrentDiamondBar;
    public static APBarComponent? CurrentApBar;
    public static BreakThroughBarComponent? CurrentBreakThroughBar;
    public static FightTicketBarComponent? CurrentFightTicketBar;
    public static LotteryTicketBarComponent? CurrentLotteryTicketBar;
    public static ExpComponentBar? CurrentExpBar;

    const int DescriptionWidth = 300;

    static readonly Dictionary<int, ObjectInfo> objectInfoDic = [];
    static readonly Dictionary<int, PuppetData> skeletonDic = [];

    static LanguageTableData? languageOfInfos;

    /// <summary>Made once an id and language, in which it names the item.</summary>
    public static ObjectInfo GetMapObjectInfo(int id)
    {
        if (languageOfInfos != SettingModel.CurrentLanguage) objectInfoDic.Clear();
        languageOfInfos = SettingModel.CurrentLanguage;
        return objectInfoDic.TryGetValue(id, out ObjectInfo? known) ? known : objectInfoDic[id] = new(id);
    }

    /// <summary>How long each clip of a puppet is.</summary>
    public static SkeletonAnimationTime? GetSkeletonAnimationTime(PuppetData? skeletonData) =>
        PoolMgr_SkeletonAnimationTime.GetSkeletonAnimationTime(skeletonData);

    /// <summary>The puppet that a board object is seen as; null when it is a plain picture.</summary>
    public static PuppetData? GetMapObjectSkeleton(int id)
    {
        if (skeletonDic.TryGetValue(id, out PuppetData? known)) return known;
        if (ResMgr.Load<SceneObject>(id.ToString(CultureInfo.InvariantCulture))?.GetBelow<PuppetRenderer>()?.Data is not { } found) return null;
        return skeletonDic[id] = found;
    }

    /// <summary>Opens the description of an item; nothing for an unknown id.</summary>
    public static void ShowItemDetailUI(int id)
    {
        if (TableDataMgr.TryGetSingleMonsterTableData(id, out _)) MonsterMsgUICtrl.ShowAlone(id);
        else if (IsSupplies(id) || TableDataMgr.TryGetSingleMapObjectTableData(id, out _)) UIMgr.ShowUI<ItemDetailUICtrl>((object)id);
    }

    /// <summary>Tells in a bubble what an item is; null for an unknown id, and for a creature, whose details open instead.</summary>
    /// <param name="der">1 above the place, -1 below it.</param>
    public static MessageDialogueWindow? ShowItemMsgUpDown(int id, Vector3 postion, int der)
    {
        if (TableDataMgr.TryGetSingleMonsterTableData(id, out _))
        {
            UIMgr.ShowUI<MonsterMsgUICtrl>(TableDataMgr.GetSingleMapObjectTableData(id));
            return null;
        }

        int text = TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? thing) ? thing.describe
            : TableDataMgr.TryGetSingleVariableTableData(id, out VariableTableData? supplies) ? supplies.describe : 0;
        return text == 0 ? null : PoolMgr_MessageDialogueWindow.GetDialogueWindow(postion, der, L10Mgr.GetText(text), DescriptionWidth, true);
    }

    /// <summary>Shows what the server has granted.</summary>
    public static void ShowGainNewObjectUI(Data.RewardData? rewardData, Action? callback)
    {
        List<Article> gained = [];
        if (rewardData != null)
        {
            foreach ((uint id, uint count) in rewardData.AirStorage?.List ?? []) gained.Add(new((int)id, (int)count));
            foreach ((uint id, int count) in rewardData.MaterialMap)
                if (count > 0) gained.Add(new((int)id, count));
            foreach (var kind in rewardData.Monster.GroupBy(added => added.Monster.MonsterId)) gained.Add(new((int)kind.Key, kind.Count()));
            int strength = (int)rewardData.Monster.Sum(added => added.AddAp);
            if (strength > 0)
            {
                if (gained.Find(article => article.id == (int)Data.Variable.Ap) is { } known) known.count += strength;
                else gained.Add(new((int)Data.Variable.Ap, strength));
            }
        }

        ShowGainNewObjectUI(gained, callback);
    }

    /// <summary>Shows the popup of new items.</summary>
    public static void ShowGainNewObjectUI(List<Article> rewarData, Action? callback)
    {
        Debug.Log($"新获得了物品:{Serialize(rewarData)}");
        UIMgr.ShowUI<GainNewObjectUICtrl>()?.RefreshUI(rewarData, callback);
    }

    public static void ShowGainNewObjectUI(Article article, Action? callback) => ShowGainNewObjectUI([article], callback);
}
