/*
 * Shows the first article of a reward list as a bubble for a board object and turns a click into
 * collecting from that object. RefreshIconItem binds the object; until it has run, clicks do
 * nothing. While enabled, the bubble listens to the current board, and each change of its empty
 * cells picks the background again. The static pool below lends the bubbles out and takes them
 * back.
 */
namespace Ravok.Game;

/// <summary>A bubble with what an object has ready for the player. A click takes it.</summary>
public sealed class RewardIconItem : BindableComponent
{
    const string Free = "icon_reward", Full = "icon_reward1";

    [Authored] public Canvas canvas = null!;
    [Authored] public Image iconImage = null!;
    [Authored] public Image rewardImage = null!;
    [Authored] public Button button = null!;

    MapObject mapobject = null!;
    SceneLoaderBase? board;

    public void RefreshIconItem(List<Article> rewardList, MapObject mapobject)
    {
        this.mapobject = mapobject;
        RefreshBGIcon();
        // Only the first reward gets a picture; with an empty list the picture stays as it was.
        if (rewardList.Count > 0) rewardImage.Sprite = SpriteAtlasUtil.GetObjectIcon(rewardList[0].id, showAvatar: false);
    }

    /// <summary>Another colour while there is no room for what comes out.</summary>
    public void RefreshBGIcon() =>
        iconImage.Sprite = SpriteAtlasUtil.LoadSprite(MapMgr.currentSceneMapLoad.emptyGridList.Count > 0 ? Free : Full, AtlasDef.BaseCamp);

    protected override void OnCreated() => button.Clicked += OnButtonClick;

    protected override void OnEnabled()
    {
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        // The board is remembered so that OnDisabled unsubscribes from this same loader, even if
        // MapMgr has moved on to another scene by then.
        board = MapMgr.currentSceneMapLoad;
        if (board is not null) board.Event_EmptyGridStateChange += Event_EmptyGridStateChangeHandler;
    }

    protected override void OnDisabled()
    {
        if (board is not null) board.Event_EmptyGridStateChange -= Event_EmptyGridStateChangeHandler;
        board = null;
    }

    void Event_EmptyGridStateChangeHandler(bool haveEmpty) => RefreshBGIcon();

    void OnButtonClick()
    {
        // Stock goes first: an object with both stock and waiting miracle output is handled as
        // stock by this click. The pattern also turns away an object that is unset, has no data or
        // cannot be selected.
        if (mapobject is not { Data: { } data, IsCanBeSelected: true }) return;
        if (data.HasStock) SceneObjectGestureMgr.Instance?.ClickSignOf(mapobject);
        else if (data is { IsHaveProductionOutputBranchMiracle: true, miracleProductionOutputList.Count: > 0 })
            MapMgr.ClickBranchMiracleOutputIconItem(mapobject);
    }
}

/// <summary>Keeps the bubbles that no object shows.</summary>
public static class PoolMgr_RewardIconItem
{
    static readonly TemplatePool<RewardIconItem> RewardIconItemPool = new(() => PoolMgr.PoolRoot);

    public static RewardIconItem GetRewardIconItem() => RewardIconItemPool.Get();

    public static void RecycleRewardIconItem(RewardIconItem icon) => RewardIconItemPool.Recycle(icon);

    public static void RecycleAllRewardIconItem() => RewardIconItemPool.RecycleAll();
}
