using System.Security.Cryptography;
using System.Text;

namespace Ravok.HomeServer;

/// <summary>All players of this server: those with an account, and those who come from a seed.</summary>
public sealed class Players(World world)
{
    /// <summary>Accounts are numbered from here.</summary>
    public const uint FirstAccount = 10_000_000;

    /// <summary>More than a household has use for; whoever would fill the disk with accounts ends here.</summary>
    public const int MostAccounts = 100;

    /// <summary>In an hour. No household has use for more, and a program that makes accounts in a row shall not take all the room at once.</summary>
    const int MostNewAccounts = 20, Hour = 3600;

    const int LastAccount = 99_999_999;

    readonly List<long> newAccounts = [];

    readonly Dictionary<uint, Player> present = [];
    readonly SortedSet<uint> accounts = [.. Player.WithAccount(world)];

    /// <summary>Everybody who has an account.</summary>
    public IReadOnlyList<Player> Accounts => [.. accounts.Select(id => Find(id)!)];

    /// <summary>Accounts and neighbours. Look at them through <see cref="Player.Introduce"/> or <see cref="Player.Glance"/>: that loads no boards.</summary>
    public IReadOnlyList<Player> Everybody => [.. Accounts, .. Neighbours.All(world)];

    /// <summary>From the most trophies to the fewest.</summary>
    public IReadOnlyList<Player> ByTrophies => [.. Everybody.OrderByDescending(player => player.Trophies).ThenBy(player => player.Id)];

    /// <summary>Who has this number or these letters in his name; whole names come first.</summary>
    public IReadOnlyList<Player> Search(string words)
    {
        words = words.Trim();
        return words == "" ? [] :
        [
            .. from player in Everybody
               let name = player.Name
               let isExact = $"{player.Id}" == words || name.Equals(words, StringComparison.OrdinalIgnoreCase)
               where isExact || name.Contains(words, StringComparison.OrdinalIgnoreCase)
               orderby isExact descending
               select player,
        ];
    }

    /// <summary>What a record has noted of somebody, under the name that he goes by now.</summary>
    public Data.PlayerData? Renamed(Data.PlayerData? noted) => Find(noted?.UserId ?? 0) is { } player ? new(noted) { Nickname = player.Name } : noted;

    public bool HasRoom => accounts.Count < MostAccounts && newAccounts.Count(time => time > world.Now - Hour) < MostNewAccounts;

    /// <summary>Everybody who is playing now.</summary>
    public IReadOnlyList<Player> Online => [.. present.Values.Where(player => player.IsOnline)];

    /// <summary>The player with this number, if there is one. That costs nothing: records are read when they are asked for.</summary>
    public Player? Find(uint id)
    {
        if (present.TryGetValue(id, out Player? player)) return player;
        if (accounts.Contains(id)) return present[id] = new Player(world, id);
        return id != 0 && world.Moments.Seeds.Find(seed => seed.Has(world, id)) is { } seed ? present[id] = new Player(world, id, seed) : null;
    }

    /// <summary>A new account. Numbers are drawn, so that an account of one server is hardly ever somebody else's on another.</summary>
    public Player Create(uint id = 0)
    {
        world.AfterCommit(world.KeepCopy);
        while (id == 0 || Find(id) is not null) id = (uint)world.Random.Next((int)FirstAccount, LastAccount + 1);
        accounts.Add(id);
        newAccounts.Add(world.Now);
        world.AfterUndo(() => Remove(id));
        Player player = Find(id)!;
        NewToken(player);
        NewVillage.Fill(player);
        return player;
    }

    /// <summary>A fresh token for the player; older ones no longer open the door.</summary>
    public static string NewToken(Player player)
    {
        string token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        player.Key.Token = Hash(token);
        return token;
    }

    public Player? Login(uint id, string token) =>
        Find(id) is { IsSeeded: false } player
        && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(player.Key.Token), Encoding.ASCII.GetBytes(Hash(token))) ? player : null;

    /// <summary>The account that this token opens.</summary>
    public Player? Holder(string token)
    {
        string hash = Hash(token);
        return Accounts.FirstOrDefault(player => player.Key.Token == hash);
    }

    /// <summary>Deletes the player for good.</summary>
    public void Delete(Player player)
    {
        foreach (Action<Player> forget in world.Moments.Deletions) forget(player);
        world.Ledger.Erase(player.Id);
        world.AfterCommit(() =>
        {
            player.IsDeleted = true;
            Remove(player.Id);
            world.KeepCopy();
            VillageFile.Forget(world.Options.DataFolder, player.Id);
        });
    }

    void Remove(uint id)
    {
        accounts.Remove(id);
        present.Remove(id);
    }

    static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
