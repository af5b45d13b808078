/*
 * Connects the mail list, the detail pane and the two bulk buttons to MailModel. Initialize
 * fetches the view and wires the events, so it must run before Show. An action changes the model
 * first and then calls RefreshUI, which redraws from MailModel.mailDataList: true rebuilds that
 * list and opens its first mail, false keeps order and selection.
 */
namespace Ravok.Game;

/// <summary>The mailbox: a page of the window for battles and mail, with the list on the left and the open mail on the right.</summary>
public sealed class MailInterface : BindableComponent
{
    const int EventCollectAll = 12601;

    MailView view = null!;
    MailData? curSelectMail;

    /// <summary>Once, when the window is made.</summary>
    public void Initialize()
    {
        view = Get<MailView>()!;
        view.deleteAllButton.Clicked += OnDeleteAllButtonClick;
        view.collectAllButton.Clicked += OnCollectAllButtonClick;
        view.mailDetail.Initialize();
        view.mailDetail.Event_ReceiveOneMail += mail =>
        {
            MailModel.ReceiveOneMail(mail);
            RefreshUI(false);
        };
        view.mailDetail.Event_DeleteOneMail += mail =>
        {
            MailModel.DeleteOneMailData(mail);
            RefreshUI(true);
            // The next mail is open now, under the same button.
            PointerRouter.MoveOn(view.mailDetail.Object);
        };
        view.mailListAPScrollView.Event_OnCreateScrollViewItem += row => row.Get<MailItem>()!.Event_ItemButtonClicked += item =>
        {
            Open(item.Data);
            RefreshUI(false);
        };
        view.mailListAPScrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<MailItem>()!.Data = MailModel.mailDataList[index];
        view.mailListAPScrollView.Initialize(true);
    }

    public void Show()
    {
        Object.Active = true;
        RefreshUI(true);
    }

    public void Hide() => Object.Active = false;

    /// <param name="isInit">Sorts the list anew and opens its first mail.</param>
    public void RefreshUI(bool isInit)
    {
        // Rebuilding the list clears the selection marks, so a mail has to be opened again
        // afterwards.
        if (isInit) MailModel.GetMailDataList(null);
        List<MailData> listed = MailModel.mailDataList;
        view.noMailContent.Active = listed.Count == 0;
        view.hasMailContent.Active = listed.Count > 0;
        // Opening comes before the list refresh because it sets the mark and may change the mail's
        // state, and the rows are drawn from both.
        if (isInit && listed.Count > 0) Open(listed[0]);
        view.mailListAPScrollView.Refresh(listed.Count);
        // With an empty list curSelectMail is null or a mail no longer listed, so the detail pane
        // is left alone.
        if (listed.Count == 0) return;
        if (isInit) view.mailListAPScrollView.MoveToTargetPosition(0, true);
        view.mailDetail.Data = curSelectMail!;
    }

    void Open(MailData mail)
    {
        // The old mark is cleared first; in the other order, opening the same mail twice would
        // leave it unmarked.
        curSelectMail?.isSelect = false;
        MailModel.MailDataSelected(curSelectMail = mail);
    }

    void OnCollectAllButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventCollectAll);
        MailModel.ReceiveAllMail();
        RefreshUI(false);
    }

    void OnDeleteAllButtonClick() => UIMgr.ShowUI<MailAllDeleteUICtrl>()?.SetCallback(agreed =>
    {
        if (!agreed) return;
        MailModel.DeleteAllMailData();
        RefreshUI(true);
    });
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class MailView : BindableComponent
{
    public SceneObject noMailContent = null!, hasMailContent = null!;
    public APScrollView mailListAPScrollView = null!;
    public Button deleteAllButton = null!, collectAllButton = null!;
    public MailUI_MailDetail mailDetail = null!;
}
