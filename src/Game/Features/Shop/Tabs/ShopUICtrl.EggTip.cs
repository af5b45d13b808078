namespace Ravok.Game;

// The bubble over the egg that is worth buying, for players who came because the shop's button beckoned.
public sealed partial class ShopUICtrl
{
    const int TextBuyThisEgg = 220000058, TipDelay = 400;
    const float TipWidth = 400, TipAbove = 0.5f;

    MessageDialogueWindow? messageDialogueWindow;

    /// <summary>The resources in the order in which they are shown.</summary>
    public List<ResourceShopData> DataList => view.resourceShop.DataList;

    /// <summary>The egg of which most lie on the board, else the cheapest.</summary>
    public ResourceShopData? FindAnRecommendedItem()
    {
        List<ResourceShopData> eggs = DataList.FindAll(goods => goods is { IsBuyLimit: false, IsUnlockGoods: true } && MapMgr.IsMonsterEgg(goods.article.id));
        if (eggs.MaxBy(OnTheBoard) is { } most && OnTheBoard(most) > 0)
        {
            Debug.Log($"已找到数量最多的商品id：{most.article.id}");
            return most;
        }

        ResourceShopData? cheapest = eggs.MinBy(goods => goods.price);
        if (cheapest is not null) Debug.Log($"未找到数量最多的商品id，则选一个价格最低的：{cheapest.article.id}");
        return cheapest;

        static int OnTheBoard(ResourceShopData egg) => MapMgr.entityDict.GetValueOrDefault(egg.article.id)?.Count ?? 0;
    }

    public async Task ShowTipBar4ShopItem()
    {
        if (await Wait.Milliseconds(TipDelay) || !view.resourceShop.ActiveAndEnabled || FindAnRecommendedItem() is not { } egg) return;
        APScrollView list = view.resourceShop.aPScrollView;
        int index = DataList.IndexOf(egg);
        await list.MoveTargetToCenterAnimated(index).Ended;
        if (!view.resourceShop.ActiveAndEnabled || list.GetItem(index) is not { } cell) return;
        HideTipBar();
        Vector3 place = cell.Transform.GetChild(0).Position + new Vector3(0, TipAbove, 0);
        messageDialogueWindow = PoolMgr_MessageDialogueWindow.GetDialogueWindow(place, 1, L10Mgr.GetText(TextBuyThisEgg), TipWidth, false);
    }

    internal void HideTipBar()
    {
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        messageDialogueWindow = null;
    }
}
