/*
 * Shows a bubble whose texts depend on the type of the object under it, and carries out the tap on
 * its buttons. ShowUI remembers the object, hides its small tip and fills the bubble; the button
 * and touch handlers all end in RecyclySecondaryConfirmCtrl. That method returns the bubble to its
 * pool and brings the small tip back if the object is still remembered. The mapObject field
 * therefore decides what closing does, and has to be cleared once the object is used.
 */
namespace Ravok.Game;

/// <summary>The bubble over an object that is there to be used: it tells what a tap gives, and asks for it.</summary>
public sealed class FreeResourceConfirmCtrl : BindableComponent
{
    const int TextGold = 221000027, TextDrinkGives = 221000041, TextDrink = 221000042, TextWoodFeeds = 221000039,
        TextWoodFeedsOnly = 221000043, TextFeed = 221000040, TextChest = 221000025, TextOpen = 221000026;
    const int TenThousand = 10000;

    [Authored] public Transform goldText = null!, content = null!;
    [Authored] public Label goldTitle = null!, goldContent = null!, contentText = null!, openResourceBtnText = null!;
    [Authored] public Button openResourceBtn = null!, openUIBtn = null!;

    /// <summary>
    /// Null while the bubble waits in the pool, and from the moment its object is used.
    /// </summary>
    MapObject? mapObject;

    public void ShowUI(MapObject mapObject)
    {
        this.mapObject = mapObject;
        // The small bubble would peep out from under this one.
        mapObject.HideTip();
        switch (mapObject.Data.ObjectType)
        {
            case MapObjectGameData.GoldType: RefreshGold(); break;
            case MapObjectGameData.ApType: RefreshAp(); break;
            case MapObjectGameData.WoodType: RefreshWood(); break;
            case MapObjectGameData.FreeTreasureChest: RefreshFreeTreasureChest(); break;
        }

        Object.Active = true;
        ConfirmBubbles.LookAt(this);
    }

    public void OnOpenResourceBtnClick()
    {
        if (mapObject is { Data: { } data } used)
        {
            // Forgotten before it is used, so that the close below does not put a tip back over
            // it. A second click finds null here and only closes.
            mapObject = null;
            if (data.ObjectType != MapObjectGameData.WoodType)
            {
                MapMgr.ClickOutput(used);
            }
            else
            {
                // The task is credited with the id the wood has before the upgrade.
                TaskMgr.UpdateTask(Config.TaskType.Activate, data.Id, 1);
                MapMgr.UpgradeMapObject(used);
            }
        }

        RecyclySecondaryConfirmCtrl();
    }

    public void OnOpenUIBtnClick()
    {
        // The object stays remembered here, since opening the window does not use it up; the close
        // below then shows its small tip again. If no window comes back, the button refresh is
        // skipped.
        if (mapObject is { Data: not null }) UIMgr.ShowUI<OpenTreasureChestUICtrl>(mapObject)?.RefreshFreeBtn();
        RecyclySecondaryConfirmCtrl();
    }

    /// <summary>Closes the bubble.</summary>
    public void RecyclySecondaryConfirmCtrl()
    {
        PoolMgr_FreeResourceConfirmCtrl.RecycleFreeResourceConfirmCtrl(this);
        // The tip needs the object, so the field is cleared only after this. An object whose data
        // is gone gets no tip.
        if (mapObject is { Data: not null }) PoolMgr_ObjectTip.ShowMapObjectTip(mapObject);
        mapObject = null;
    }

    protected override void OnCreated()
    {
        openResourceBtn.Clicked += OnOpenResourceBtnClick;
        openUIBtn.Clicked += OnOpenUIBtnClick;
        ConfirmBubbles.CloseOnTouch(this, RecyclySecondaryConfirmCtrl, RecyclySecondaryConfirmCtrl);
        // Subscribed once at creation and not at each showing, so a bubble in the pool hears these
        // events too.
        ObjectInfoBar.Event_OnClickFeedBtnHandler += CloseWithBar;
        ObjectInfoBar.Event_OnClickHandbookHandler += CloseWithBar;
    }

    void CloseWithBar()
    {
        // A bubble without an object is already closed, and must not be recycled a second time.
        if (mapObject is not null) RecyclySecondaryConfirmCtrl();
    }

    void RefreshGold()
    {
        MapObjectGameData data = mapObject!.Data;
        Arrange(isGold: true, hasWindow: false);
        goldTitle.SetText(TextGold);
        goldContent.SetText(data.BasicTableData!.describe);
        // The ratio counts in ten-thousandths: a ceiling of 500000 with a ratio of 5000 gives
        // 250000. The product on the way is 2500000000, too large for an int, hence the cast
        // before multiplying. The division drops any fraction, and a missing ratio gives 0.
        long gold = (long)PlayerModel.GameData.GoldCeiling * (data.clickOutputdata?.goldLimitRatio ?? 0) / TenThousand;
        openResourceBtnText.Text = $"+ {gold} {MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Money)}";
    }

    void RefreshAp()
    {
        Arrange(isGold: false, hasWindow: false);
        // The upper end of the output range is shown, cut to a whole number; without output data
        // it is 0.
        contentText.Text = string.Format(L10Mgr.GetText(TextDrinkGives), (int)(mapObject!.Data.clickOutputdata?.outputCountA?.max ?? 0));
        openResourceBtnText.SetText(TextDrink);
    }

    void RefreshWood()
    {
        Arrange(isGold: false, hasWindow: false);
        int id = mapObject!.Data.Id;
        if (!MapMgr.CanUpgrade(id).Can) return;
        // What the wood is worth is read from the upgrade row of the primary nest. If that row is
        // missing, an error is logged, both counts become 0 and the text without strength is used.
        ItemUpgradeTableData? nest = TableDataMgr.TryGetSingleItemUpgradeTableData(
            MapObjectGameData.ObjectId_PrimaryBiologicalNest, out ItemUpgradeTableData? row) ? row : null;
        if (nest is null) Log.Error($"物品升级表中无生物巢穴{MapObjectGameData.ObjectId_PrimaryBiologicalNest}的升级数据");
        // Small wood gives no strength, and nobody wants to read of "+0".
        int strength = CountOf(nest?.consumablGetStrength);
        contentText.Text = string.Format(L10Mgr.GetText(strength > 0 ? TextWoodFeeds : TextWoodFeedsOnly), CountOf(nest?.consumable), strength);
        openResourceBtnText.SetText(TextFeed);

        // Looks for this wood in a list of the nest's row. With the entries 7 × 1 and 8 × 3, id 8
        // gives 3; a missing list or id gives 0.
        int CountOf(Article[]? gifts) => gifts?.FirstOrDefault(gift => gift.id == id)?.count ?? 0;
    }

    void RefreshFreeTreasureChest()
    {
        Arrange(isGold: false, hasWindow: true);
        contentText.SetText(TextChest);
        openResourceBtnText.SetText(TextOpen);
    }

    /// <summary>
    /// Sets all three parts at each showing, because a bubble from the pool still has the layout of
    /// its last object.
    /// </summary>
    void Arrange(bool isGold, bool hasWindow)
    {
        goldText.Object.Active = isGold;
        content.Object.Active = !isGold;
        openUIBtn.Object.Active = hasWindow;
    }
}

/// <summary>Keeps the bubbles over things that are there to be used.</summary>
public static class PoolMgr_FreeResourceConfirmCtrl
{
    static readonly TemplatePool<FreeResourceConfirmCtrl> bubbles = new(() => PoolMgr.PoolRoot);

    /// <summary>
    /// Null when no bubble is shown.
    /// </summary>
    public static FreeResourceConfirmCtrl? Last => bubbles.Shown.LastOrDefault();

    /// <summary>The caller places it.</summary>
    public static FreeResourceConfirmCtrl GetFreeResourceConfirmCtrl(MapObject mapObject)
    {
        FreeResourceConfirmCtrl bubble = bubbles.Get();
        ConfirmBubbles.PutOverBoard(bubble);
        return bubble;
    }

    public static void RecycleFreeResourceConfirmCtrl(FreeResourceConfirmCtrl confirmCtrl) => bubbles.Recycle(confirmCtrl);

    public static void RecycleAllFreeResourceConfirmCtrl() => bubbles.RecycleAll();
}
