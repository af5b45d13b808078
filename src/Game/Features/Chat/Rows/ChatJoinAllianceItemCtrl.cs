/*
 * Shows a guild's invitation and lets the player apply or join from it. Assigning Data repaints
 * the card through InitData, which uses the view that OnCreated fetched, so creation must come
 * first. The buttons share Ask, which runs the common checks and then calls the request it was
 * given with the sender's guild id.
 */
namespace Ravok.Game;

/// <summary>A guild's card in the recruiting channel.</summary>
public sealed class ChatJoinAllianceItemCtrl : BindableComponent
{
    const int TextFromLevel = 214000014, TextAskedAlready = 208000054;
    const int EventPressed = 11608;

    ChatJoinAllianceItemView view = null!;
    SingleChatMessage data = new();

    public SingleChatMessage Data
    {
        get => data;
        set
        {
            data = value;
            InitData();
        }
    }

    public void InitData()
    {
        // A message without guild data hides the card and leaves the other widgets as they were.
        view.card.Active = data.guildBaseData is not null;
        if (data.guildBaseData is not { } guild) return;
        view.aPAvatarComponent.ShowAvatar(data.sendPlayer, !data.IsSelf);
        view.nameText.Text = data.sendPlayer.Nickname;
        view.allianceNameText.Text = guild.Name;
        view.emblem.Sprite = SpriteAtlasUtil.GetGuildIcon((int)guild.Icon);
        view.numberMembersText.Text = $"{guild.MemberCount}/{TableDataMgr.GetConstById(Config.Define.Guild1428)}";
        // A missing condition counts as an empty one: level 0 and no application needed, which
        // leads to the join button.
        Data.GuildJoinCondition condition = guild.Condition ?? new();
        bool tooLow = PlayerModel.GameData.Level < condition.Level;
        // Exactly one of the label and the two buttons is visible. If level 12 is needed, a player
        // at 10 sees the label; at 12 he sees apply or join, as the condition says.
        view.needLevelText.Object.Active = tooLow;
        view.needLevelText.SetText(TextFromLevel, condition.Level);
        view.applyButton.Object.Active = !tooLow && condition.Apply;
        view.joinButton.Object.Active = !tooLow && !condition.Apply;
    }

    protected override void OnCreated()
    {
        view = Get<ChatJoinAllianceItemView>()!;
        view.applyButton.Clicked += () => Ask(UnionModel.ReqApplyUnion);
        view.joinButton.Clicked += () => Ask(UnionModel.ReqDirectJoin);
        view.aPAvatarComponent.Event_OnAvatarClick += () => ChatItemLeftElement.OpenPopup(data, view.aPAvatarComponent.Transform);
    }

    void Ask(Action<string> request)
    {
        // Counted before the checks, so refused presses are recorded too.
        GameAnalysisMgr.GameAnalysisMethod(EventPressed);
        if (UnionModel.CantJoinUnion(out string why)) AnimMgr.ShowThirdLevelTip(why);
        else if (UnionModel.HasApplied(data.sendPlayer.GuildId)) Toast.Say(TextAskedAlready);
        else if (data.guildBaseData?.Condition?.Join is null or global::Data.GuildJoin.Nil or global::Data.GuildJoin.Level) request(data.sendPlayer.GuildId);
    }
}

/// <summary>Its widgets.</summary>
[Authored]
public sealed class ChatJoinAllianceItemView : APScrollViewItem
{
    public SceneObject card = null!;
    public APAvatarComponent aPAvatarComponent = null!;
    public Image emblem = null!;
    public Label allianceNameText = null!, numberMembersText = null!, needLevelText = null!, nameText = null!;
    public Button applyButton = null!, joinButton = null!;
}
