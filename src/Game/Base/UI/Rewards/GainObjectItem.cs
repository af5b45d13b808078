namespace Ravok.Game;

/// <summary>A card of the reward popup in its place. Its flying copy comes first; then it turns over.</summary>
public sealed class GainObjectItem : GainObjectCard
{
    const string TurnClip = "kapai";
    const float MoveTime = 0.3f, WaitTime = 0.3f;
    const int HighestQuality = 5;

    /// <summary>Lights for the best creatures.</summary>
    [Authored] public SceneObject? bottonEffects;
    [Authored] public Canvas itemCanvas = null!;
    [Authored] public PuppetGraphic? maxMonsterSke;

    /// <summary>Everything on the card.</summary>
    [Authored] public SceneObject itemObject = null!;
    [Authored] public PuppetGraphic? skeleton;

    GainObjectMoveItem? moveItem;
    Sequence? sequence, waiting;
    int timerIndex, index;
    float startAnchoreX;
    bool isEndItem, isShowMaxMonsterEffects;

    public Article article { get; private set; } = new();

    /// <param name="x">Where the flight begins, from the card's place.</param>
    /// <param name="isEnd">The last card tells the popup when it has landed.</param>
    public void RefreshGainObjectItem(int index, Article article, float x, bool isEnd)
    {
        this.index = index;
        this.article = article;
        startAnchoreX = x;
        isEndItem = isEnd;
        if (skeleton != null)
        {
            skeleton.Puppet.ClearTracks();
            skeleton.Object.Active = false;
        }

        itemObject.Active = false;
        itemCanvas.OverrideSorting = true;
        itemCanvas.SortingLayerName = "UIObject";
        isShowMaxMonsterEffects = Fill(article) is { quality: >= HighestQuality };
        RefreshMaxMonsterEffects(false);
    }

    /// <summary>When all cards are in view.</summary>
    public void PlayLessMaxCountItemMoveAnim()
    {
        if (index == 0) ItemMoveAnim();
        else timerIndex = TimerMgr.StartTimerWithTimeInterval(WaitTime * index, _ => ItemMoveAnim());
    }

    /// <summary>When the list has to move for the card; told as it sets off.</summary>
    public void PlayMoreMaxCountItemMoveAnim(Action setOff)
    {
        waiting = Tweens.Sequence().AppendInterval(WaitTime * (index + 1)).AppendCallback(() =>
        {
            ItemMoveAnim();
            setOff();
        });
    }

    public void ItemMoveAnim()
    {
        timerIndex = 0;
        sequence?.Kill();
        moveItem ??= PoolMgr_GainObjectMoveItem.GetGainObjectMoveItem();
        moveItem.Transform.SetParent(Transform, keepWorld: false);
        moveItem.Transform.LocalScale = Vector3.One;
        moveItem.Transform.LocalPosition = new(startAnchoreX, 0, 0);
        sequence = moveItem.RefreshGainObjectMoveItem(article, MoveTime, Land);
    }

    public void RefreshMaxMonsterEffects(bool isShow)
    {
        isShow &= isShowMaxMonsterEffects;
        if (bottonEffects != null) bottonEffects.Active = isShow;
        if (maxMonsterSke != null) maxMonsterSke.Object.Active = isShow;
    }

    /// <summary>The popup is gone: what is still on its way is not wanted any more.</summary>
    public void Stop()
    {
        TimerMgr.Close(timerIndex);
        waiting?.Kill();
        sequence?.Kill();
        sequence = waiting = null;
        if (moveItem != null) PoolMgr_GainObjectMoveItem.RecycleGainObjectMoveItem(moveItem);
        moveItem = null;
    }

    void Land()
    {
        sequence = null;
        moveItem = null;
        if (skeleton != null)
        {
            skeleton.Object.Active = true;
            skeleton.Puppet.Play(0, TurnClip, false);
        }

        itemObject.Active = true;
        RefreshMaxMonsterEffects(true);
        if (isEndItem) UIMgr.GetUI<GainNewObjectUICtrl>(true)?.ItemMoveAnimCompletedHandler();
    }
}
