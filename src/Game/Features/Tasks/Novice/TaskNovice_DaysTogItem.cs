/*
 * Draws one day's tab from the state in TaskModel and reports the chosen day to its window. The
 * window must set dayIndex first, and call RefreshTogIsOn before RefreshTogItem, which colours the
 * text by the toggle.
 */
namespace Ravok.Game;

/// <summary>The tab of one day of the first week.</summary>
public sealed class TaskNovice_DaysTogItem : BindableComponent
{
    const int TextLaterDay = 229000050;

    static readonly Color SelectedTextColor = Color.White, UnSelectedTextColor = ColorUtil.ParseHexString("#7D5526");

    [Authored] public Toggle toggle = null!;

    /// <summary>Covers a day that has not come yet.</summary>
    [Authored] public Button button = null!;
    [Authored] public Image bgImage = null!;
    [Authored] public Label togText = null!;
    [Authored] public SceneObject maskIcon = null!, lockIcon = null!, redDot = null!;

    public Action<int>? Event_OnToggleClickHandler;
    public int dayIndex;

    public void SetTogItemText(int textId) => togText.SetText(textId);

    public void RefreshTogIsOn(int day) => toggle.IsOn = dayIndex == day;

    public void RefreshTogItem()
    {
        // On day 3 tabs 1 to 3 are open, and tab 4 shows its lock and the covering button.
        bool open = TaskModel.LogOnToday >= dayIndex;
        toggle.Interactable = togText.Object.Active = open;
        button.Object.Active = lockIcon.Active = !open;
        bgImage.Sprite = SpriteAtlasUtil.LoadSprite(open ? "task_weekly_tog_bg_unlock" : "task_weekly_tog_bg_lock", AtlasDef.Task);
        // False for a day still locked, so the mask and the lock do not appear together.
        maskIcon.Active = TaskModel.HaveFinishNoviceDailyTasks(dayIndex);
        redDot.Active = TaskModel.HaveUnReceiveNoviceDailyReward(dayIndex);
        togText.Color = toggle.IsOn ? SelectedTextColor : UnSelectedTextColor;
        togText.Style.OutlineWidth = toggle.IsOn ? 3 : 0;
    }

    protected override void OnCreated()
    {
        button.Clicked += () => Toast.Say(TextLaterDay);
        toggle.Changed += isOn =>
        {
            // Switching off is ignored; otherwise the tab being left would report its day too and
            // could replace the list just chosen.
            if (isOn) Event_OnToggleClickHandler?.Invoke(dayIndex);
        };
    }
}
