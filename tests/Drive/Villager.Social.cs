using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    void ReadMail()
    {
        if (Press("BaseCampUI/mailButton")) Collect("collectAllButton", "collect mail");
    }

    /// <summary>Accepts whoever asks, and sends stamina to all.</summary>
    void GreetFriends()
    {
        if (!Press("BaseCampUI/chatSwitchButton") || !Press("ChatUI/friendEntranceButton")) return;
        if (Press("FriendUI/applyTapButton") && Press(FirstRow("FriendUI/applyScrollView", "agressButton"))) diary.Did("accept a friend");
        if (Press("FriendUI/myFriendTapButton")) Press("FriendUI/sendAllApButton");
    }

    void JoinGuild()
    {
        if (UnionModel.HasUnion || !Press("DefensiveSceneUI/guildEntranceButton") || !Press("UnionCreate/SystemRecommend")) return;
        if (Press(FirstRow("UnionCreate/RecommendPanel/APScrollView", "JoinBtn"))) diary.Did("ask to join a guild");
    }

    void EnterContest()
    {
        if (Press("BaseCampUI/mergeContestButton") && Press("MergeContestUI/buttonSignUp")) diary.Did("enter the contest");
    }

    static SceneObject? FirstRow(string list, string widget) => Player.Find(list)?.Get<APScrollView>()?.GetItem(0)?.Object.Child(widget);
}
