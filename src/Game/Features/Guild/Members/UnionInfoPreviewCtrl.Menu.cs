/*
 * Opens a menu beside a clicked member of the player's own guild and carries out the chosen
 * action. OnScrollItemClick keeps the member's id in m_OptUserId, OptionsFor decides which buttons
 * appear and in what order, and PlaceMenu sets the menu next to the row. OnOptBtnClick finds the
 * member again by that id and acts at once or after a question. BindMenu must run first, since it
 * finds the menu that the others use.
 */
using static Config.PositionId;

namespace Ravok.Game;

// What can be done with one member. The menu belongs to the member and not to the row: rows are sorted anew when somebody comes or goes.
public sealed partial class UnionInfoPreviewCtrl
{
    const int TextAppointTitle = 214000044, TextHandOver = 214000045, TextMakeDeputy = 214000048, TextAppoint = 214000049, TextDoNotAppoint = 214000050;
    const int TextDemoteTitle = 214000246, TextDemoteQuestion = 214000247, TextDemote = 214000248, TextDoNotDemote = 214000249, TextDemoted = 214000131;
    const int TextRemoveTitle = 214000055, TextRemoveQuestion = 214000056, TextRemove = 214000057;

    /// <summary>
    /// The order here is the order in the menu, from the highest position down.
    /// </summary>
    static readonly (EOptBtn Button, Config.PositionId Position)[] appointments =
        [(EOptBtn.LeaderBtn, President), (EOptBtn.ViceLeaderBtn, VicePresident), (EOptBtn.ElderBtn, Elder), (EOptBtn.EliteBtn, Elite)];

    UnionPositionMenuLocator menu = null!;

    /// <summary>0 while the menu is closed.</summary>
    uint m_OptUserId;

    /// <summary>The menu's buttons, named as in the template.</summary>
    public enum EOptBtn
    {
        LeaderBtn,
        ViceLeaderBtn,
        ElderBtn,
        EliteBtn,
        FriendBtn,
        ViewBtn,
        RemoveBtn,
        DemoteMemberBtn,
    }

    /// <summary>From top to bottom; taking a position away stands where giving it would.</summary>
    public static IEnumerable<EOptBtn> OptionsFor(Config.PositionId own, Config.PositionId target, bool isFriend)
    {
        // If the player may appoint to Elder and Elite and the target is an Elder, this yields
        // DemoteMemberBtn, then EliteBtn. The position already held turns into the way to lose it.
        foreach ((EOptBtn button, Config.PositionId position) in appointments)
            if (GuildRules.MayAppoint(own, target, position)) yield return position == target ? EOptBtn.DemoteMemberBtn : button;
        if (!isFriend) yield return EOptBtn.FriendBtn;
        yield return EOptBtn.ViewBtn;
        if (GuildRules.MayRemove(own, target)) yield return EOptBtn.RemoveBtn;
    }

    void BindMenu()
    {
        menu = Object.Part<UnionPositionMenuLocator>("Operation");
        foreach (EOptBtn option in Enum.GetValues<EOptBtn>()) menu.Object.OnClick($"{option}", () => OnOptBtnClick(option));
        // The menu is placed once from the row's position and does not move along with it, so
        // scrolling closes it.
        m_ScrollView.Event_OnScrolling += HideMenu;
    }

    void OnScrollItemClick(Data.GuildPlayerItem member)
    {
        uint id = member.PlayerData.UserId;
        // There is no menu in the preview of another guild, nor for the player's own row.
        if (!IsSelfUnion || id == UnionModel.SelfId) return;
        // A second click on the same member sets 0. PlaceMenu then finds nobody with that id and
        // closes the menu.
        m_OptUserId = id == m_OptUserId ? 0 : id;
        // Buttons left from the previous member are hidden first, as the loop below just switches
        // on.
        foreach (EOptBtn option in Enum.GetValues<EOptBtn>()) menu.Object.Part($"{option}").Active = false;
        int place = 0;
        foreach (EOptBtn option in OptionsFor(UnionModel.SelfPositoin, member.MemberBaseData.Position, FriendModel.FindIsFriendByUserId(id)))
        {
            SceneObject button = menu.Object.Part($"{option}");
            button.Active = true;
            // Puts the buttons in the order of OptionsFor: the first gets 0, the next 1, whatever
            // their order in the template.
            button.Transform.SiblingIndex = place++;
        }

        PlaceMenu();
    }

    /// <summary>Beside its member; it closes when that one has left the guild or the view.</summary>
    void PlaceMenu()
    {
        // FindIndex gives -1 for a member who is no longer in the list; a member without a row on
        // the screen closes the menu too.
        if (m_ScrollView.GetItem(m_UnionMemberData.FindIndex(member => member.PlayerData.UserId == m_OptUserId)) is not { } row)
        {
            HideMenu();
            return;
        }

        SceneObject arrow = Object.Part("Arraw");
        Vector3 face = row.Object.Part("IconBg").Transform.Position;
        menu.Object.Active = arrow.Active = true;
        menu.LocatPosition(face);
        // The arrow follows the height of the member's icon and keeps its own X and Z.
        arrow.Transform.Position = arrow.Transform.Position with { Y = face.Y };
    }

    void HideMenu()
    {
        m_OptUserId = 0;
        menu.Object.Active = Object.Part("Arraw").Active = false;
    }

    void OnOptBtnClick(EOptBtn option)
    {
        // The member may have left while the menu was open. The local variable also keeps the id
        // and name for the answers to a question, when m_OptUserId may be 0 or belong to someone
        // else.
        if (UnionModel.GetMemberData(m_OptUserId)?.PlayerData is not { } member) return;
        switch (option)
        {
            case EOptBtn.LeaderBtn: Confirm(TextAppointTitle, TextHandOver, TextAppoint, () => Appoint(President), TextDoNotAppoint, null); break;
            case EOptBtn.ViceLeaderBtn: Confirm(TextAppointTitle, TextMakeDeputy, TextAppoint, () => Appoint(VicePresident), TextDoNotAppoint, null); break;
            case EOptBtn.ElderBtn: Appoint(Elder); break;
            case EOptBtn.EliteBtn: Appoint(Elite); break;
            case EOptBtn.FriendBtn: UnionModel.ReqAddFriend(member.UserId); break;
            case EOptBtn.ViewBtn: VisitOthersModel.RequestVisitOtherPlayer((int)member.UserId, false); break;
            // What harms a member is not on the green button.
            case EOptBtn.RemoveBtn: Confirm(TextRemoveTitle, TextRemoveQuestion, GuildTexts.Cancel, null, TextRemove, Remove); break;
            case EOptBtn.DemoteMemberBtn: Confirm(TextDemoteTitle, TextDemoteQuestion, TextDoNotDemote, null, TextDemote, Demote); break;
        }

        // A null action belongs to the button that merely declines. It is the second button for
        // appointments and the first for demoting and removing.
        void Confirm(int title, int question, int okText, Action? ok, int noText, Action? no) => UIMgr.ShowUI<UnionCommonDialogSelectOptCtrl>(
            new UnionCommonDialogSelectOptCtrl.ShowArgs(title, GuildTexts.Format(question, member.Nickname), okText, ok, noText, no));

        // The menu closes as soon as the request is sent; done is handed on to the request.
        void Appoint(Config.PositionId position, Action? done = null)
        {
            UnionModel.ReqAppointPosition(member.UserId, position, done);
            HideMenu();
        }

        // Demoting is an appointment to Nil. The toast is passed along as done and not shown here,
        // so that it does not precede the request.
        void Demote() => Appoint(Nil, () => Toast.Say(TextDemoted, OthersWords.Plain(member.Nickname)));

        void Remove()
        {
            UnionModel.ReqKickOut(member.UserId);
            HideMenu();
        }
    }
}
