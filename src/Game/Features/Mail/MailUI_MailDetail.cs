/*
 * Shows the mail assigned to Data: its sender line, body, attachments and one of two buttons.
 * Initialize must run before the first assignment, since it sets up the scroll view that Draw
 * refreshes. The pane claims and deletes nothing itself; its buttons raise events with the current
 * mail, and assigning Data again shows the result.
 */
using static Data.MailType;

namespace Ravok.Game;

/// <summary>The open mail, with what is attached.</summary>
public sealed class MailUI_MailDetail : BindableComponent
{
    const int TextFromVillage = 209000063, TextFromMonthCard = 209000026, TextFromSupport = 209000027, TextFromPurchase = 209000029;
    const int TextFromEvent = 209000028, TextFromContest = 209000064, TextFromSeason = 209000065;

    [Authored] public Label mailTypeText = null!, haveRewardDesContentText = null!, noRewardDesContentText = null!;
    [Authored] public APScrollView attachmentAPScrollView = null!;
    [Authored] public SceneObject haveRewardObject = null!, noRewardObject = null!;
    [Authored] public Button deletelButton = null!, receiveButton = null!;

    public Action<MailData>? Event_DeleteOneMail, Event_ReceiveOneMail;

    public MailData Data
    {
        get;
        set
        {
            field = value;
            Draw(value);
        }
    } = null!;

    /// <summary>
    /// Only Received counts as claimed, so a mail with rewards in the state Read still offers the
    /// claim button.
    /// </summary>
    bool IsClaimed => Data.state == global::Data.MailStatus.Received;

    public void Initialize()
    {
        deletelButton.Clicked += () => Event_DeleteOneMail?.Invoke(Data);
        receiveButton.Clicked += () => Event_ReceiveOneMail?.Invoke(Data);
        attachmentAPScrollView.Event_OnRefreshScrollViewItem += (cell, index) =>
            cell.Get<MailUI_MailDetailRewardItem>()!.RefreshUI(Data.rewardList[index].id, Data.rewardList[index].count, IsClaimed);
        attachmentAPScrollView.Initialize(true);
    }

    void Draw(MailData mail)
    {
        mail.RefreshMailData();
        mailTypeText.SetText(mail.type switch
        {
            MonthCard => TextFromMonthCard,
            Feedback => TextFromSupport,
            global::Data.MailType.Recharge => TextFromPurchase,
            Group or PaidSignReward => TextFromEvent,
            MailMergeCompetition => TextFromContest,
            TrophyRankReward or LevelRankReward => TextFromSeason,
            _ => TextFromVillage,
        });
        // Both labels get the body, and the number of rewards decides below which of the two
        // layouts is active.
        haveRewardDesContentText.Text = noRewardDesContentText.Text = mail.content ?? "";
        haveRewardObject.Active = mail.rewardList.Count > 0;
        noRewardObject.Active = !haveRewardObject.Active;
        // The cells are filled from the Data property and not from this parameter, so the setter
        // has to store the mail before it draws.
        attachmentAPScrollView.Refresh(mail.rewardList.Count);
        receiveButton.Object.Active = haveRewardObject.Active && !IsClaimed;
        // Always the opposite of the claim button: 2 unclaimed rewards show claim, while a claimed
        // mail or one with no rewards shows delete.
        deletelButton.Object.Active = !receiveButton.Object.Active;
    }
}

/// <summary>One attached thing.</summary>
public sealed class MailUI_MailDetailRewardItem : APScrollViewItem
{
    [Authored] public MapObjectItemComponent itemComponent = null!;
    [Authored] public SceneObject receiveMaskObject = null!;

    public void RefreshUI(int id, int count, bool isReceive)
    {
        itemComponent.Show(id, count);
        receiveMaskObject.Active = isReceive;
    }
}
