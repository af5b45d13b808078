/*
 * Fills the base camp's two pages: ShowPage lays out the shared widgets, then ShowValues draws the
 * life and gold bars. Both need the building that the base panel's OnShow stores.
 */
namespace Ravok.Game;

/// <summary>The base camp: how much it can take, and how much gold it holds.</summary>
public sealed class BaseCampMsgUICtrl : BuildingPanel<BaseCampMsgUIView>
{
    public void RefreshDetailsUI()
    {
        ShowValues(ShowPage(upgrade: false));
        // ShowPage has just hidden the needs for a details page, so this has to follow it.
        view.needs.Object.Active = true;
    }

    public void RefreshUpgradeUI() => ShowValues(ShowPage(upgrade: true));

    void ShowValues(int? nextId)
    {
        HouseTableData now = mapObject.Data.BaseCampTableData!, top = TableDataMgr.GetAllHouseTableData()[^1];
        HouseTableData? next = nextId is { } id ? TableDataMgr.GetSingleHouseTableData(id) : null;
        view.life.Show(now.bloodVolume, next?.bloodVolume, top.bloodVolume);
        view.volume.Show(now.goldLimit, next?.goldLimit, top.goldLimit);
    }
}
