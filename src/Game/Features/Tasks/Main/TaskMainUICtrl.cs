/*
 * Shows the tasks of ShowAddMainTaskList and sends their pictures to the list at the side. OnShow
 * plays the title in, and only the end of that lets the player close. A click plays everything out
 * and starts one flight for each active slot; the first to land hides the window. OnHide then
 * moves the tasks into the list, whichever way the window was closed.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>Announces new main tasks; when it closes they fly into the list.</summary>
public sealed class TaskMainUICtrl : UIBase
{
    const int TextTitle = 207000001, TextGoOn = 207000004;

    [Authored] public Transform outline = null!;
    [Authored] public PuppetGraphic skeleton = null!;
    [Authored] public Label titleText = null!, closeText = null!;
    [Authored] public Button closeBtn = null!;
    [Authored] public List<TaskMain_TaskItem> itemList = [];
    [Authored] public WidgetRect titleTrans = null!, itemsTrans = null!;

    Tween? playing;

    /// <summary>Counts the showings: a flight of an earlier one must not close this one.</summary>
    int showing;

    public override void OnCreate() => closeBtn.Clicked += OnCloseBtnClick;

    public override void OnShow()
    {
        showing++;
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskAlphaIntervalValue(0, BannerShade);
        titleText.SetText(TextTitle);
        closeText.SetText(TextGoOn);
        // A click that was meant for the board must not close it unread.
        closeBtn.Interactable = false;
        // Activates the list if it was put away and resets its top, so that the flights have rows
        // to go to.
        CheckTaskMainScrollView();
        PlayInAnimation();
        RefreshUI();
    }

    /// <summary>However the window went, its tasks belong into the list.</summary>
    public override void OnHide()
    {
        // Example: OnShow makes it 1 and the click keeps 1 as seen; hiding makes it 2, so a flight
        // that lands later no longer matches.
        showing++;
        playing?.Kill();
        // The refresh sets the list's top back just as the new rows fill the gap that was opened
        // for them.
        AnimEndRefreshTaskMainScrollView();
    }

    public void RefreshUI()
    {
        // When the tasks fill all slots, title and items both stand 85 higher, which keeps the
        // distance between them.
        bool full = ShowAddMainTaskList.Count >= itemList.Count;
        titleTrans.AnchoredPosition = new(0, full ? -138 : -223);
        itemsTrans.AnchoredPosition = new(0, full ? -180 : -265);
        Slots.Fill(itemList, ShowAddMainTaskList, (item, task) => item.RefreshTaskItem(task));
    }

    void PlayInAnimation()
    {
        playing?.Kill();
        titleText.Alpha = 0;
        titleText.Transform.LocalScale = new(0.5f);
        skeleton.PlayIn();
        playing = Tweens.Sequence().Append(titleText.FadeTo(1, 6 * frameTime)).Join(titleText.Transform.ScaleTo(1.1f, 6 * frameTime))
            .Append(titleText.Transform.ScaleTo(1, 4 * frameTime))
            .OnComplete(() => closeBtn.Interactable = true);
    }

    void OnCloseBtnClick()
    {
        closeBtn.Interactable = false;
        playing?.Kill();
        titleText.Transform.LocalScale = Vector3.One;
        skeleton.PlayOut();
        playing = Tweens.Sequence().Append(titleText.Transform.ScaleTo(1.1f, 5 * frameTime))
            .Append(titleText.Transform.ScaleTo(0.5f, 6 * frameTime)).Join(titleText.FadeTo(0, 6 * frameTime))
            .OnComplete(() => outline.PlayUIAnimation(UIAnimationEnum.Hide));
        // Has to run before OnHide empties ShowAddMainTaskList, whose count gives the size of the
        // gap.
        PlayAddTaskMoveAnim();
        int seen = showing;
        for (int i = 0; i < itemList.Count; i++)
            if (itemList[i].Object.Active) itemList[i].PlayOutAnimation(GetMainTaskWorldEndPos(i), Land);

        void Land()
        {
            if (seen == showing) UIMgr.HideUI(this);
        }
    }
}
