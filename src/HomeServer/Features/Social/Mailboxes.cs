using System.Globalization;
using static Cmd.MessageCmd;

namespace Ravok.HomeServer;

/// <summary>Mails wait here until they are read or, when something is attached, claimed. The game keeps the rest.</summary>
public sealed class Mailboxes : IFeature
{
    /// <summary>Of those with nothing attached. A gift waits for its owner, however many do.</summary>
    const int MostMails = 200;

    const int TextWelcomeTitle = 209200001, TextWelcomeBody = 209200002;
    const int WelcomeStamina = 20;

    static readonly KeptMany<Data.MailItem> mails = new("mails");
    static readonly Kept<Saved.Moment> welcomed = new("mail-welcomed");

    /// <summary>Puts a mail into the box and tells the player. Title and body are text ids; the arguments fill the body's places.</summary>
    public static void Send(Player to, Data.MailType type, int titleId, int bodyId, IEnumerable<Article>? rewards, params long[] arguments)
    {
        if (Store(to, type, titleId, bodyId, rewards, arguments) is { } mail) to.Push(PushAddMailResponse, new Network.PushAddMailResponse { Mail = mail });
    }

    public void Register(CommandTable on)
    {
        on.Look(GetMailList, player => new Data.MailData { List = { mails.Of(player).All.Select(entry => entry.Value).Reverse() } });
        on.Ask(UpdateMailState, (Player player, Network.UpdateMailStateEvent opened) =>
        {
            mails.Of(player).Find(KeyOf(opened.OnlyId))?.Status = Data.MailStatus.NotReceived;
            return null;
        });
        on.Ask(DeleteMail, (Player player, Network.DeleteMailWithoutRewardEvent read) =>
        {
            if (mails.Of(player).Find(KeyOf(read.OnlyId)) is { Reward.Count: 0 }) mails.Of(player).Remove(KeyOf(read.OnlyId));
            return null;
        });
        on.Ask<Network.GetMailRewardAndDeleteEvent>(GetMailReward, Claim);
    }

    public void Register(Moments on) => on.Visit(player =>
    {
        if (welcomed.Peek(player).Time != 0) return;
        welcomed.Of(player).Time = player.World.Now;
        Store(player, Data.MailType.Normal, TextWelcomeTitle, TextWelcomeBody, [new((int)Data.Variable.Ap, WelcomeStamina)], []);
    });

    static Data.MailItem? Store(Player to, Data.MailType type, int titleId, int bodyId, IEnumerable<Article>? rewards, long[] arguments)
    {
        // The computer reads no mail.
        if (to.IsSeeded) return null;
        long key = to.World.NextNumber("mails");
        Shelf<Data.MailItem> box = mails.Of(to);
        foreach ((long old, _) in box.All.Where(entry => entry.Value.Reward.Count == 0).SkipLast(MostMails - 1)) box.Remove(old);
        return box.Put(key, new()
        {
            OnlyId = key.ToString(CultureInfo.InvariantCulture),
            Type = type,
            TitleId = (ulong)titleId,
            ContentId = (ulong)bodyId,
            Time = to.World.Now,
            Reward = { Goods.Items(rewards) },
            Template = { arguments },
        });
    }

    /// <summary>Mail and reward change hands in one transaction, so a reward comes once whatever happens to the answer.</summary>
    static Network.CommonRewardResponse Claim(Player player, Network.GetMailRewardAndDeleteEvent claim)
    {
        Shelf<Data.MailItem> box = mails.Of(player);
        List<Article> rewards = [];
        foreach (long key in claim.List.Select(KeyOf))
        {
            if (box.Find(key) is not { } mail) continue;
            rewards.AddRange(mail.Reward.Select(item => new Article((int)item.Id, (int)item.Count)));
            box.Remove(key);
        }

        return new() { Reward = player.Grant(rewards) };
    }

    static long KeyOf(string onlyId) => long.TryParse(onlyId, CultureInfo.InvariantCulture, out long key) ? key : 0;
}
