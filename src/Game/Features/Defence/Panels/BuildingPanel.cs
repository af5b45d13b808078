namespace Ravok.Game;

/// <summary>A window about one building, with a page of details and a page that leads to its next level. Opened with the building.</summary>
public abstract class BuildingPanel<TView> : UIBase where TView : BuildingPanelView
{
    const int TextFree = 213000174, TextAtTop = 213000101;

    public TView view = null!;

    protected MapObject mapObject = null!;
    protected DefendItemUpgradeTableData? currentUpgrdeTableData;

    public override void OnCreate()
    {
        view = Get<TView>()!;
        view.closeButton.Clicked += Close;
        view.okButton.Clicked += Close;
        view.upgradeButton.Clicked += OnUpgradeButtonClick;
        view.needs.desUpgrade.LinkClicked += (id, _, _) => OnLinkSelection(id, view.needs.Transform);
    }

    public override void OnShow(object? param1)
    {
        mapObject = (MapObject)param1!;
        TableDataMgr.TryGetSingleDefendItemUpgradeTableData(mapObject.Data.Id, out currentUpgrdeTableData);
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    /// <summary>Fills what both pages have, and answers with the id of the next level where the page shows one.</summary>
    protected int? ShowPage(bool upgrade)
    {
        MapObjectGameData data = mapObject.Data;
        int? next = upgrade && currentUpgrdeTableData is { targetItem: > 0 } ? data.Id + 1 : null;
        MapObjectTableData shown = TableDataMgr.GetSingleMapObjectTableData(next ?? data.Id)!;
        if (next is null) view.titleText.SetText(shown.name);
        else view.titleText.SetText(DefenceTexts.UpgradeToLevel, shown.level);
        view.budlingIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(shown.id);
        view.budlingDesText.SetText(shown.describe);
        view.needs.Object.Active = view.upgradeButton.Object.Active = upgrade;
        view.okButton.Object.Active = !upgrade;
        view.needs.Show(currentUpgrdeTableData);

        view.upgradeButton.Get<Image>()!.Material = MapMgr.HasPowerFor(currentUpgrdeTableData) ? null : ComUtil.GreyMaterial;
        Article? cost = next is null || data.IsGoldMine ? null : currentUpgrdeTableData!.resources;
        view.upgradeCostIcon.Object.Active = view.upgradeCostCount.Object.Active = cost is not null;
        view.upgradeButtonText.Object.Active = cost is null;
        view.upgradeButtonText.SetText(next is null ? DefenceTexts.TopLevel : TextFree);
        if (cost is null) return next;
        view.upgradeCostIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(cost.id);
        TextColorMgr.RefreshText(view.upgradeCostCount, cost);
        return next;
    }

    /// <summary>The text of a condition may link to an object, whose picture then shows for a moment.</summary>
    protected void OnLinkSelection(string linkID, Transform place) => PoolMgr_UIIconTip.ShowLinkedItem(linkID, view.panel, place.Position);

    /// <summary>Calls back with the diamonds for what is missing, unless the player cannot or will not pay.</summary>
    protected virtual void CheckCost(Article cost, Action<int> payable) => ComUtil.CheckSuppliesInsufficient(cost, (enough, _, diamonds) =>
    {
        if (enough) payable(diamonds);
    });

    void OnUpgradeButtonClick()
    {
        if (currentUpgrdeTableData is not { } row) AnimMgr.PlayButtonShakeAnimation(view.upgradeButton.Transform);
        else if (row.monsterPower < 1) Toast.Say(TextAtTop);
        else if (!MapMgr.HasPowerFor(row)) Toast.Say(DefenceTexts.PowerShort, row.monsterPower);
        else if (mapObject.Data.IsGoldMine) Upgrade(MapMgr.RequestUpgradeDefensiveGoldEntity);
        else CheckCost(row.resources ?? new((int)Data.Variable.Money, 0), diamonds =>
            Upgrade(building => MapMgr.RequestUpgradeDefenceEntity(building, diamonds)));
    }

    void Upgrade(Action<MapObject> request)
    {
        request(mapObject);
        UIMgr.HideUI(this);
    }

    void Close() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => UIMgr.HideUI(this));
}
