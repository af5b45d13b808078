/*
 * Holds the chests won in battle until the player picks a reward and the chest is placed on the
 * map. SelectChestReward opens the choice for the oldest chest, the window calls
 * OnSlectRewardOverHandler, and that claims the chest and decides what the player sees next.
 * Adding and claiming raise OnBattleChestDataChangeEvent, whereas loading at login fills the list
 * without it.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The chests that wait for the player to choose what is in them. Then they land in the village.</summary>
public sealed class BattleChestModel : IModel
{
    const int EventChestTaken = 13705, EventChestAtLevel = 10121;
    const float CameraSeconds = 0.2f;

    public static readonly List<BattleChest> battleChestList = [];

    /// <summary>With the name of what has changed them.</summary>
    public static Action<string>? OnBattleChestDataChangeEvent;

    /// <summary>Its place and not its view, which may show something else by the time the camera goes there.</summary>
    static Vector3? lastClaimedChestPlace;

    static BattleChestModel() => StaticState.OnReset(() =>
    {
        OnBattleChestDataChangeEvent = null;
        Forget();
    });

    /// <summary>The oldest, which is opened next.</summary>
    public static BattleChest? First => battleChestList.MinBy(chest => chest.uniqueId);

    public static void GetBattleChestFromServer()
    {
        if (LaunchMgr.LoginData?.Game?.Camp?.PlunderWarehouse?.Warehouse is not { } stored) return;
        Debug.LogD($"从服务获取到的战斗宝箱数据为{stored}");
        // Emptied first so that loading again does not double the chests; a login reply without a
        // warehouse leaves the list as it was.
        battleChestList.Clear();
        battleChestList.AddRange(stored.Select(entry => BattleChest.Of((int)entry.Key, entry.Value)));
        Debug.Log($"现有战斗宝箱:{battleChestList.Count}个");
    }

    public static void AddBattleChest(int uniqueId, Data.PlunderBox box)
    {
        Debug.Log($"添加战斗宝箱，唯一id:{uniqueId}, 宝箱{box}");
        battleChestList.Add(BattleChest.Of(uniqueId, box));
        RefreshBattleChestData(nameof(AddBattleChest));
    }

    public static void RefreshBattleChestData(string source)
    {
        Debug.Log($"刷新宝箱数据，来源：{source}");
        OnBattleChestDataChangeEvent?.Invoke(source);
    }

    public static void SelectChestReward()
    {
        if (First is { } chest) UIMgr.ShowUI<BattleChestRewardSelectUI>()?.ShowRewardCard(chest, OnSlectRewardOverHandler);
    }

    /// <param name="article">Null when the player has put the choice off.</param>
    public static void OnSlectRewardOverHandler(Article? article, BattleChest chest)
    {
        if (article is not null)
        {
            Debug.Log($"你为UniqueId:{chest.uniqueId}的宝箱：{chest.boxId}，选择了奖励{article.id}x{article.count}, "
                + $"选择索引：{chest.waitingSelectedReward.IndexOf(article)}, == {JsonHelper.ToJson(chest.selectedReward)}");
            // May fail for lack of room. The chest then stays in the list, so the check below
            // leads back to the attack window.
            ClaimBattleChest(chest);
        }

        // The camera moves only once the last chest is claimed. While others wait, or after the
        // choice was put off, the attack window opens.
        if (article is not null && battleChestList.Count == 0) MoveCamera2LastClaimedChest();
        else UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
    }

    public static void ClaimBattleChest(BattleChest chest)
    {
        // The selection window sets selectedReward before its callback; without it nothing is
        // claimed.
        if (chest.selectedReward is not { } reward) return;
        Vector3 pointer = ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(Input.PointerPosition, 0));
        // An empty Ground list means the chest found no place. Returning here leaves list, server
        // and tasks untouched, so the player can try again.
        if (ComUtil.AddMapObjectsToScene([new Article(chest.boxId, 1)], pointer).Ground is not [var placed, ..])
        {
            Toast.Say(Till.TextNoRoom);
            return;
        }

        // Has to happen before placed is converted for the message below, so that the conversion
        // sees the chest with its reward.
        placed.Data.AddToStock(reward);
        placed.InitBlindBoxShowIcon();
        lastClaimedChestPlace = MapMgr.GetWorld(placed.StaticPos);
        Network.ReceivePlunderBoxEvent claim = new() { Id = (uint)chest.uniqueId, AddObject = ComUtil.ConverMapObjectToObjectInfo(placed) };
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.ReceivePlunderBox, claim);
        GameAnalysisMgr.GameAnalysisMethod(EventChestTaken, chest.boxId);
        GameAnalysisMgr.GameAnalysisMethod(EventChestAtLevel, PlayerModel.GameData.Level);
        // Removed before the event, so listeners find the list without this chest. The server's
        // answer is not awaited.
        battleChestList.Remove(chest);
        RefreshBattleChestData(nameof(ClaimBattleChest));
        TaskMgr.UpdateTask(Config.TaskType.OpenLootChest, 1);
    }

    public static void MoveCamera2LastClaimedChest()
    {
        if (GameMgr.CurrentState == GameState.MergeScene && lastClaimedChestPlace is { } place) ScreenGestureTool.Instance.MoveCamera(place, CameraSeconds);
        // Forgotten even when the camera did not move, so a later call cannot jump to an old
        // place.
        lastClaimedChestPlace = null;
    }

    void IModel.InitializeGameData() => GetBattleChestFromServer();

    void IModel.Clear() => Forget();

    static void Forget()
    {
        battleChestList.Clear();
        lastClaimedChestPlace = null;
    }
}
