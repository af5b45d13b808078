/*
 * Draws the state of a mine's output in one of two forms that exclude each other: Init shows the
 * button for a ready mine, InitSpriteSlider the bar for one still filling. The owner takes an item
 * from the pool, calls one of the two, and listens through Event_OnReceiveButtonClick.
 */
namespace Ravok.Game;

/// <summary>Over a mine: a button when it is ready, else a bar that fills.</summary>
public sealed class OutputReceiveItem : BindableComponent
{
    const string collectIconName = "collect_icon_", Free = "icon_reward", Full = "icon_reward1";

    [Authored] public Button receiveButton = null!;
    [Authored] public Image colorSprite = null!;
    [Authored] public Image iconSprite = null!;
    [Authored] public SpriteSlider spriteSlider = null!;
    [Authored] public SpriteRenderer iconSliderSprite = null!;

    public Action? Event_OnReceiveButtonClick;

    /// <param name="collected">There is nothing to take.</param>
    public void Init(int rewardId, bool collected)
    {
        Show(ready: true);
        // Gold that would not fit counts as nothing to take: at or above the ceiling the button
        // gets the same background as a collected mine.
        collected |= rewardId == (int)Data.Variable.Money && PlayerModel.GameData.Gold >= PlayerModel.GameData.GoldCeiling;
        iconSprite.Sprite = IconOf(rewardId);
        colorSprite.Sprite = SpriteAtlasUtil.LoadSprite(collected ? Full : Free, AtlasDef.BaseCamp);
    }

    /// <param name="tellsTime">Unless something else on the mine does.</param>
    public void InitSpriteSlider(MapObject building, bool tellsTime)
    {
        Show(ready: false);
        (string layer, int order) = building.GetSortingLayer();
        // A mine without a table row gets a charge time of 0. The sorting layer is the building's
        // own, so the bar is drawn along with it.
        spriteSlider.Init(tellsTime, layer, order, 1).SetTimer(building.Data.fixedOutPutTimeForm, building.Data.FixedOutPutTableData?.chargeTime ?? 0, 1);
        iconSliderSprite.Sprite = IconOf(building.Data.FixedOutPutArticle.id);
    }

    public void TellTime(bool tells) => spriteSlider.timeText.Object.Active = tells;

    /// <summary>
    /// The field is read at the moment of the click, so an owner can set or replace the handler
    /// after creation, and a click without one does nothing.
    /// </summary>
    protected override void OnCreated() => receiveButton.Clicked += () => Event_OnReceiveButtonClick?.Invoke();

    /// <summary>
    /// Set on each enabling, because a pooled item can come back under another canvas.
    /// </summary>
    protected override void OnEnabled() => receiveButton.Object.GetAbove<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;

    void Show(bool ready)
    {
        receiveButton.Object.Active = ready;
        spriteSlider.Object.Active = !ready;
    }

    /// <summary>
    /// The output's id completes the sprite name, so 7 looks for collect_icon_7 in the atlas; each
    /// new output needs a sprite named that way.
    /// </summary>
    static Sprite? IconOf(int id) => SpriteAtlasUtil.LoadSprite($"{collectIconName}{id}", AtlasDef.DefensiveScene);
}

/// <summary>Keeps the buttons that no mine shows.</summary>
public static class PoolMgr_OutputReceiveItem
{
    static readonly TemplatePool<OutputReceiveItem> OutputReceiveItemPool = new(() => PoolMgr.PoolRoot);

    public static OutputReceiveItem GetOutputReceiveItem() => OutputReceiveItemPool.Get();

    public static void RecycleOneOutputReceiveItem(OutputReceiveItem item) => OutputReceiveItemPool.Recycle(item);

    public static void RecycleAllOutputReceiveItem() => OutputReceiveItemPool.RecycleAll();
}
