using Google.Protobuf;
using Ravok.Wire;

namespace Ravok.HomeServer;

/// <summary>What the server does for each command. A command that nobody registered gets an empty answer, which every game can read.</summary>
public sealed class CommandTable
{
    readonly Dictionary<int, Command> commands = [];
    readonly HashSet<int> unknown = [];

    /// <summary>An operation that the game has already carried out on its side and now reports. Its answer is a bare receipt.</summary>
    public void Report<T>(Enum command, Action<Player, T> apply) where T : IMessage<T>, new() =>
        Add(command, false, (_, peer, body) =>
        {
            apply(peer.Player!, Messages.Parse<T>(body));
            return null;
        });

    /// <summary>A request whose answer the game waits for; null is an empty answer.</summary>
    public void Ask<T>(Enum command, Func<Player, T, IMessage?> answer) where T : IMessage<T>, new() =>
        Add(command, false, (_, peer, body) => answer(peer.Player!, Messages.Parse<T>(body)));

    /// <inheritdoc cref="Ask{T}(Enum, Func{Player, T, IMessage?})"/>
    public void Ask(Enum command, Func<Player, IMessage?> answer) => Add(command, false, (_, peer, _) => answer(peer.Player!));

    /// <summary>A request that a game may make before it has logged in.</summary>
    public void Greet<T>(Enum command, Func<World, Connection, T, IMessage?> answer) where T : IMessage<T>, new() =>
        Add(command, true, (world, peer, body) => answer(world, peer, Messages.Parse<T>(body)));

    /// <inheritdoc cref="Greet{T}(Enum, Func{World, Connection, T, IMessage?})"/>
    public void Greet(Enum command, Func<World, IMessage?> answer) => Add(command, true, (world, _, _) => answer(world));

    /// <summary>
    /// The frame that answers a request, once everything it changed is saved. Null ends the connection: the game then logs in again and
    /// repeats what was not answered. That is also why nothing is ever refused here; a refusal makes a game forget what it has yet to report.
    /// </summary>
    internal byte[]? Answer(World world, Connection peer, PackageBody request)
    {
        lock (world)
        {
            if (world.IsClosed || peer.Player is { IsDeleted: true }) return null;
            Command? command = commands.GetValueOrDefault(request.cmd);
            if (command is null && unknown.Add(request.cmd)) world.Log($"Nothing is done for command {request.cmd}.");
            if (peer.Player is null && command is not { BeforeLogin: true }) return null;

            // Reports are numbered evenly, each two above the one before, and everything else oddly.
            bool isReport = request.flow % 2 == 0 && peer.Player is not null;
            if (isReport && request.flow != peer.Player!.SaveIndex + 2)
                return request.flow <= peer.Player.SaveIndex ? Reply(world, request, null) : null;

            try
            {
                IMessage? message = command?.Run(world, peer, request.data);
                if (isReport) peer.Player!.SaveIndex = request.flow;
                byte[] reply = Reply(world, request, message);
                peer.Player?.Commit();
                return reply;
            }
            catch (IOException e)
            {
                world.Log($"Command {request.cmd} could not be saved: {e.Message}");
                peer.Player?.Restore();
                return null;
            }
            catch (Exception e)
            {
                world.Log($"Command {request.cmd} failed: {e}");
                peer.Player?.Restore();
                if (isReport) peer.Player!.SaveIndex = request.flow;
                peer.Player?.Commit();
                return Reply(world, request, null);
            }
        }
    }

    void Add(Enum command, bool beforeLogin, Func<World, Connection, byte[]?, IMessage?> run) =>
        commands.Add(Convert.ToInt32(command), new(beforeLogin, run));

    static byte[] Reply(World world, PackageBody request, IMessage? message) =>
        world.Encoder.Encode(PackageHeader.GetMsgHeader(ReplyTo(request.cmd), request.flow), message);

    /// <summary>The next number; after four requests numbers were counted on in the wrong base.</summary>
    static int ReplyTo(int command) => command + (command is 0x5019 or 0x6019 or 0x7019 or 0x7029 ? 7 : 1);

    sealed record Command(bool BeforeLogin, Func<World, Connection, byte[]?, IMessage?> Run);
}
