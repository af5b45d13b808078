/*
 * Tells a click from a long press. Pointer down keeps the press, Update adds up its time, and
 * after one second the creature's details open and wasHeld makes the click that follows the
 * release count for nothing. Dragging, releasing or disabling the item ends the press and resets
 * the progress picture.
 */
namespace Ravok.Game;

/// <summary>A creature that may join the army. A click adds it; holding it shows what it can do.</summary>
public sealed class LineupUnitItem : APScrollViewItem, IPointerDown, IPointerUp, IPointerClick
{
    const float actionInterval = 0.1f, pressEndInterval = 1;

    [Authored] public ArmyCard face = null!;
    [Authored] public SceneObject detailProgressBg = null!;
    [Authored] public Image detailProgressImage = null!;

    public Action<LineupUnitItem>? Event_OnItemClick;

    PointerEvent? press;
    float timeCount;
    /// <summary>
    /// Cleared on the next press and not on release, because the click is handled after the release
    /// and still has to see it.
    /// </summary>
    bool wasHeld;

    public LineupUnitItemData Data { get; private set; } = new();

    public void Refresh(LineupUnitItemData data)
    {
        Data = data;
        face.Show(data.id, data.remainCount);
    }

    public void OnPointerDown(PointerEvent e)
    {
        wasHeld = false;
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.Battle_EditLineup)?.state != NoviceGuideState.Unlocked) press = e;
    }

    public void OnPointerUp(PointerEvent e) => EndPress();

    public void OnPointerClick(PointerEvent e)
    {
        if (!wasHeld) Event_OnItemClick?.Invoke(this);
    }

    protected override void OnDisabled() => EndPress();

    protected override void Update()
    {
        if (press is null) return;
        if (press.Dragging) EndPress();
        else PlayLongPressAnimation();
    }

    /// <summary>
    /// The progress picture appears after 0.1 seconds, so a quick click doesn't flash it; at 0.5
    /// seconds it is half full.
    /// </summary>
    void PlayLongPressAnimation()
    {
        timeCount += Clock.Delta;
        detailProgressBg.Active = timeCount > actionInterval;
        detailProgressImage.FillAmount = MathF.Min(1, timeCount / pressEndInterval);
        if (timeCount < pressEndInterval || UIMgr.IsOpen<MonsterMsgUICtrl>()) return;
        wasHeld = true;
        EndPress();
        MonsterMsgUICtrl.ShowAlone(Data.id);
    }

    void EndPress() => (press, timeCount, detailProgressBg.Active) = (null, 0, false);
}
