/*
 * Deals with mail, friends, the guild and the contest. Mail, friends and the contest belong to the
 * arriving round, lending to the leaving one. Each method goes window by window with Press and
 * stops at the first step that fails; the windows it leaves open are closed by the GoHome that Run
 * calls afterwards.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    void ReadMail()
    {
        // The unread count is asked first, so an empty mailbox isn't opened.
        if (MailModel.UnReadMailCount > 0 && Press("BaseCampUI/mailButton")) Collect("collectAllButton", "collect mail");
    }

    /// <summary>Accepts whoever asks, and sends stamina to all.</summary>
    void GreetFriends()
    {
        if (!Press("BaseCampUI/chatSwitchButton") || !Press("ChatUI/friendEntranceButton")) return;
        // Accepts the first applicant only; others wait for the next call. With an empty list
        // FirstRow gives null, and Press answers false.
        if (Press("FriendUI/applyTapButton") && Press(FirstRow("FriendUI/applyScrollView", "agressButton"))) diary.Did("accept a friend");
        if (Press("FriendUI/myFriendTapButton")) Press("FriendUI/sendAllApButton");
    }

    void JoinGuild()
    {
        // The entrance is a button of the base's window, so the base must be in front when this is
        // called.
        if (UnionModel.HasUnion || !Press("DefensiveSceneUI/guildEntranceButton") || !Press("UnionCreate/SystemRecommend")) return;
        if (Press(FirstRow("UnionCreate/RecommendPanel/APScrollView", "JoinBtn"))) diary.Did("ask to join a guild");
    }

    void AskGuild()
    {
        // All conditions come from the model before anything is touched, so he doesn't walk to the
        // entrance in vain.
        if (!UnionModel.HasUnion || !UnionModel.IsCanDonate || UnionModel.HasUnUsedDonateHero || !UnionModel.VerifyApplyDonateCDIsFinish) return;
        if (Choose(Things.FirstOrDefault(thing => thing.Data.IsGuildEntrance), "ask") && Press("UnionDonateEditor/SendBtn"))
            diary.Did("ask the guild for a creature");
    }

    /// <summary>Answers a request in the guild's chat, while that is free.</summary>
    void LendToGuild()
    {
        if (!UnionModel.HasUnion || UnionModel.DonateTimes == 0 || !Press("BaseCampUI/chatSwitchButton") || !Press("ChatUI/guildButton")) return;
        // Kept for the comparison at the end: if it was 3 and is 2 afterwards, the loan has gone
        // through.
        int free = UnionModel.DonateTimes;
        foreach (ChatItemBaseElement card in Scenes.FindComponents<ChatItemBaseElement>())
        {
            // Skips requests that show the expired text and those whose button can't be pressed.
            if (card.expiredText.Object.Active || !Press(card.donateButton.Object)) continue;
            if (Press(Player.Find("UnionDonateHero/APScrollView")?.Get<APScrollView>()?.GetItem(0)?.Object)) Press("UnionDonateHero/DonateBtn");
            // One request per call, whether or not the loan succeeded, because the press may have
            // put another window before the cards found above.
            break;
        }

        if (UnionModel.DonateTimes < free) diary.Did("lend a creature");
    }

    void TakePartInContest()
    {
        if (MergeContestModel.GetMergeContestRedDot() == 0 || !Press("BaseCampUI/mergeContestButton")) return;
        if (Press("MergeContestUI/buttonSignUp")) diary.Did("enter the contest");
        // This may have nothing to press, and the prizes are looked for in either case.
        Press("MergeContestUI/btnActivityStartAnim");
        // Takes one unlocked stage per call; further prizes are left for the next one.
        if (Scenes.FindComponents<StageRewardItem>().Find(stage => stage.state == StageRewardState.Unlocked) is { } reached && Press(reached.button.Object))
            diary.Did("take a prize of the contest");
    }

    /// <summary>
    /// Each step passes null on, so a missing list, an empty one and a row without that widget all
    /// end as a press that fails.
    /// </summary>
    static SceneObject? FirstRow(string list, string widget) => Player.Find(list)?.Get<APScrollView>()?.GetItem(0)?.Object.Child(widget);
}
