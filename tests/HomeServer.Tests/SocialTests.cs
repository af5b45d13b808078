/*
 * Plays scripted clients against a real server in the same process to check mailboxes, chat and
 * friendship. The constructor brings all three players through login and chat login, and xUnit
 * builds a new instance for each test, so no test sees what another has left behind. Tests act in
 * two ways: requests go through a ScriptedPlayer as a client would send them, while World.Change
 * reaches straight into the server's state. What a player received is read back through Heard or
 * FriendsOf, which ask the server afresh.
 */
using Ravok.HomeServer;
using static Cmd.ChatCmd;
using static Cmd.FriendCmd;
using static Cmd.MessageCmd;
using Code = Network.CommonFriendResponse.Types.Code;

namespace Ravok.HomeServerTests;

/// <summary>Mail, chat and friends between three players, of whom one is up to no good.</summary>
public sealed class SocialTests : IDisposable
{
    /// <summary>
    /// Level 5 lets new players speak in the world channel; the chat test lowers Eve to level 1 to
    /// see her refused.
    /// </summary>
    readonly Home home = new(options => options with { StartLevel = 5 });
    readonly ScriptedPlayer ann, bob, eve;

    public SocialTests() => (ann, bob, eve) = (Enter(home.NewPlayer()), Enter(home.NewPlayer()), Enter(home.NewPlayer()));

    /// <summary>
    /// The players go before the home they are connected to.
    /// </summary>
    public void Dispose()
    {
        foreach (IDisposable part in (IDisposable[])[ann, bob, eve, home]) part.Dispose();
    }

    [Fact]
    public void A_mail_pays_its_owner_once()
    {
        int before = ann.Login().Game.Material.Diamond;
        home.World.Change(() => Mailboxes.Send(Of(ann), Data.MailType.Group, 1, 2, [new((int)Data.Variable.Diamond, 7)]));
        // The newest letter comes first, so index 0 is the one just sent and not the welcome.
        string id = ann.Ask<Data.MailData>(GetMailList).List[0].OnlyId;
        // The id stands twice and beside an unknown one: the claim must still pay, and pay 7
        // rather than 14.
        Network.GetMailRewardAndDeleteEvent claim = new() { List = { id, id, "nonsense" } };
        Assert.Empty(eve.Ask<Network.CommonRewardResponse>(GetMailReward, claim).Reward.MaterialMap);
        // This request must leave a letter alone while its reward is unclaimed; otherwise the
        // claim below would find nothing to pay.
        ann.Ask<Data.MailData>(DeleteMail, new Network.DeleteMailWithoutRewardEvent { OnlyId = id });
        // The first pass pays the 7 diamonds and the second pays nothing, so both end at before +
        // 7. The restart in between shows that payment and removal were both saved.
        for (int i = 0; i < 2; i++)
        {
            ann.Ask<Network.CommonRewardResponse>(GetMailReward, claim);
            home.Restart();
            Assert.Equal(before + 7, ann.Login().Game.Material.Diamond);
        }

        // The welcome, which no further login repeats.
        Assert.Single(ann.Ask<Data.MailData>(GetMailList).List);
    }

    [Fact]
    public void A_gift_waits_however_many_letters_follow_it()
    {
        ann.Hang();
        home.World.Change(() =>
        {
            // Letters 0 to 299 carry one diamond each and 300 to 599 carry nothing. The index
            // doubles as ContentId, by which the survivors are told apart below.
            for (int i = 0; i < 600; i++) Mailboxes.Send(Of(ann), Data.MailType.Normal, 1, i, i < 300 ? [new((int)Data.Variable.Diamond, 1)] : null);
        });
        int diamonds = ann.Login().Game.Material.Diamond;
        ILookup<bool, Data.MailItem> letters = ann.Ask<Data.MailData>(GetMailList).List.ToLookup(letter => letter.Reward.Count > 0);
        // Of the 300 plain letters the newest 200 remain, from 599 down to 400. The 300 gifts are
        // older than all of them and still there, as the sum of diamonds proves.
        Assert.Equal(Enumerable.Range(400, 200).Reverse(), letters[false].Select(letter => (int)letter.ContentId));
        Network.GetMailRewardAndDeleteEvent claim = new() { List = { letters[true].Select(letter => letter.OnlyId) } };
        ann.Ask<Network.CommonRewardResponse>(GetMailReward, claim);
        Assert.Equal(diamonds + 300, ann.Login().Game.Material.Diamond);
    }

    [Fact]
    public void Words_reach_those_they_are_meant_for_under_the_speakers_own_name()
    {
        // Markup, a format placeholder, Chinese, a right-to-left override and Arabic: all of it
        // must arrive unchanged.
        const string Odd = "<b>{0}</b> 你好 \u202e مرحبا";
        Befriend(ann, bob);
        Say(ann, Data.ChatChannel.World, Odd);
        Say(ann, Data.ChatChannel.PrivateChat, "secret", bob.UserId);
        // From here on each message breaks one rule: no guild, no friendship, a type players may
        // not send, too long, too many lines, too low a level. The requests are answered all the
        // same, so only what the others hear shows the refusal.
        Say(ann, Data.ChatChannel.Guild, "no guild");
        Say(eve, Data.ChatChannel.PrivateChat, "no friend", bob.UserId);
        Say(eve, Data.ChatChannel.World, "forged", type: Data.ChatMessageType.Recruit);
        Say(eve, Data.ChatChannel.World, new string('x', 5000));
        Say(eve, Data.ChatChannel.World, new string('\n', 1000) + "tall");
        home.World.Change(() => Of(eve).Card.Level = 1);
        Say(eve, Data.ChatChannel.World, "too young");
        // Speakers do not hear their own words, hence nothing for Ann. Bob gets the world message
        // and the private one, Eve only the first.
        Assert.Empty(Heard(ann));
        Assert.Equal([(ann.UserId, Odd), (ann.UserId, "secret")], Heard(bob));
        Assert.Equal([(ann.UserId, Odd)], Heard(eve));
    }

    [Fact]
    public void A_private_message_waits_for_who_is_away_and_comes_once()
    {
        Befriend(ann, bob);
        // After the restart nobody is connected. Ann alone comes back, so her message finds Bob
        // away.
        home.Restart();
        Say(Enter(ann), Data.ChatChannel.PrivateChat, "later", bob.UserId);
        // Enter has already done one chat login; this second one must not deliver the message
        // again.
        Enter(bob).Ask<Network.ChatLoginResponse>(ChatLogin, new Network.ChatLoginEvent { UserId = bob.UserId, Token = bob.Token });
        Assert.Equal([(ann.UserId, "later")], Heard(bob));
    }

    [Fact]
    public void A_private_message_waits_for_the_end_of_a_ban()
    {
        Befriend(ann, bob);
        home.World.Change(() => Reports.Ban(Of(bob), Data.ReportType.Rude));
        Say(ann, Data.ChatChannel.PrivateChat, "cheer up", bob.UserId);
        Assert.Empty(Heard(bob));
        // Logging in anew during the ban brings nothing, and must not use the message up either,
        // since it has to arrive after the ban.
        Assert.Empty(Heard(Enter(bob)));
        home.Clock.Ahead += TimeSpan.FromHours(2);
        Assert.Equal([(ann.UserId, "cheer up")], Heard(Enter(bob)));
    }

    [Fact]
    public void Friendship_needs_an_application_and_a_gift_counts_once_a_day()
    {
        // Ann never applied, so there is nothing for Eve to agree to.
        Assert.Equal(Code.UserNotInList, Agree(eve, ann));
        Befriend(ann, bob);
        Assert.Equal(Code.FriendExisted, Apply(bob, ann.UserId));
        // Despite its name, true closes Ann to new applications, as Eve's attempt shows.
        ann.Ask<Data.FriendData>(UpdateApplyFlag, new Network.UpdateApplyFlagEvent { Apply = true });
        Assert.Equal(Code.FriendLimited, Apply(eve, ann.UserId));
        // Only Ann's first gift counts: Eve is no friend of Bob's, and Ann's second falls on the
        // same day. Naming Ann twice in one request adds nothing either.
        foreach (ScriptedPlayer giver in (ScriptedPlayer[])[ann, eve, ann])
        {
            giver.Ask<Data.FriendData>(GiftAp, new Network.GiftFriendApEvent { DestUserId = { bob.UserId } });
            bob.Ask<Data.FriendData>(ReceiveAp, new Network.ReceiveFriendApEvent { DestUserId = { ann.UserId, ann.UserId, eve.UserId } });
        }

        Assert.Equal(1u, FriendsOf(bob).ApReceiveCount);
        home.Clock.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(0u, FriendsOf(bob).ApReceiveCount);
    }

    [Fact]
    public void A_neighbour_accepts_within_a_minute_then_greets_and_sends_stamina()
    {
        Assert.Equal(Code.Success, Apply(ann, Neighbours.FirstId));
        // The clock moves only when told to and the test ticks by hand, so two steps of a minute
        // leave room for the acceptance first and then the greeting and the gift.
        for (int i = 0; i < 2; i++)
        {
            home.Clock.Ahead += TimeSpan.FromMinutes(1);
            home.World.Tick();
        }

        Assert.NotEqual(0, FriendsOf(ann).FriendInfo[Neighbours.FirstId].GotApTime);
        Assert.Equal(Neighbours.FirstId, Assert.Single(Heard(ann)).From);
    }

    static ScriptedPlayer Enter(ScriptedPlayer player)
    {
        player.Login();
        player.Ask<Network.ChatLoginResponse>(ChatLogin, new Network.ChatLoginEvent { UserId = player.UserId, Token = player.Token });
        return player;
    }

    static Code Apply(ScriptedPlayer from, uint to) =>
        from.Ask<Network.CommonFriendResponse>(AddFriend, new Network.FriendRequestEvent { DestUserId = to }).Code;

    static Code Agree(ScriptedPlayer player, ScriptedPlayer applicant) =>
        player.Ask<Network.CommonFriendResponse>(AgreeApplication, new Network.AgreeFriendRequestEvent { DestUserId = applicant.UserId }).Code;

    /// <summary>
    /// The tuple is evaluated from left to right, so the application is there before the other side
    /// agrees to it.
    /// </summary>
    static void Befriend(ScriptedPlayer one, ScriptedPlayer other) => Assert.Equal((Code.Success, Code.Success), (Apply(one, other.UserId), Agree(other, one)));

    static Data.FriendData FriendsOf(ScriptedPlayer player) => player.Ask<Network.GetFriendDataResponse>(GetFriendData).Data;

    static void Say(ScriptedPlayer player, Data.ChatChannel channel, string words, uint to = 0, Data.ChatMessageType type = Data.ChatMessageType.Text) =>
        player.Ask<Data.ChatBroadcastData>(ChatSend, new Network.ChatMessageEvent { Channel = channel, Type = type, Content = words, DestUserId = to });

    /// <summary>
    /// The request for friend data serves as a round trip: messages the server pushed before
    /// answering it have arrived by the time they are read.
    /// </summary>
    static (uint From, string Words)[] Heard(ScriptedPlayer player)
    {
        FriendsOf(player);
        return [.. player.Pushed<Data.ChatBroadcastData>(ChatNotification).Select(message => (message.PlayerData.UserId, message.Content))];
    }

    /// <summary>
    /// Gives the server's own object, which is why the tests call it inside World.Change.
    /// </summary>
    Player Of(ScriptedPlayer player) => home.World.Players.Find(player.UserId)!;
}
