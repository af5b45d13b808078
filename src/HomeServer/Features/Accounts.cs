/*
 * Serves the web requests that create, renew, bind and delete accounts. Each handler finds or
 * creates a player through the world's Players and answers null when it cannot go on. The bound
 * platform is kept twice: in the player's account, which is what counts, and in an index by hash,
 * which Bind uses to find an earlier holder.
 */
using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>Accounts, their tokens and the outside accounts that they are bound to.</summary>
sealed class Accounts : IFeature
{
    /// <summary>Players by a hash of the outside account that they have bound.</summary>
    static readonly KeptMany<Saved.Number> boundTo = new("outside-accounts");

    public void Register(WebPages on)
    {
        on.Post<Network.GenerateTokenEvent>("/api/v1/token/generate", Register);
        // A request without an inner event registers a player from empty fields.
        on.Post<Network.RealNameAuthEvent>("/api/v1/token/realNameAuthRegister", (world, request) => Register(world, request.Event ?? new()));
        on.Post<Network.RenewTokenEvent>("/api/v1/token/renew", Renew);
        on.Post<Network.BindEvent>("/api/v1/account/bind", Bind);
        on.Post<Network.DeleteAccountEvent>("/api/v1/account/delete", (world, request) =>
        {
            if (world.Players.Holder(request.Token) is not { } player) return null;
            world.Players.Delete(player);
            // Runs only once the deletion is committed, so a deletion that is undone leaves the
            // letters alone.
            world.AfterCommit(() => Letters.Forget(world, player.Id));
            return new Network.DeleteAccountEvent();
        });
    }

    /// <summary>A bit for each platform.</summary>
    public static ulong BoundPlatforms(Player player) =>
        player.Account.PlatformType == Data.PlatformType.Nil ? 0 : 1UL << (int)player.Account.PlatformType;

    /// <summary>
    /// Gives null when there is no room for another player, before anything is created.
    /// </summary>
    public static Network.GenerateTokenResponse? Register(World world, Network.GenerateTokenEvent request)
    {
        if (!world.Players.HasRoom) return null;
        Player player = world.Players.Create();
        Profiles.SetName(player, request.Nickname);
        Profiles.SetPicture(player, request.Avatar);
        Fill(player, request);
        string token = Players.NewToken(player);
        return new Network.GenerateTokenResponse { UserId = player.Id, Token = token, IsRegister = true, RegisterVersion = request.Version };
    }

    /// <summary>
    /// Sets the platform too, so an account that registers with one already counts in
    /// BoundPlatforms.
    /// </summary>
    static void Fill(Player player, Network.GenerateTokenEvent request)
    {
        global::Server.AccountData account = player.Account;
        (account.PlatformType, account.PlatformIdentity) = (request.PlatformType, request.PlatformIdentity);
        (account.Version, account.Device, account.DeviceType, account.Country) = (request.Version, request.Device, request.DeviceType, request.Country);
        (account.Tunnel, account.Channel) = (request.Tunnel, request.Channel);
    }

    static Network.BindResponse? Bind(World world, Network.BindEvent request)
    {
        if (world.Players.Login(request.UserId, request.Token) is not { } player) return null;
        // The key is the first eight bytes of the hash. The platform's number is hashed along with
        // the identity, so the same identity on two platforms gives two different texts.
        long outsider = BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes($"{(int)request.Type} {request.Identity}")));
        // An index entry alone does not stop a binding. It must name another player who still
        // exists and whose account still holds this very platform and identity; an entry left by a
        // deleted player, or by one who has since bound something else, is overwritten below.
        // Binding the same identity again to the same player passes.
        if (boundTo.Of(world).Find(outsider) is { } before && before.Value != player.Id && world.Players.Find((uint)before.Value)?.Account is { } other
            && (other.PlatformType, other.PlatformIdentity) == (request.Type, request.Identity))
            return new() { Code = Network.BindResponse.Types.Code.PlatformDuplicateBind };
        boundTo.Of(world).Put(outsider, new() { Value = player.Id });
        (player.Account.PlatformType, player.Account.PlatformIdentity) = (request.Type, request.Identity);
        return new();
    }

    /// <summary>
    /// A new token for the old one. An account that this server has lost gets a new village and keeps its number, or its player could never
    /// start.
    /// </summary>
    static IMessage? Renew(World world, Network.RenewTokenEvent request)
    {
        Player? player = world.Players.Login(request.UserId, request.Token);
        // Only a number that no player holds is created anew. A number in use whose login failed
        // stays null and gets no token.
        if (request is { UserId: >= Players.FirstAccount, Token.Length: > 0 } && world.Players.Find(request.UserId) is null && world.Players.HasRoom)
            player = world.Players.Create(request.UserId);
        if (player is null) return null;
        string token = Players.NewToken(player);
        return new Network.RenewTokenResponse { Token = token, RegisterVersion = player.Account.Version };
    }
}
