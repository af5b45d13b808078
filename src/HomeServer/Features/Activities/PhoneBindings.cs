using System.Globalization;
using System.Security.Cryptography;
using static Network.PhoneResponse.Types;

namespace Ravok.HomeServer;

/// <summary>Binds a phone number by a code that is sent to it. A server that cannot send text messages does not offer this.</summary>
sealed class PhoneBindings : IBackOfficeActivity
{
    const int ResendSeconds = 55, CodeSeconds = 600, MostTries = 5, RebindSeconds = 90 * 86400;

    static readonly Kept<Saved.Moment> boundAt = new("phone-bound");

    /// <summary>By number; kept beyond their accounts, or a new account could take the gift again.</summary>
    static readonly KeptMany<Saved.PhoneBinding> numbers = new("phone-numbers");

    /// <summary>By player. Codes are never saved.</summary>
    readonly Dictionary<uint, SentCode> sent = [];

    public void Register(WebPages on)
    {
        on.PostAsPlayer("/phone/send", (player, request) => Answer(player, request, () => new() { Code = Send(player, request.Query["phone"] ?? "") }));
        on.PostAsPlayer("/phone/bind", (player, request) => Answer(player, request, () => Bind(player, request.Query["code"] ?? "")));
    }

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list)
    {
        if (player.World.SendTextMessage is not null && boundAt.Peek(player).Time == 0 && RowOf(player) is { } row)
            list.BindPhoneNo = new() { Type = Config.BackstageCustomActivityType.BindPhoneNo, Id = (uint)row.id };
    }

    static WebReply Answer(Player player, WebRequest request, Func<Network.PhoneResponse> act)
    {
        Network.PhoneResponse answer = request.Query["userId"] != player.Id.ToString(CultureInfo.InvariantCulture) ? new() { Code = Code.UserIdError }
            : boundAt.Peek(player).Time != 0 ? new() { Code = Code.UserAlreadyBind }
            : act();
        return WebReply.Json(answer.ToString());
    }

    static CustomActivityTableData? RowOf(Player player) =>
        player.World.Tables.All<CustomActivityTableData>().FirstOrDefault(row => row.activityType == (int)Config.TableCustomActivityType.TelephoneNumberLift);

    static bool IsTaken(World world, long number) => numbers.Of(world).Find(number) is { } before && world.Now - before.Time < RebindSeconds;

    Code Send(Player player, string phone)
    {
        World world = player.World;
        if (!PhoneNumbers.IsValid(phone)) return Code.ArgsError;
        long number = long.Parse(phone, CultureInfo.InvariantCulture);
        if (IsTaken(world, number)) return Code.TimeIntervalError;
        if (world.SendTextMessage is not { } send || world.Now - sent.GetValueOrDefault(player.Id)?.Time < ResendSeconds) return Code.SendError;
        send(phone, (sent[player.Id] = new(number, RandomNumberGenerator.GetString("0123456789", 6), world.Now)).Digits);
        return Code.SendCodeSuccess;
    }

    Network.PhoneResponse Bind(Player player, string digits)
    {
        World world = player.World;
        // Games tell a wrong code by this answer, and say nothing at the one that is named for it.
        if (!sent.TryGetValue(player.Id, out SentCode? code) || world.Now - code.Time > CodeSeconds || ++code.Tries > MostTries || code.Digits != digits)
            return new() { Code = Code.ArgsError };
        if (IsTaken(world, code.Number)) return new() { Code = Code.TimeIntervalError };
        sent.Remove(player.Id);
        numbers.Of(world).Put(code.Number, new() { Player = player.Id, Time = boundAt.Of(player).Time = world.Now });
        return new() { Code = Code.BindSuccess, Reward = player.Grant(RowOf(player)?.reward ?? []) };
    }

    sealed record SentCode(long Number, string Digits, long Time)
    {
        public int Tries { get; set; }
    }
}

public sealed partial class World
{
    /// <summary>Takes a phone number and the code for it; null where there is no way to send one, as on a player's own machine.</summary>
    public Action<string, string>? SendTextMessage { get; set; }
}
