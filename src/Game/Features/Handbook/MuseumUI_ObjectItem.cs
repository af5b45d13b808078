/*
 * Draws an entry whenever Data is set, and reveals it if it is new. The reveal takes the entry's
 * mark away, starts the turn and a timer that ends it, and then calls the window, which claims and
 * books the gift. Cards pass from one entry to another, so RefreshUI stops the old reveal before
 * it may begin the next.
 */
namespace Ravok.Game;

/// <summary>The page of one object. Given a new entry it reveals it, and has the window claim its gift.</summary>
public sealed class MuseumUI_ObjectItem : APScrollViewItem
{
    const float RevealTime = 2;

    [Authored] public Button button = null!;
    [Authored] public MuseumUI_ObjectItemAnimation itemAnimation = null!;
    [Authored] public SceneObject cloudMarker = null!;

    public Action<MuseumUI_ObjectItem>? Event_ObjectItemButtonClick, Event_ObjectItemUnlock;

    int timerKey;

    public MuseumUI_ObjectData Data
    {
        get;
        set
        {
            // A refresh amid the reveal must not cut it short; at rest the same entry is drawn
            // again, as its state may have changed.
            if (field == value && itemAnimation.IsPlaying) return;
            field = value;
            RefreshUI();
        }
    } = null!;

    public Vector3 IconPosition => itemAnimation.content.icon.Transform.Position;

    public void StopAnimatPlay()
    {
        TimerMgr.Close(timerKey);
        timerKey = 0;
        itemAnimation.Stop();
        // A reveal cut short ends on the picture, since its mark was taken away at the start.
        itemAnimation.ItemElementSetShown(Data is { IsUnLock: true, NeedPlayAnimation: false });
    }

    protected override void OnCreated() => button.Clicked += () =>
    {
        if (!itemAnimation.IsPlaying) Event_ObjectItemButtonClick?.Invoke(this);
    };

    void RefreshUI()
    {
        cloudMarker.Active = Data.ItemId == MuseumModel.MapCloudNeedMapObjectId;
        itemAnimation.Show(Data.TableData);
        StopAnimatPlay();
        if (!Data.NeedPlayAnimation) return;

        // First of all, so that nothing can claim the entry twice.
        Data.PlayAnimation();
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_unlock_index);
        itemAnimation.Play(FlyGifts);
        // The turn is over after 0.6; the timer leaves the light burning until 2.
        timerKey = TimerMgr.StartTimerWithTimeInterval(RevealTime, _ => StopAnimatPlay(), compensation: true);
        Event_ObjectItemUnlock?.Invoke(this);
    }

    /// <summary>
    /// Only for show: the window books the gift even when nothing flies.
    /// </summary>
    void FlyGifts()
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        foreach (Article gift in Data.TableData.handBookEnergy ?? []) AnimMgr.PlayUIToUISuppliesTipFlyAnim(gift, IconPosition, true);
    }
}
