/*
 * Tests chat conversations, friends and their gifts, and three things fed from outside: filter
 * rules, translations and avatars. Most tests work directly on the game's data classes and static
 * models, while those that need a server or a web address start a Peer or WebPeer in the test and
 * wait with Until for the answer. Much of the state is static, as in FriendModel and TimerMgr, so
 * the order in which a test sets clock, database and model matters. The constructor puts the test
 * tables in place before each test.
 */
using System.Text;
using Ravok.Engine;
using Ravok.Game;
using static Data.ChatMessageType;
using Code = Network.CommonFriendResponse.Types.Code;

namespace Ravok.GameTests;

/// <summary>Conversations, gifts, and what comes from the web.</summary>
public sealed class SocialTests : GameTest
{
    public SocialTests() => TestTables.Use();

    [Fact]
    public void A_conversation_keeps_the_newest_and_tells_the_time_after_a_pause()
    {
        // The 2 limits the conversation to two messages, so the one of time 0 drops out. Its gap
        // to the next is 299,999 ms, which shows no time; from 299,999 to 599,999 it is exactly
        // 300,000 ms, which does.
        ChatGroupGameData talk = new(2);
        foreach (long time in (long[])[0, 299_999, 599_999]) talk.AddOneMessage(new() { messageType = Text, timestamp = time });
        Assert.Equal([(299_999L, false), (599_999L, true)], talk.contentList.Select(message => (message.timestamp, message.needShowTime)));
    }

    [Fact]
    public void A_lent_hero_answers_its_own_card_and_a_new_request_ends_the_old()
    {
        ChatGroupGameData talk = new(9);
        (Data.ChatMessageType Type, uint From, string Id)[] said =
        [
            (StartDonateSoldier, 1, "a"), (StartDonateSoldier, 2, "b"), (StartDonateSoldier, 1, "c"),
            (DonateSoldierResult, 3, "b"), (DonateSoldierResult, 3, "x"),
        ];
        // The ids tie a result to its card: "b" has one, "x" has none. Player 1 asks twice, so "a"
        // and "c" compete.
        foreach (var card in said)
            talk.AddOneMessage(new() { messageType = card.Type, sendPlayer = new() { UserId = card.From }, donateData = new() { Id = card.Id } });
        // Five messages leave three entries. Both results were added after all the cards, yet the
        // one that remains stands before a card, so a result is not simply appended.
        Assert.Equal([(StartDonateSoldier, true), (DonateSoldierResult, false), (StartDonateSoldier, false)],
            talk.contentList.Select(message => (message.messageType, message.isExpired)));
    }

    [Fact]
    public void Whom_one_account_has_blocked_is_not_blocked_for_the_next()
    {
        // The block list is static and outlives a change of database, so Clear must empty it.
        // Clear also runs while "one" is still open and must leave the stored row there, because
        // the last assertion reads player 5 back from it.
        IModel friends = new FriendModel();
        OpenDatabase("one");
        FriendModel.AddBlackList(new() { UserId = 5 });
        friends.Clear();
        OpenDatabase("another");
        friends.Clear();
        friends.InitializeDependentData();
        Assert.Empty(FriendModel.blackDataList);
        OpenDatabase("one");
        friends.InitializeDependentData();
        Assert.True(FriendModel.IsInBlackList(5));

        static void OpenDatabase(string account)
        {
            // The table is registered between InitializeDB and Enable, and again after each change
            // of account.
            LocalDBMgr.InitializeDB(account);
            LocalDBMgr.RegisterTable<BlackPlayerData>();
            LocalDBMgr.Enable();
        }
    }

    /// <summary>
    /// Offsets are seconds from the start of the day: 9 is today, -9 is yesterday. An offset of 0
    /// does not count as today, as the first row shows, where a gift sent at 0 still leaves
    /// CanSend. In the third row gifts went both ways today but the last collection was yesterday,
    /// hence CanReceive.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 9, SendFriendApButtonState.CanSend)]
    [InlineData(0, 9, 0, SendFriendApButtonState.InReturn)]
    [InlineData(9, 9, -9, SendFriendApButtonState.CanReceive)]
    [InlineData(9, -9, 0, SendFriendApButtonState.HaveSent)]
    [InlineData(0, 9, 9, SendFriendApButtonState.HaveReceived)]
    public void The_gift_button_is_right_from_the_first_answer(int sent, int got, int collected, SendFriendApButtonState state)
    {
        const long Morning = 20 * 86400;
        // The end of the day is set in milliseconds, while the times of a friend below are in
        // seconds.
        TimerMgr.EndOfDayTimestampMillsecond = (Morning + 86400) * 1000;
        FriendSendApData gifts = new();
        gifts.InitForFriendSendState(new()
        {
            FriendList = { new Data.PlayerData { UserId = 5 } },
            FriendInfo = { [5] = new() { GiftApTime = Morning + sent, GotApTime = Morning + got, ReceiveApTime = Morning + collected } },
        });
        Assert.Equal(state, gifts.FindFriendSendState(5));
    }

    [Fact]
    public void After_midnight_the_open_window_offers_gifts_again()
    {
        new SceneObject("Timers").Add<TimerMgr>();
        // One second before midnight, in milliseconds: 1,727,999,000. The product is computed as
        // int and would no longer compile from day 25 on.
        TimerMgr.ResetSeverTimestamp((20 * 86400 - 1) * 1000, 0);
        FriendSendApData gifts = FriendModel.friendSendApData;
        gifts.SetFriendInfoGiftApTime(5);
        Assert.Equal(SendFriendApButtonState.HaveSent, gifts.FindFriendSendState(5));
        FriendModel.StartApReceiveRefreshTimer();
        // 1.1 seconds carry the clock from one second before midnight to just past it, so the
        // refresh has to happen without a new answer from the server.
        Loop.Advance(1.1f);
        Assert.Equal(SendFriendApButtonState.CanSend, gifts.FindFriendSendState(5));
    }

    [Theory]
    [InlineData(Code.FriendLimited, false)]
    [InlineData(Code.FriendLimited, true)]
    [InlineData(Code.Success, false)]
    [InlineData(Code.Success, true)]
    public void A_friend_request_can_be_repeated_after_any_answer(Code answer, bool fromGuild)
    {
        using Peer peer = new(request => Peer.Reply(request, new Network.CommonFriendResponse { Code = answer }));
        Join(peer);
        // The second round is the test: if the first answer, good or bad, left the request marked
        // as pending, only one AddFriend would reach the peer.
        for (int i = 0; i < 2; i++)
        {
            if (fromGuild) UnionModel.ReqAddFriend(7);
            else FriendModel.RequestAddFriend(7);
            Until(() => GameNetMgr.Unhandled == 0, "answered");
        }

        Assert.Equal(2, peer.Requests.Count(request => request.cmd == (int)Cmd.FriendCmd.AddFriend));
    }

    /// <summary>
    /// The recorded message has six characters, and the version with one more shares six of seven,
    /// about 0.86 against the threshold of 0.8. 代练 is caught through its pinyin "dailian". 便宜 alone
    /// meets one of the two combined word lists, fewer than minMatchCount; together with 金币 it
    /// meets both.
    /// </summary>
    [Theory]
    [InlineData("村里的木头真多", true)]
    [InlineData("两\n行", false)]
    [InlineData("今天天气很好!!", false)]
    [InlineData("今天天气很好啊", false)]
    [InlineData("找我代练", false)]
    [InlineData("便宜", true)]
    [InlineData("便宜金币", false)]
    public void The_filter_refuses_repetitions_and_advertisements(string message, bool passes)
    {
        // Recorded before Init and before the rules arrive, so the record has to outlast both for
        // the repetitions to be refused.
        TextFilter.RecordChatMessage("今天天气很好");
        TextFilter.Init();
        TextFilter.Callback_DownloadMessageFilterRule(new(200, Encoding.UTF8.GetBytes("""
            {"similarityThreshold": 0.8, "singleRule": [{"matchPinYin": true, "wordList": ["dailian"]}],
             "combineRule": {"minMatchCount": 2, "rules": [{"wordList": ["便宜"]}, {"wordList": ["金币"]}]}}
            """), ""));
        Assert.Equal(passes, TextFilter.IsValidMessage(message));
    }

    /// <summary>
    /// The translated halves of the pairs are joined in order: "Hello, " and "friend". An expected
    /// null means that the callback reports failure, for text that is no JSON as well as for an
    /// empty array.
    /// </summary>
    [Theory]
    [InlineData("""[[["Hello, ","你好"],["friend","朋友"]],null]""", "Hello, friend")]
    [InlineData("<html>", null)]
    [InlineData("[]", null)]
    public void A_translation_is_put_together_or_fails_aloud(string answer, string? expected)
    {
        using WebPeer web = new(_ => Encoding.UTF8.GetBytes(answer));
        Preferences.SetString(Translator.AddressPreference, web.Address);
        Tuple<bool, string>? result = null;
        Translator.Translate("你好 & 朋友", "en", (success, _, text) => result = new(success, text));
        Until(() => result is not null, "the callback runs");
        Assert.Equal(expected, result!.Item1 ? result.Item2 : null);
    }

    [Fact]
    public void An_avatar_is_fetched_once_shrunk_and_fetched_anew_when_its_file_is_spoilt()
    {
        byte[] picture = Texture.FromPixels(new byte[300 * 200 * 4], 300, 200).EncodePng();
        using WebPeer web = new(_ => picture);
        string url = web.Address + "/face";
        string folder = Directory.CreateDirectory(Path.Combine(Platform.DataFolder, "LocalAvatar")).FullName;
        // The name must be the one under which the manager looks for this address, or the spoilt
        // file would go unnoticed and the test would prove less.
        string file = Path.Combine(folder, HashUtil.ComputeMD5WithString(url) + ".jpg");
        File.WriteAllText(file, "no picture");
        int delivered = 0;
        // The same address is asked for twice before any answer can be awaited, so one download
        // has to serve both callers. The third call points at the spoilt local file; two
        // deliveries are expected from the three calls.
        foreach (string address in (string[])[url, url, "file://" + file]) ThirdPartyAvatarMgr.GetThirdPartyAvatar(address, (_, _) => delivered++);
        Until(() => delivered == 2, "both who asked get it");
        Assert.Single(web.Asked);
        // The picture of 300 by 200 is stored with a width of 128, and the file that held plain
        // text can now be decoded.
        Assert.Equal(128, Texture.Decode(File.ReadAllBytes(file))!.Width);
    }
}
