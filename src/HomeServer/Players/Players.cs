using System.Security.Cryptography;
using System.Text;

namespace Ravok.HomeServer;

/// <summary>All players of this server, a file each. A file is read when its player first comes.</summary>
public sealed class Players(World world, string folder) : IDisposable
{
    const string Extension = ".village";

    readonly Dictionary<uint, Player> present = [];

    /// <summary>The player with this number, if there is one.</summary>
    public Player? Find(uint id)
    {
        if (present.TryGetValue(id, out Player? player)) return player;
        return File.Exists(PathOf(id)) ? Open(id) : null;
    }

    /// <summary>A new player. Numbers are drawn, so that an account of one server is hardly ever somebody else's on another.</summary>
    public Player Create(uint id = 0)
    {
        while (id == 0 || File.Exists(PathOf(id))) id = (uint)world.Random.Next(10_000_000, 100_000_000);
        Directory.CreateDirectory(folder);
        Player player = Open(id);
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
        Find(id) is { } player && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(player.Key.Token), Encoding.ASCII.GetBytes(Hash(token))) ? player : null;

    /// <summary>Whoever logged in last with this token and is still known.</summary>
    public Player? Holder(string token)
    {
        string hash = Hash(token);
        return present.Values.FirstOrDefault(player => player.Key.Token == hash);
    }

    /// <summary>Deletes the player for good.</summary>
    public void Delete(Player player)
    {
        present.Remove(player.Id);
        player.IsDeleted = true;
        player.Dispose();
        File.Delete(PathOf(player.Id));
    }

    public void Dispose()
    {
        foreach (Player player in present.Values)
        {
            // The last minutes at the game count too, and their connection ends only after this file.
            if (player.Connection is { } line) player.Leave(line);
            player.Dispose();
        }

        present.Clear();
    }

    Player Open(uint id) => present[id] = new Player(world, id, PathOf(id));

    string PathOf(uint id) => Path.Combine(folder, id + Extension);

    static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
