/*
 * Lets neighbours befriend players, give to them and talk to them by queued errands rather than at
 * once. Applied, Met, Gifted and Heard react to what a player does, while Morning and SmallTalk
 * run on the schedule set in Register; all of them only queue, through Later. An errand belongs to
 * the neighbour who will act and holds just the id of the player concerned. The handlers in
 * Register therefore look that player up again when the errand runs, and do nothing if he isn't
 * found.
 */
namespace Ravok.HomeServer;

/// <summary>How the neighbours behave as friends and in the chat. They answer, and now and then come by themselves; they don't chatter.</summary>
sealed class Manners : IFeature
{
    /// <summary>With so many friends and applicants a player is left in peace.</summary>
    const int EnoughCompany = 6;
    /// <summary>
    /// LongestGreeting limits a single word, not the whole message.
    /// </summary>
    const int Candidates = 30, LongestGreeting = 16;
    const int SecondsBetweenAnswers = 120, SecondsBetweenSmallTalk = 900;

    static readonly string[] Greetings = ["hi", "hey", "hello", "morning", "你好", "大家好", "嗨", "哈喽"];

    // Each is about the number of a player.
    static readonly Errand<Saved.Number> accept = new("accept-friend"), apply = new("apply-as-friend"), gift = new("send-stamina");
    static readonly Errand<Saved.Remark> remark = new("remark");

    /// <summary>When somebody last meant to answer the player, by channel and partner.</summary>
    static readonly Kept<Saved.Answers> answered = new("chat-answered");

    /// <summary>
    /// The one who was asked gets the errand, since he is the one to accept.
    /// </summary>
    public static void Applied(Player from, Player to) => to.Later(accept, About(from));

    /// <summary>The two have become friends.</summary>
    public static void Met(Player one, Player other)
    {
        // Both errands go to the first player, so the order of arguments decides who speaks and
        // gives.
        one.Later(remark, new() { Listener = other.Id, Channel = Data.ChatChannel.PrivateChat, Occasion = "new-friend" }, 3);
        one.Later(gift, About(other));
    }

    public static void Gifted(Player from, Player to) => to.Later(gift, About(from));

    /// <summary>A player has said something; somebody who heard it may answer.</summary>
    public static void Heard(Player speaker, Network.ChatMessageEvent said, Player? partner)
    {
        World world = speaker.World;
        // Each private partner and each public channel has its own pause.
        uint place = partner?.Id ?? (uint)said.Channel;
        // After an answer at 1000, a message at 1119 is passed over and one at 1120 may be
        // answered. A place without an entry counts as 0.
        if (world.Now - answered.Peek(speaker).Times.GetValueOrDefault(place) < SecondsBetweenAnswers) return;
        IEnumerable<Player> listeners = said.Channel == Data.ChatChannel.Guild ? GuildMates(speaker) : Neighbours.Near(world, speaker.Level).Take(Candidates);
        if ((partner ?? Someone(world, listeners)) is not { } listener) return;
        // Noted when the answer is queued, not when it is spoken, so further messages in between
        // don't queue more. Without a listener the pause doesn't start.
        answered.Of(speaker).Times[place] = world.Now;
        listener.Later(remark, new() { Listener = speaker.Id, Channel = said.Channel, Occasion = IsGreeting(said) ? "hello" : "reply" });
    }

    public void Register(Moments on)
    {
        on.Errand(accept, (neighbour, about) => With(neighbour, about, player => Friendships.Accept(neighbour, player)));
        on.Errand(apply, (neighbour, about) => With(neighbour, about, player => Friendships.Apply(neighbour, player)));
        on.Errand(gift, (neighbour, about) => With(neighbour, about, player => Friendships.Gift(neighbour, player)));
        on.Errand(remark, Say);
        on.NewDay(Morning);
        on.Every(SecondsBetweenSmallTalk, SmallTalk);
    }

    static void Morning(Player player)
    {
        World world = player.World;
        if (!MayChat(player)) return;
        List<Player> friends = Friendships.FriendsOf(player);
        // The warmer ones send first; the others wait for the player's gift.
        foreach (Player friend in friends.Where(friend => friend.Temper is { } temper && temper.Trait("gift", world.Day(world.Now)) < 0.4 + temper.Warmth / 2))
            friend.Later(gift, About(player));
        // Applicants count as company too, and leaving out both groups keeps a neighbour from
        // applying twice.
        List<Player> known = [.. friends, .. Friendships.ApplicantsOf(player)];
        if (known.Count < EnoughCompany) Someone(world, Neighbours.Near(world, player.Level).Take(Candidates).Except(known))?.Later(apply, About(player), 180);
    }

    static void SmallTalk(World world)
    {
        // Even talk to the world needs a listener, because Say picks its line by him.
        if (world.Players.Online.FirstOrDefault(MayChat) is not { } player) return;
        Someone(world, Neighbours.All(world))?.Later(remark, new() { Listener = player.Id, Channel = Data.ChatChannel.World, Occasion = "small-talk" }, 240);
    }

    /// <summary>
    /// Checks again at the time of speaking: a private line is dropped if the two are no longer
    /// friends.
    /// </summary>
    static void Say(Player neighbour, Saved.Remark about)
    {
        if (neighbour.World.Players.Find(about.Listener) is not { } listener || Neighbours.Line(listener, about.Occasion) is not { } line) return;
        if (about.Channel != Data.ChatChannel.PrivateChat)
            Chats.Post(neighbour, new() { Channel = about.Channel, Type = Data.ChatMessageType.Text, Content = line });
        else if (Friendships.AreFriends(neighbour, listener)) Chats.Whisper(neighbour, listener, Data.ChatMessageType.Text, line);
    }

    /// <summary>
    /// Text is split only at spaces and ASCII marks, so a Chinese sentence stays one word and need
    /// only begin with a greeting. ASCII greetings must fill the word: "Hi!" counts, "history"
    /// doesn't. A picture counts as a greeting.
    /// </summary>
    static bool IsGreeting(Network.ChatMessageEvent said) => said.Type == Data.ChatMessageType.Img
        || said.Content.Split(' ', ',', '!', '.').Any(word => word.Length <= LongestGreeting && Greetings.Any(greeting =>
            char.IsAscii(greeting[0]) ? word.Equals(greeting, StringComparison.OrdinalIgnoreCase) : word.StartsWith(greeting, StringComparison.Ordinal)));

    /// <summary>
    /// An empty guild id gives nobody; otherwise all without a guild would pass for mates.
    /// </summary>
    static IEnumerable<Player> GuildMates(Player player) =>
        player.Glance.Card.GuildId is { Length: > 0 } guild ? Neighbours.All(player.World).Where(other => other.Glance.Card.GuildId == guild) : [];

    static bool MayChat(Player player) => player.Level >= player.World.Tables.Constant(Config.Define.Chat1201);

    /// <summary>
    /// Warmth 0 gives 1, 0.5 gives 5 and 1 gives 10, as the product is cut to a whole number before
    /// 1 is added. Everyone passed in must have a Temper.
    /// </summary>
    static Player? Someone(World world, IEnumerable<Player> neighbours) => world.Pick([.. neighbours], neighbour => 1 + (int)(neighbour.Temper!.Warmth * 9));

    static Saved.Number About(Player player) => new() { Value = player.Id };

    static void With(Player neighbour, Saved.Number about, Action<Player> act)
    {
        if (neighbour.World.Players.Find((uint)about.Value) is { } player) act(player);
    }
}
