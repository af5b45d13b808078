using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.HomeServer;

/// <summary>What the server does for each command. A command that nobody registered gets an empty answer, which every game can read.</summary>
public sealed class CommandTable(bool forDevelopers)
{
    readonly Dictionary<int, Command> commands = [];
    readonly HashSet<int> harmless = [], unknown = [];

    /// <summary>An operation that the game has already carried out on its side and now reports. Its answer is a bare receipt.</summary>
    public void Report<T>(Enum command, Action<Player, T> apply) where T : IMessage<T>, new() =>
        Add(command, false, (_, peer, body) =>
        {
            apply(peer.Player!, Homecoming.Dated(peer.Player!.World, Messages.Parse<T>(body)));
            return null;
        });

    /// <summary>A request whose answer the game waits for; null is an empty answer.</summary>
    public void Ask<T>(Enum command, Func<Player, T, IMessage?> answer) where T : IMessage<T>, new() =>
        Add(command, false, (_, peer, body) => answer(peer.Player!, Messages.Parse<T>(body)));

    /// <inheritdoc cref="Ask{T}(Enum, Func{Player, T, IMessage?})"/>
    public void Ask(Enum command, Func<Player, IMessage?> answer) => Add(command, false, (_, peer, _) => answer(peer.Player!));

    /// <summary>A request that only looks something up. If that fails, the game gets an empty answer and plays on without it.</summary>
    public void Look(Enum command, Func<Player, IMessage?> answer)
    {
        harmless.Add(Convert.ToInt32(command));
        Ask(command, answer);
    }

    /// <inheritdoc cref="Look(Enum, Func{Player, IMessage?})"/>
    public void Look<T>(Enum command, Func<Player, T, IMessage?> answer) where T : IMessage<T>, new()
    {
        harmless.Add(Convert.ToInt32(command));
        Ask(command, answer);
    }

    /// <summary>A request whose own number is the seed of something in it.</summary>
    public void AskNumbered<T>(Enum command, Func<Player, T, int, IMessage?> answer) where T : IMessage<T>, new() =>
        Add(command, false, (_, peer, body) => answer(peer.Player!, Messages.Parse<T>(body), peer.Flow));

    /// <summary>
    /// A request with long work in it, such as a battle. <paramref name="begin"/> is a transaction that copies what the work needs; the work
    /// runs outside the world's lock and touches no record; <paramref name="finish"/> is another transaction, and answers.
    /// </summary>
    public void Ask<T, TResult>(Enum command, Func<Player, T, Func<TResult>> begin, Func<Player, T, TResult, IMessage?> finish) where T : IMessage<T>, new() =>
        Add(command, new(false, (world, peer, body) =>
        {
            T request = Messages.Parse<T>(body);
            TResult result = world.Change(() => begin(peer.Player!, request))();
            return () => finish(peer.Player!, request, result);
        }));

    /// <summary>A request that a game may make before it has logged in.</summary>
    public void Greet<T>(Enum command, Func<World, Connection, T, IMessage?> answer) where T : IMessage<T>, new() =>
        Add(command, true, (world, peer, body) => answer(world, peer, Messages.Parse<T>(body)));

    /// <inheritdoc cref="Greet{T}(Enum, Func{World, Connection, T, IMessage?})"/>
    public void Greet(Enum command, Func<World, IMessage?> answer) => Add(command, true, (world, _, _) => answer(world));

    /// <summary>
    /// The frame that answers a request, once everything it changed is saved. Null ends the connection: the game then logs in again and
    /// repeats the reports that were not answered. That is also why no report is ever refused; a refusal makes a game forget what it has yet to report.
    /// </summary>
    internal byte[]? Answer(World world, Connection peer, PackageBody request)
    {
        peer.Flow = request.flow;
        Command? command = commands.GetValueOrDefault(request.cmd);
        if (peer.Player is { IsDeleted: true } || peer.Player is null && command is not { BeforeLogin: true }) return null;
        if (peer.Player is { } player) world.TryChange("A new day", player.KeepUp);
        try
        {
            try
            {
                return Finish(world, peer, request, command?.Prepare(world, peer, request.data) ?? (() => Unknown(world, request.cmd)));
            }
            catch (Refusal refusal)
            {
                return world.Change(() => Reply(world, request, null, refusal.Status));
            }
            catch (Exception e) when (e is not IOException && !world.IsClosed)
            {
                world.Fault($"Command {request.cmd} failed: {e}");
                // What the game has done already is acknowledged. What it asks for must not look granted: an empty answer often means yes.
                return IsReport(request) || harmless.Contains(request.cmd) ? Finish(world, peer, request, () => null) : null;
            }
        }
        catch (Exception e) when (e is IOException || world.IsClosed)
        {
            if (!world.IsClosed) world.Log($"Command {request.cmd} could not be saved: {e.Message}");
            return null;
        }
    }

    static byte[]? Finish(World world, Connection peer, PackageBody request, Func<IMessage?> run) => world.Change(() =>
    {
        Player? player = peer.Player;
        if (peer.IsOutdated) return null;

        bool isReport = IsReport(request) && player is not null;
        if (isReport && request.flow != player!.SaveIndex + 2) return request.flow <= player.SaveIndex ? Reply(world, request, null) : null;

        IMessage? message = run();
        if (isReport) player!.SaveIndex = request.flow;
        player?.CountOnlineTime();
        return Reply(world, request, message);
    });

    /// <summary>Reports are numbered evenly, each two above the one before, and everything else oddly.</summary>
    static bool IsReport(PackageBody request) => request.flow % 2 == 0;

    IMessage? Unknown(World world, int command)
    {
        if (unknown.Add(command)) world.Fault($"Nothing is done for command {command}.");
        return null;
    }

    void Add(Enum command, bool beforeLogin, Func<World, Connection, byte[]?, IMessage?> run) =>
        Add(command, new(beforeLogin, (world, peer, body) => () => run(world, peer, body)));

    /// <summary>The developer's commands are known by their names, and on other servers not at all.</summary>
    void Add(Enum name, Command command)
    {
        if (forDevelopers || !name.ToString().StartsWith("Debug", StringComparison.Ordinal)) commands.Add(Convert.ToInt32(name), command);
    }

    static byte[] Reply(World world, PackageBody request, IMessage? message, Network.Status status = Network.Status.Success) =>
        world.Encoder.Encode(PackageHeader.GetMsgHeader(ReplyTo(request.cmd), request.flow, (short)status), message);

    /// <summary>The next number; after four requests numbers were counted on in the wrong base.</summary>
    static int ReplyTo(int command) => command + (command is 0x5019 or 0x6019 or 0x7019 or 0x7029 ? 7 : 1);

    /// <summary>Preparing happens outside the lock, and gives what is to run inside it.</summary>
    sealed record Command(bool BeforeLogin, Func<World, Connection, byte[]?, Func<IMessage?>> Prepare);
}
