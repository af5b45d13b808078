using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;

namespace Ravok.Drive;

// Chat, friends and mail.
sealed partial class Player
{
    [Subject("social")]
    static JsonNode Social() => new JsonObject
    {
        ["channel"] = ChatModel.CurrentChannel.ToString(),
        ["partner"] = ChatModel.CurrentGroupGameData?.playerData?.Nickname ?? "",
        ["messages"] = ChatModel.CurrentGroupGameData?.contentList.Count ?? 0,
        ["last"] = ChatModel.CurrentGroupGameData?.contentList.LastOrDefault()?.content ?? "",
        ["unread"] = BaseCampUICtrl.Instance?.view.chatRedComponment is { Object.Active: true } badge ? badge.showCount : 0,
        ["friends"] = FriendModel.friendData.FriendList.Count,
        ["applicants"] = FriendModel.applyCount,
        ["blocked"] = FriendModel.blackDataList.Count,
        ["collected"] = FriendModel.TodayReceiveFriendApCount,
        ["giftsWait"] = BaseCampUICtrl.Instance?.view.friendApTipsBg.Object.Active,
        ["mails"] = MailModel.mailDataList.Count,
        ["unreadMails"] = MailModel.UnReadMailCount,
        ["chatLine"] = GameNetMgr.ChatNetwork.client.State == SocketState.Connected,
    };

    /// <summary>Clicks a widget in the row that shows an entry of a list; -1 is the last row in view.</summary>
    [Command("click-in-row")]
    static void ClickInRow(string list, int entry, string widget) => PointerRouter.Click(InRow(list, entry, widget));

    /// <summary>A double click, as quick as a hand.</summary>
    [Command("click-twice-in-row")]
    IEnumerable<string> ClickTwiceInRow(string list, int entry, string widget)
    {
        Vector2 point = PointerRouter.PointOf(InRow(list, entry, widget))!.Value;
        return ClickAt(point).Concat(ClickAt(point));
    }

    static SceneObject InRow(string list, int entry, string widget)
    {
        APScrollView? rows = Find(list)?.Get<APScrollView>();
        SceneObject? row = (entry < 0 ? rows?.ItemList.LastOrDefault() : rows?.GetItem(entry))?.Object;
        return (widget == "." ? row : row?.Child(widget)) is { } target && PointerRouter.PointOf(target) is not null ? target
            : throw new LineFailed($"{widget} in row {entry} of {list} cannot be clicked");
    }

    /// <summary>As <c>click-in-row</c>, for the first row in view that says these words, or others after a |: who stands where depends on the hour.</summary>
    [Command("click-in-row-saying")]
    static void ClickInRowSaying(string list, string words, string widget)
    {
        APScrollViewItem? saying = Find(list)?.Get<APScrollView>()?.ItemList.FirstOrDefault(row =>
            Scenes.FindComponents<Label>().Any(label => words.Split('|').Any(label.Text.Contains) && label.Transform.IsChildOf(row.Transform)));
        ClickInRow(list, saying?.Index ?? throw new LineFailed($"no row of {list} says \"{words}\""), widget);
    }

    /// <summary>The neighbour with this place in their list says something, in the channel World, Guild or PrivateChat. A number is an emoji.</summary>
    [Command("neighbour-says")]
    static IEnumerable<string> NeighbourSays(int who, string channel, string words)
    {
        AsNeighbour(who, (neighbour, me) =>
        {
            Data.ChatMessageType type = int.TryParse(words, out _) ? Data.ChatMessageType.Img : Data.ChatMessageType.Text;
            if (channel == nameof(Data.ChatChannel.PrivateChat)) Chats.Whisper(neighbour, me, type, words);
            else Chats.Post(neighbour, new() { Channel = Enum.Parse<Data.ChatChannel>(channel), Type = type, Content = words });
        });
        return HearChat();
    }

    [Command("neighbour-applies")]
    static IEnumerable<string> NeighbourApplies(int who)
    {
        AsNeighbour(who, (neighbour, me) => Friendships.Apply(neighbour, me));
        return Settle();
    }

    /// <summary>All friends send their stamina, as far as they haven't today.</summary>
    [Command("friends-give")]
    static IEnumerable<string> FriendsGive()
    {
        AsNeighbour(0, (_, me) => Friendships.FriendsOf(me).ForEach(friend => Friendships.Gift(friend, me)));
        return Settle();
    }

    /// <summary>Two guilds post their cards: one that wants an application, then one that the player may join at once.</summary>
    [Command("guilds-recruit")]
    static IEnumerable<string> GuildsRecruit()
    {
        AsNeighbour(0, (_, me) =>
        {
            foreach (bool apply in (bool[])[true, false])
            {
                HomeServer.Player member = Neighbours.All(me.World).First(other =>
                    other.Guild is { IsFull: false, Base.Condition: { Refuse: false } condition } && condition.Apply == apply && condition.Level <= me.Level);
                Chats.Post(member, new() { Channel = Data.ChatChannel.GuildRecruit, Type = Data.ChatMessageType.Recruit, GuildData = member.Guild!.Base });
            }
        });
        return HearChat();
    }

    [Command("swell-applicants")]
    static void SwellApplicants() => UIMgr.GetUI<FriendUICtrl>(true)!.friendApplySubViewCtrl.PlayAnimation();

    /// <summary>Lays the cards that no message leads to over the topmost window, as if a neighbour had sent them.</summary>
    [Command("show-idle-cards")]
    static void ShowIdleCards()
    {
        string[] templates = [nameof(FriendlyMatchImage), nameof(FriendlyMatchResultItem), nameof(ChatRequestAssistancePanel), nameof(ChatSystemMsgView)];
        foreach ((int place, string template) in templates.Index())
        {
            SceneObject card = Scenes.Clone(ResMgr.Load<SceneObject>(template)!, UIMgr.CurrentUI!.Transform);
            card.Name = template;
            ((WidgetRect)card.Transform).AnchoredPosition = new(300, 220 - 145 * place);
            card.Get<FriendlyMatchImage>()?.Init(new());
            card.Get<ChatRequestAssistancePanel>()?.Init(new());
        }
    }

    [Command("be-banned")]
    static void BeBanned() => AsNeighbour(0, (_, me) => Reports.Ban(me, Data.ReportType.Rude));

    [Command("cut-chat")]
    static void CutChat() => AsNeighbour(0, (_, me) => me.ChatConnection!.Close());

    /// <summary>A mail with so many diamonds, or with nothing.</summary>
    [Command("get-mail")]
    static IEnumerable<string> GetMail(int diamonds)
    {
        const int TextTitle = 209100005, TextBody = 209100006;
        AsNeighbour(0, (_, me) =>
            Mailboxes.Send(me, Data.MailType.Group, TextTitle, TextBody, diamonds > 0 ? [new((int)Data.Variable.Diamond, diamonds)] : []));
        return Settle();
    }

    /// <summary>Hurried time doesn't wait for what others say either; that comes before the next answer on the chat's line.</summary>
    static IEnumerable<string> HearChat()
    {
        GameNetMgr.Send((int)Cmd.ChatCmd.ChatHeart, null, null, canRepeated: true);
        return WaitUntil(() => GameNetMgr.ChatNetwork.Unhandled == 0, 20, "the chat did not answer");
    }

    static void AsNeighbour(int who, Action<HomeServer.Player, HomeServer.Player> act)
    {
        World world = Desktop.OwnServer.World!;
        world.Change(() => act(Neighbours.All(world)[who], world.Players.Find((uint)PlayerModel.AccountData.userId)!));
    }
}
