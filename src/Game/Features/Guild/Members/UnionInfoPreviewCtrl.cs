/*
 * Displays one guild, the player's or another, with its settings and members. OnShow keeps the
 * guild it is given and fills the buttons, the settings and the list from it; rows read
 * m_UnionMemberData by index. Later codes from UnionModel redraw the window only while the
 * player's own guild is on show. They draw from UnionModel.UnionData, because the model may have
 * put a new object in place of the one held here.
 */
namespace Ravok.Game;

/// <summary>A guild and its members; opened with its data. In the player's own guild, members are managed here.</summary>
public sealed partial class UnionInfoPreviewCtrl : UnionCommonFrameUIBase
{
    const int TextOnline = 201000006, TextMinutesAgo = 201000008, TextHoursAgo = 201000009, TextDaysAgo = 201000010;

    static readonly Color m_OnlineColor = ColorUtil.ParseHexString("#47850D"), m_SelfColor = ColorUtil.ParseHexString("#DDEBED");

    UnionData m_ShowingUnionData = null!;
    List<Data.GuildPlayerItem> m_UnionMemberData = [];
    APScrollView m_ScrollView = null!;

    /// <summary>
    /// Ids are compared, not objects, since UnionModel can replace its UnionData while the older
    /// object is still held here. Needs m_ShowingUnionData to be set.
    /// </summary>
    bool IsSelfUnion => UnionModel.UnionData?.Id == m_ShowingUnionData.Id;

    /// <summary>
    /// The largest unit wins, so days are tested before hours: 90000 s is 1 day and 1 hour and
    /// gives 1 day, 7500 s gives 2 hours. Less than a minute, or an offlineTime ahead of the clock,
    /// gives 1 minute.
    /// </summary>
    public static string OnlineState(bool isOnline, long offlineTime) => TimeSpan.FromSeconds(TimerMgr.TimestampSecond - offlineTime) switch
    {
        _ when isOnline => GuildTexts.Format(TextOnline),
        { Days: >= 1 } away => GuildTexts.Format(TextDaysAgo, away.Days),
        { Hours: >= 1 } away => GuildTexts.Format(TextHoursAgo, away.Hours),
        var away => GuildTexts.Format(TextMinutesAgo, Math.Max(1, away.Minutes)),
    };

    public override void OnShow() => OnShow(UnionModel.UnionData);

    public override void OnShow(object? param1)
    {
        // Set before all else: IsSelfUnion reads it, and the buttons depend on that.
        m_ShowingUnionData = (UnionData)param1!;
        HideMenu();
        UpdateUnionEditorPower();
        ShowUnionBaseInfo(m_ShowingUnionData);
        ShowMembers(m_ShowingUnionData);
        m_ScrollView.MoveToTargetPosition(0, true);
        ShowContent();
    }

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("ExitBtn", () => UIMgr.ShowUI<UnionExitDialogCtrl>());
        Object.OnClick("ApplyBtn", () => UIMgr.ShowUI<UnionApplyListCtrl>());
        Object.OnClick("SettingBtn", () => UIMgr.ShowUI<UnionInfoModifyCtrl>());
        m_ScrollView = Object.Part<APScrollView>("APScrollView").Rows(OnCreateItem, OnRereshItem);
        BindMenu();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        // Has to precede the check below: UnionData is already null when ExitOk is raised, so
        // IsSelfUnion is false and the window would stay open.
        if (code == EUnionCode.ExitOk) OnCloseBtnClick();
        // The news is of the player's guild, and another one may be on show.
        if (!IsSelfUnion) return;
        switch (code)
        {
            case EUnionCode.BrodcastApplyListChange:
                UpdateUnionEditorPower();
                break;
            case EUnionCode.ModifyUnionInfoOK or EUnionCode.BroadcastUnionInfoChange:
                ShowUnionBaseInfo(UnionModel.UnionData!);
                break;
            case EUnionCode.BroadcastMemberJoin or EUnionCode.BroadcastMemberExit or EUnionCode.BroadcastKictOut or EUnionCode.BroadcastMemberPositionChange:
                if (code == EUnionCode.BroadcastMemberPositionChange) HideMenu();
                ShowMembers(UnionModel.UnionData!);
                // A leader who leaves has an heir.
                UpdateUnionEditorPower();
                break;
        }
    }

    void UpdateUnionEditorPower()
    {
        Object.Part("ExitBtn").Active = IsSelfUnion;
        Object.Part("ApplyBtn").Active = Object.Part("SettingBtn").Active = IsSelfUnion && UnionModel.HasEditorPower;
        if (!IsSelfUnion) return;
        Object.Part("ApplyBtn", "RedDot").Active = UnionModel.UnionData!.ApplyList.Count > 0;
        // Showing the own guild counts as having seen it: this clears the flag by which UnionModel
        // opens this window after an accepted application.
        UnionModel.TryRecoderFirstOpen();
    }

    void ShowUnionBaseInfo(UnionData guild)
    {
        UnionBaseData settings = guild.BaseData;
        Object.Part<Image>("UnionIcon").Sprite = SpriteAtlasUtil.GetGuildIcon((int)settings.Icon);
        Object.Part<Label>("Name").Text = settings.Name;
        Object.Caption("Launguage").SetText(GuildTexts.Language(settings.Language).nameID);
        Object.Caption("JoinOption").SetText(GuildTexts.Approval(settings.Condition.Apply));
        Object.Caption("UnionGame").SetText(GuildTexts.Matches(settings.JoinMatch));
        Object.Caption("Announcement").Text = settings.Announcement;
    }

    void ShowMembers(UnionData guild)
    {
        Object.Caption("UserCount").Text = GuildTexts.Members(guild);
        // A copy, so that a removal or a new order in the model's list cannot shift the indexes
        // under the rows before the next Refresh passes a matching count.
        m_UnionMemberData = [.. guild.PlayerList];
        m_ScrollView.Refresh(m_UnionMemberData.Count);
        PlaceMenu();
    }

    /// <summary>
    /// The index is asked for at the click, not when the row is made, so a row that was refilled
    /// for another member opens that one.
    /// </summary>
    void OnCreateItem(SceneObject row, Func<int> index)
    {
        row.OnClick("IconBg", () => OnScrollItemClick(m_UnionMemberData[index()]));
        row.OnClick("Bg", () => OnScrollItemClick(m_UnionMemberData[index()]));
    }

    void OnRereshItem(SceneObject row, int index)
    {
        (Data.PlayerData player, Data.GuildMemberBaseData standing) = (m_UnionMemberData[index].PlayerData, m_UnionMemberData[index].MemberBaseData);
        bool self = player.UserId == UnionModel.SelfId;
        // The own row takes the current local player data; position, contribution and online state
        // still come from the guild's record.
        GuildWidgets.ShowPlayer(row, self ? ComUtil.GetCurrentPlayerData() : player);
        row.Part<Label>("UnionJob").SetText(UnionModel.GetPositionTextId(standing.Position));
        row.Caption("Contribution").Text = $"{standing.DonateContribute}";
        var state = row.Part<Label>("OnlineState");
        (state.Text, state.Color) = (OnlineState(player.IsOnline, player.OfflineTime), player.IsOnline ? m_OnlineColor : GuildWidgets.Ink);
        // Both cases set a colour, or a row reused for somebody else would keep the highlight of
        // the player's own.
        row.Part<Image>("Bg").Color = self ? m_SelfColor : GuildWidgets.Plain;
    }
}
