namespace Ravok.HomeServer;

/// <summary>
/// Players report each other. Nobody stands by to read it, so several reports within a day silence a player for an hour. Only who may speak to
/// the world himself is heard, or some accounts made for it could silence anybody.
/// </summary>
public sealed class Reports : IFeature
{
    const int ReportersForBan = 3, CountsFor = 86400, BanSeconds = 3600;

    static readonly Kept<Saved.Conduct> conduct = new("conduct");

    /// <summary>Null while the player may speak.</summary>
    public static Data.ChatBannedData? BanOf(Player player) => conduct.Peek(player).Ban is { } ban && ban.EndTime > player.World.Now ? ban : null;

    public static void Ban(Player player, Data.ReportType reason)
    {
        conduct.Set(player, new() { Ban = new() { Type = reason, EndTime = player.World.Now + BanSeconds } });
        player.PushChat(Cmd.ChatCmd.ChatBannedResponse, new Network.ChatBannedResponse { Data = BanOf(player) });
    }

    public void Register(CommandTable on) => on.Ask(Cmd.ChatCmd.ChatReport, (Player player, Network.ChatReportEvent report) =>
    {
        World world = player.World;
        if (player.Level < world.Tables.Constant(Config.Define.Chat1210)) return null;
        if (!Enum.IsDefined(report.Type) || world.Players.Find(report.UserId) is not { } reported || reported == player) return null;
        world.Log($"Player {player.Id} reports player {reported.Id}: {report.Type}.");
        IDictionary<uint, long> reporters = conduct.Of(reported).Reporters;
        reporters[player.Id] = world.Now;
        if (reporters.Values.Count(time => time > world.Now - CountsFor) >= ReportersForBan) Ban(reported, report.Type);
        return null;
    });
}
