/*
 * Handles the bar's buttons for the selected object: details, feeding, handbook, selling and
 * deleting. Selling and deleting may first ask the player; Await remembers the object, and the
 * answer goes through IsStillThere before anything happens. Sell and Delete then tell the server,
 * before the object is taken off the board. Requests go out in the merge scene and nowhere else.
 */
namespace Ravok.Game;

// What can be done with the object.
public sealed partial class ObjectInfoBar
{
    /// <summary>What the player was asked about has left the board while he thought.</summary>
    public const int TextGone = 221000023;

    const int TextOpensAtLevel = 201000018;
    const float VanishDelay = 0.2f;
    const int TextDeleteIt = 221000007, TextDeleteForGood = 221000008;
    const int EventDeleting = 13301, EventSold = 13302, EventFed = 13303;

    /// <summary>Opens the window that belongs to the object; null when it has none.</summary>
    static Action? DetailsOf(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        // Without an upgrade or an exchange there is nothing to open. Past this point an object
        // that cannot be upgraded must be an exchange.
        if (!data.CanUpgrade && !data.IsCommodityExchange) return null;
        int type = data.BasicTableData?.objectType ?? 0;
        // Tested first, so a nest gets its own window whatever the later conditions would choose.
        if (type == MapObjectGameData.ObjectType_BiologicalNest) return Open<MonsterNestInfoUICtrl>(mapObject);
        // Each condition relies on those before it: the last three windows are for branch
        // miracles, first the locked ones, then those with a time event, then the rest. It is null
        // for an exchange that cannot be upgraded.
        Action? window = !data.CanUpgrade ? null
            : type == MapObjectGameData.RuinsMarvel ? Open<RuinMiracleMsgUICtrl>(mapObject)
            : !data.IsBranchMiracle ? Open<MiracleExploreUICtrl>(mapObject)
            : data.IsLockedFunction ? Open<BranchMiracleDetailUICtrl>(mapObject, false)
            : data.IsHaveTimeEventBranchMiracle ? Open<BranchMiracleDetailUICtrl>(mapObject, true)
            : Open<BranchMiracleUICtrl>(mapObject);
        // An exchange is clicked first, and its window, if it has one, opens after that.
        return data.IsCommodityExchange ? () =>
        {
            MapMgr.ClickCommdoityExchange(mapObject);
            window?.Invoke();
        }
        : window;

        static Action Open<T>(params object?[] with) where T : UIBase =>
            with.Length == 1 ? () => UIMgr.ShowUI<T>(with[0]) : () => UIMgr.ShowUI<T>(with);
    }

    void OnMsgButtonClick()
    {
        if (selectedMapObject.Alive()) DetailsOf(selectedMapObject)?.Invoke();
    }

    void OnFeedButtonClick()
    {
        if (selectedMapObject.Alive() && MapMgr.CanUpgrade(selectedMapObject.Data.Id).Can)
        {
            GameAnalysisMgr.GameAnalysisMethod(EventFed, selectedMapObject.Data.Id);
            MapMgr.UpgradeMapObject(selectedMapObject);
        }

        // Raised for the click itself, even when nothing could be fed.
        Event_OnClickFeedBtnHandler?.Invoke();
    }

    void OnObjectHandbookButtonClick()
    {
        if (selectedMapObject?.Data.BasicTableData is not { } row) return;
        int needed = TableDataMgr.GetConstById(Config.Define.Handbook1904);
        if (Level < needed)
        {
            Toast.Say(TextOpensAtLevel, needed);
        }
        else
        {
            MuseumUICtrl.ShowPageOf(row.id);
        }

        // Raised whether the page opened or the level was too low, but not when the object has no
        // table row.
        Event_OnClickHandbookHandler?.Invoke();
    }

    void OnSellButtonClick()
    {
        // The pattern also covers an empty selection and a missing row: in both cases nothing
        // happens.
        if (selectedMapObject is not { Data.BasicTableData: { canSale: true } row } mapObject) return;
        // Sells without asking when the row does not demand a question and the full price would be
        // credited. With a price of 50 of which 30 would be paid, the player is asked first.
        if (!row.ensureSale && SaleQuestion.Pays(row.salePrice) == row.salePrice) Sell(mapObject, 1);
        else Await(SaleQuestion.Ask(row.salePrice), mapObject, EventConfirmUISellResponseHandler);
    }

    void OnDeleteButtonClick()
    {
        if (selectedMapObject is not { Data.BasicTableData: { canDelete: true } row } mapObject) return;
        GameAnalysisMgr.GameAnalysisMethod(EventDeleting, row.id);
        if (row.deleteSale) Await(SaleQuestion.Ask(TextDeleteIt, TextDeleteForGood), mapObject, Event_ConfirmUIResponseHandler);
        else Delete(mapObject);
    }

    void Await(ConfirmUICtrl? question, MapObject mapObject, Action<bool, object?> answer)
    {
        if (question is null) return;
        // Kept apart from the selection, which may change while the question is open. IsStillThere
        // compares it with the object that the question carries.
        selectingMapObject = mapObject;
        question.SetParams(mapObject).Event_ConfirmUIResponse += answer;
    }

    void EventConfirmUISellResponseHandler(bool ok, object? param)
    {
        if (!ok || !IsStillThere(param, out MapObject mapObject)) return;
        Point area = mapObject.Data.Area;
        // Sizes the effect to the object's side: 2 by 2 gives area 4 and scale 2, 3 by 3 gives 9
        // and scale 3. Other areas, such as 1 by 2, keep scale 1.
        Sell(mapObject, (area.x * area.y) switch
        {
            4 => 2,
            9 => 3,
            16 => 4,
            _ => 1,
        });
    }

    void Event_ConfirmUIResponseHandler(bool ok, object? param)
    {
        if (ok && IsStillThere(param, out MapObject mapObject)) Delete(mapObject);
    }

    /// <summary>The village goes on while the player thinks about his answer.</summary>
    bool IsStillThere(object? param, out MapObject mapObject)
    {
        mapObject = (param as MapObject)!;
        // A parameter that is not a MapObject becomes null and ends here as well, so after true
        // the object and its row are there.
        if (!selectingMapObject.Alive() || selectingMapObject != mapObject)
        {
            Toast.Say(TextGone);
            return false;
        }

        if (mapObject.Data.BasicTableData != null) return true;
        Log.Warning("位置操作导致物品数据丢失");
        return false;
    }

    static void Sell(MapObject mapObject, float effectScale)
    {
        // If this refuses, the sale stops before anything is sent or credited.
        if (!MapMgr.LetOutWhatWaits(mapObject)) return;
        // Id and payment are read up front, before the object leaves the board. The callers have
        // made sure that the row exists.
        int id = mapObject.Data.Id, credited = SaleQuestion.Pays(mapObject.Data.BasicTableData!.salePrice);
        // First of all: what the freed cell brings along must reach the server later.
        Send(Cmd.GameSerCmd.SaleObject, new Network.SaleObjectEvent
        {
            SaleObject = ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, id),
            Price = new() { Variable = Data.Variable.Money, Count = (uint)credited },
        }, "大本营售卖按钮售卖");
        // With nothing to credit, neither the flying coins nor the booking take place, but the
        // object still goes.
        if (credited > 0)
        {
            Article gold = new((int)Data.Variable.Money, credited);
            AnimMgr.PlayMapToUISuppliesFlyAnim(gold, (mapObject.topTransform ?? mapObject.Transform).Position, true);
            ComUtil.ModifySupplies(gold, true);
        }

        GameAnalysisMgr.GameAnalysisMethod(EventSold, id);
        Vanish(mapObject, effectScale);
        PoolMgr_BuyResourceConfirmCtrl.RecycleAllBuyResourceConfirmCtrl();
        PoolMgr_FreeResourceConfirmCtrl.RecycleAllFreeResourceConfirmCtrl();
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_delete_item);
    }

    static void Delete(MapObject mapObject)
    {
        if (!MapMgr.LetOutWhatWaits(mapObject)) return;
        Network.DeleteObjectEvent request = new();
        // A detached object is not listed, and the request goes out with an empty list.
        if (!mapObject.Data.IsDetached) request.ObjectList.Add(ComUtil.ConvertPointToCoordinateData(mapObject.StaticPos, mapObject.Data.Id));
        Send(Cmd.GameSerCmd.DeleteObject, request, "大本营删除按钮删除");
        // The effect takes the object as its argument, so it starts before the object is removed.
        PoolMgr_ClearRuinEffect.GetClearRuinEffect().PlayClearRuinEffect(mapObject);
        MapMgr.RemoveOneMapObject(mapObject);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_delete_item);
    }

    /// <summary>The object is gone at once; its picture takes its leave.</summary>
    static void Vanish(MapObject mapObject, float effectScale)
    {
        Transform effect = VFXMgr.PlaySellOrDeleteEffect().Transform;
        effect.LocalScale = new(effectScale);
        // Centre and copy are both taken from the object while it is still on the board.
        effect.Position = MapMgr.GetMapObjectCenterPoint(mapObject);
        MapObject copy = CopyMapObjectPropertiesModel.GetSellOrDeleteEffectList(mapObject);
        // Remembers which data the copy shows now. If the copy holds other data after the 0.2
        // seconds, it is no longer this picture and is left alone.
        MapObjectGameData shown = copy.Data;
        MapMgr.RemoveOneMapObject(mapObject);
        AnimMgr.TweenWait(VanishDelay, () =>
        {
            // Who leaves the board takes all pictures along.
            if (copy.Data == shown) AnimMgr.GoodsDisappearAndNarrow(copy, () => CopyMapObjectPropertiesModel.RecycleSellOrDeleteEffectList(copy));
        });
    }

    /// <summary>
    /// The one gate for requests from the bar: outside the merge scene it drops them silently,
    /// while the local effects of the caller go on.
    /// </summary>
    static void Send(Cmd.GameSerCmd command, Google.Protobuf.IMessage request, string tag)
    {
        if (GameMgr.CurrentState == GameState.MergeScene) GameNetMgr.CacheSend((int)command, request, tag: tag);
    }
}
