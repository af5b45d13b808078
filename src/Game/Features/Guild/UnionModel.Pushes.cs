/*
 * Applies guild changes that the server pushes. OnReviceBrodcastMsg sorts them into three kinds:
 * the player was removed, the player was accepted, or something changed in the guild the player is
 * in, which goes to Apply. State is updated before a code is raised, since listeners read it from
 * UnionModel. An acceptance also leaves a flag in the local database, by which
 * OnSceneChangeFinishHandle opens the guild's window once the player is in a fitting scene.
 */
using Ravok.Wire;
using static Network.PushGuildChangeType;

namespace Ravok.Game;

// What others have done to the guild.
public sealed partial class UnionModel
{
    const int TextRemoved = 214000059, TextTakenIn = 214100024;

    static void OnReviceBrodcastMsg(InteractiveData data)
    {
        if (!data.successful) return;
        var push = Messages.Parse<Network.PushGuildChangeDataResponse>(data.responseBytes);
        data.responseData = push;
        bool aboutMe = push.OperateUserId == SelfId;
        // Tested before the check for Data, so the player's own removal is handled even when the
        // push brings no guild. The removal of somebody else goes on to Apply.
        if (push.PushType == KickOut && aboutMe) OnReciveBroadcastKictOut();
        else if (push.Data is null) return;
        else if (push.PushType == AgreeApply && aboutMe) OnAccepted(push.Data);
        else if (UnionData is { } guild) Apply(push, guild, aboutMe);
    }

    static void Apply(Network.PushGuildChangeDataResponse push, UnionData guild, bool aboutMe)
    {
        switch (push.PushType)
        {
            case ApplyListChange:
                guild.ApplyList = [.. push.Data.ApplyList];
                Raise(EUnionCode.BrodcastApplyListChange);
                break;
            case Join:
                TakeMembers();
                Raise(EUnionCode.BroadcastMemberJoin);
                break;
            case Quit:
                Rebuild();
                Raise(EUnionCode.BroadcastMemberExit, push.OperateUserId);
                break;
            case PositionChange:
                TakeMembers();
                Raise(EUnionCode.BroadcastMemberPositionChange);
                break;
            case BaseDataChange:
                Rebuild();
                RefreshPost();
                Raise(EUnionCode.BroadcastUnionInfoChange);
                break;
            case KickOut:
                TakeMembers();
                Raise(EUnionCode.BroadcastKictOut, (false, push.OperateUserId));
                break;
            case AgreeApply:
                Rebuild();
                Raise(EUnionCode.BrodcastApplyListChange);
                Raise(EUnionCode.BroadcastMemberJoin);
                break;
            // A loan that does not concern the player changes only the member list. One that does
            // also puts the lent type and level into the player's own Donate, which makes
            // HasUnUsedDonateHero true.
            case DonateSoldiersResult when !aboutMe:
                TakeMembers();
                break;
            case DonateSoldiersResult when push.Data.Donate is { } lent && guild.Donate is { } own:
                (own.HeroType, own.HeroLevel) = (lent.Type, lent.Level);
                TakeMembers();
                break;
        }

        // Keeps the guild object and changes only its list, unlike Rebuild, after which an object
        // held elsewhere is outdated.
        void TakeMembers() => guild.PlayerList = [.. push.Data.PlayerList];

        void Rebuild()
        {
            UnionData = UnionData.Factory.ConstructData(push.Data);
            // Carries over the player's own loan state, which would otherwise be lost with the old
            // object.
            UnionData.Donate = guild.Donate;
        }
    }

    static void OnAccepted(Data.GuildData guild)
    {
        UnionData = UnionData.Factory.ConstructData(guild);
        UIMgr.HideUI<UnionCreateCtrl>();
        // Set before the raise: a window that already shows this guild reacts by clearing the
        // flag, and in the reverse order it would stay set.
        LocalDBMgr.SetBool(IsFirstOpenUnion, true);
        RefreshPost();
        CountMembership();
        Toast.Say(TextTakenIn, OthersWords.Plain(guild.BaseData.Name));
        ChatModel.RequestUnionChat();
        Raise(EUnionCode.BroadcastMemberJoin);
    }

    static void OnReciveBroadcastKictOut()
    {
        // Without a guild there is nothing to leave, so no message or code follows.
        if (UnionData is not { } guild) return;
        for (UIBase? window = UIMgr.CurrentUI, below; window is not null; window = below)
        {
            // Read before the window is hidden, so the walk does not depend on a link that hiding
            // may change. Windows that do not belong to the guild stay open.
            below = window.PreviousUI;
            if (window is UnionCommonFrameUIBase) UIMgr.HideUI(window);
        }

        Toast.Say(TextRemoved, OthersWords.Plain(guild.BaseData.Name));
        UnionData = null;
        ReqSelfData();
        // Drops a flag left from the acceptance; otherwise it could open the window for a later
        // guild.
        TryRecoderFirstOpen();
        RefreshPost();
        Raise(EUnionCode.ExitOk);
    }

    /// <summary>Shows an accepted player the guild; not over a battle or a visit.</summary>
    static void OnSceneChangeFinishHandle(SceneLoaderBase loader)
    {
        // In another scene the flag stays set, so the window comes with a later change to one of
        // these two. It is not cleared here but by the window, when it shows the player's guild.
        if (!HasUnion || loader.CurrentState is not (GameState.MergeScene or GameState.DefensiveScene) || !LocalDBMgr.GetBool(IsFirstOpenUnion, false)) return;
        UIMgr.HideUI<UnionCreateCtrl>();
        UIMgr.ShowUI<UnionInfoPreviewCtrl>(UnionData);
    }
}
