using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using static Cmd.ChatCmd;

namespace Ravok.HomeServer;

/// <summary>Hands what players say to those who may hear it. Who speaks and when is the server's word, never the game's.</summary>
public sealed class Chats : IFeature
{
    /// <summary>Bytes; well above what the window lets a player type.</summary>
    const int LongestMessage = 1024;
    const int GuildHistory = 50, MostWaiting = 50;

    static readonly KeptMany<Saved.Talk> guildTalks = new("guild-talks");

    /// <summary>Private messages that came while the player was away.</summary>
    static readonly Kept<Saved.Talk> waiting = new("waiting-messages");

    /// <summary>
    /// Says something in the world's, the recruiting or the speaker's guild's channel. A game shows its player's messages by itself, so the
    /// speaker gets it only when asked for.
    /// </summary>
    public static void Post(Player from, Data.ChatBroadcastData message, bool toSender = false)
    {
        message = Signed(from, message);
        IEnumerable<Player> audience = from.World.Players.Accounts.Where(player => toSender || player != from);
        if (message.Channel == Data.ChatChannel.Guild)
        {
            string guild = from.Glance.Card.GuildId;
            if (guild == "") return;
            Shelf<Saved.Talk> talks = guildTalks.Of(from.World);
            Append(talks.Find(KeyOf(guild)) ?? talks.Put(KeyOf(guild), new()), message, GuildHistory);
            audience = audience.Where(player => player.Glance.Card.GuildId == guild);
        }

        foreach (Player player in audience) player.PushChat(ChatNotification, message);
    }

    /// <summary>A private message; it waits for a partner who is away, or whose game would drop it because he is banned.</summary>
    public static void Whisper(Player from, Player to, Data.ChatMessageType type, string content)
    {
        if (to == from || to.IsSeeded) return;
        Data.ChatBroadcastData message = Signed(from, new() { Channel = Data.ChatChannel.PrivateChat, Type = type, Content = content });
        if (to.ChatConnection is null || Reports.BanOf(to) is not null) Append(waiting.Of(to), message, MostWaiting);
        else to.PushChat(ChatNotification, message);
    }

    /// <summary>A guild is no more.</summary>
    public static void ForgetGuild(World world, string guildId) => guildTalks.Of(world).Remove(KeyOf(guildId));

    public void Register(CommandTable on)
    {
        on.Ask(ChatSend, (Player player, Network.ChatMessageEvent said) =>
        {
            Say(player, said);
            return null;
        });
        on.Look(GetGuildChat, player => new Network.GetGuildChatResponse
        {
            List = { guildTalks.Of(player.World).Find(KeyOf(player.Glance.Card.GuildId))?.Messages.Select(message => Again(player.World, message)) ?? [] },
        });
    }

    /// <summary>The player has logged in to the chat.</summary>
    internal static Network.ChatLoginResponse Entered(Player player)
    {
        if (Reports.BanOf(player) is { } ban) return new() { Data = ban };
        foreach (Data.ChatBroadcastData message in waiting.Peek(player).Messages) player.PushChat(ChatNotification, Again(player.World, message));
        waiting.Set(player, new());
        return new();
    }

    static void Say(Player player, Network.ChatMessageEvent said)
    {
        // Cards of any kind are made by the server alone.
        if (said.Type is not (Data.ChatMessageType.Text or Data.ChatMessageType.Img) || Reports.BanOf(player) is not null) return;
        // One line each: a thousand line breaks would fill everybody's window.
        if (said.Content.Length == 0 || said.Content.Any(char.IsControl) || Encoding.UTF8.GetByteCount(said.Content) > LongestMessage) return;
        switch (said.Channel)
        {
            case Data.ChatChannel.World when player.Level >= player.World.Tables.Constant(Config.Define.Chat1210):
            case Data.ChatChannel.Guild:
                Post(player, new() { Channel = said.Channel, Type = said.Type, Content = said.Content });
                Manners.Heard(player, said, null);
                break;
            case Data.ChatChannel.PrivateChat when player.World.Players.Find(said.DestUserId) is { } partner && Friendships.AreFriends(player, partner):
                Whisper(player, partner, said.Type, said.Content);
                Manners.Heard(player, said, partner);
                break;
        }
    }

    static Data.ChatBroadcastData Signed(Player from, Data.ChatBroadcastData message) =>
        new(message) { PlayerData = from.Introduce(), UpdateTime = from.World.NowMilliseconds };

    static Data.ChatBroadcastData Again(World world, Data.ChatBroadcastData message) =>
        new(message) { PlayerData = world.Players.Renamed(message.PlayerData) };

    static void Append(Saved.Talk talk, Data.ChatBroadcastData message, int most)
    {
        talk.Messages.Add(message.Clone());
        if (talk.Messages.Count > most) talk.Messages.RemoveAt(0);
    }

    static long KeyOf(string guildId) => BinaryPrimitives.ReadInt64LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(guildId))) & long.MaxValue;
}
