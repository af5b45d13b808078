using static Ravok.Game.SuppliesBarEnum;

namespace Ravok.Game;

/// <summary>Which windows show which bars. The bars follow the open windows that want some, and go back when the top one closes.</summary>
public sealed class SuppliesBarDisplayData
{
    /// <summary>By the controllers' names: the bars need not know the features. A derived window shows what its base does.</summary>
    static readonly Dictionary<string, SuppliesBarEnum> barsOfWindows = new()
    {
        ["MonsterbreakthroughUICtrl"] = GoldBar | BreakThroughBar,
        ["BranchMiracleUICtrl"] = GoldBar | DiamondBar,
        ["RecruitmentUICtrl"] = DiamondBar,
        ["BaseCampUICtrl"] = APBar | GoldBar | DiamondBar,
        ["CommodityExchangeUICtrl"] = DiamondBar,
        ["CommodityExchangeRepairUICtrl"] = DiamondBar,
        ["BattleChestRewardUICtrl"] = APBar | GoldBar | FightTicketBar | DiamondBar,
        ["RaffleUICtrl"] = DiamondBar | LotteryTicketBar,
        ["DefensiveSceneUICtrl"] = GoldBar | DiamondBar,
        ["ShopUICtrl"] = GoldBar | DiamondBar,
        ["ShopBuildingUICtrl"] = GoldBar | DiamondBar,
    };

    readonly Dictionary<string, SuppliesBarEnum> uiDic = [];
    readonly List<UIBase> uiBarList = [];

    public void Initialize()
    {
        uiDic.Clear();
        uiBarList.Clear();
    }

    /// <summary>The window and its bars; nothing for a window without.</summary>
    public (UIBase? Window, SuppliesBarEnum Bars) ShowBarOnShowUI(UIBase ui)
    {
        SuppliesBarEnum bars = FindUIDicData(ui);
        if (bars == None) return default;
        // One that was open further down has come to the top.
        uiBarList.Remove(ui);
        uiBarList.Add(ui);
        return (ui, bars);
    }

    /// <summary>The window that gets the bars now, with its bars.</summary>
    public (UIBase? Window, SuppliesBarEnum Bars) ShowBarOnHideUI(UIBase ui)
    {
        uiBarList.Remove(ui);
        return uiBarList.Count == 0 ? default : (uiBarList[^1], FindUIDicData(uiBarList[^1]));
    }

    public SuppliesBarEnum FindUIDicData(UIBase ui)
    {
        if (!uiDic.TryGetValue(ui.ObjectName, out SuppliesBarEnum bars)) AddUIDicData(ui, bars = FindUISuppliesBarData(ui));
        return bars;
    }

    public static SuppliesBarEnum FindUISuppliesBarData(UIBase? ui)
    {
        for (Type? type = ui?.GetType(); type != null; type = type.BaseType)
            if (barsOfWindows.TryGetValue(type.Name, out SuppliesBarEnum bars)) return bars;
        return None;
    }

    public void AddUIDicData(UIBase ui, SuppliesBarEnum bars) => uiDic.TryAdd(ui.ObjectName, bars);
}
