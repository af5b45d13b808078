/*
 * Gives developers a login token for an existing account, found by user id or by platform
 * identity, and lets them register and log in reviewer accounts. Registering makes an ordinary
 * account through Accounts.Register, draws a password and keeps only its hash; login hashes what
 * is sent and compares it with that. A handler that finds no match answers null.
 */
using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>The console's doors into any account. Only a server for developers has these paths.</summary>
sealed class DeveloperAccounts : IFeature
{
    /// <summary>Passwords are drawn here, and too long to be guessed: a plain hash keeps them.</summary>
    static readonly Kept<Google.Protobuf.WellKnownTypes.BytesValue> password = new("reviewer-password");

    public void Register(WebPages on)
    {
        on.Post<Network.DebugGetTokenEvent>(WebPages.DeveloperPaths + "getTokenByUserId", (world, request) =>
            world.Players.Find(request.UserId) is { IsSeeded: false } player
                ? new Network.DebugGetTokenResponse { UserId = player.Id, Token = Players.NewToken(player) }
                : null);
        on.Post<Network.GenerateTokenEvent>(WebPages.DeveloperPaths + "getTokenByPlatform", (world, request) =>
            world.Players.Accounts.FirstOrDefault(player => IsBound(player.Account, request)) is { } player
                ? new Network.GenerateTokenResponse { UserId = player.Id, Token = Players.NewToken(player) }
                : null);
        on.Post<Network.DebugAccountRegisterEvent>(WebPages.DeveloperPaths + "register", RegisterReviewer);
        // The account name is the user id in digits, as RegisterReviewer hands it out.
        // FixedTimeEquals is false for spans of unequal length, so a kept value that isn't 32
        // bytes long matches no password.
        on.Post<Network.DebugAccountLoginEvent>(WebPages.DeveloperPaths + "login", (world, request) =>
            uint.TryParse(request.Account, out uint id) && world.Players.Find(id) is { IsSeeded: false } player
            && CryptographicOperations.FixedTimeEquals(password.Of(player).Value.Span, Hash(request.Password))
                ? new Network.DebugAccountLoginResponse { UserId = id, Token = Players.NewToken(player) }
                : null);
    }

    /// <summary>A computer has no platform of its own, and so asks for any.</summary>
    static bool IsBound(global::Server.AccountData account, Network.GenerateTokenEvent request) =>
        request.PlatformIdentity.Length > 0 && account.PlatformIdentity == request.PlatformIdentity
        && (request.PlatformType == Data.PlatformType.Nil || account.PlatformType == request.PlatformType);

    static IMessage? RegisterReviewer(World world, Network.DebugAccountRegisterEvent request)
    {
        // Null when no account was made; no password is drawn then.
        if (Accounts.Register(world, request.Data ?? new()) is not { } made) return null;
        // 16 random bytes give 32 hex digits. The text itself is hashed, not the bytes, since
        // login hashes the text it is sent. This answer alone carries it in clear.
        string drawn = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        password.Of(world.Players.Find(made.UserId)!).Value = ByteString.CopyFrom(Hash(drawn));
        return new Network.DebugAccountRegisterResponse { Data = made, Account = $"{made.UserId}", Password = drawn };
    }

    static byte[] Hash(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));
}
