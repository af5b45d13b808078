using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>What players write to the support. Whoever runs the server finds it in the folder "feedback": a file a player, a letter a line.</summary>
sealed class Letters : IFeature
{
    const int LongestLetter = 16 << 10;

    /// <summary>Bytes of one player's letters, beyond which no more are taken.</summary>
    const int FullBox = 128 << 10;

    public void Register(WebPages on) => on.PostAsAnybody<Network.FeedbackRequest>("/api/v1/tool/feedback", (world, writer, request) =>
    {
        if (request.Data is not { Content.Length: > 0 } letter || letter.CalculateSize() > LongestLetter) return null;
        // Who cannot show his token, be he locked out or a stranger, writes as number 0 and never in another's name.
        string file = FileOf(world, writer?.Id ?? 0);
        if (new FileInfo(file) is { Exists: true, Length: > FullBox }) return null;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.AppendAllText(file, JsonFormatter.Default.Format(letter) + "\n");
        return new Network.FeedbackResponse();
    });

    /// <summary>Letters hold addresses, so they go with the account.</summary>
    public static void Forget(World world, uint player)
    {
        string file = FileOf(world, player);
        if (File.Exists(file)) File.Delete(file);
    }

    static string FileOf(World world, uint player) => Path.Combine(world.Options.DataFolder, "feedback", $"{player}.jsonl");
}
