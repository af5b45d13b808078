using System.Text.Json.Nodes;
using Ravok.Engine;

namespace Ravok.Drive;

sealed partial class Player
{
    public bool Minimizes { get; private set; }
    public bool Closes { get; private set; }

    /// <summary>Minimises the window, or with "off" brings it back.</summary>
    [Command("minimize")]
    IEnumerable<string> Minimize(string way = "on")
    {
        Minimizes = way == "on";
        yield return "minimize";
        yield return "follow";
    }

    /// <summary>Somebody closes the window, and the program wants him to think again.</summary>
    [Command("close-in-vain")]
    IEnumerable<string> CloseInVain()
    {
        Closes = true;
        yield return "close";
        Closes = false;
        yield return "stay";
    }

    [Subject("devices")]
    static JsonNode SeeDevices() => new JsonObject { ["sound"] = Devices.Speaker is not NoSpeaker, ["gpu"] = Devices.Graphics.HasGpu };

    /// <summary>All at once and through the speaker itself, so that a file that it cannot read shows in the log.</summary>
    [Command("play-every-sound")]
    IEnumerable<string> PlayEverySound()
    {
        IVoice[] voices =
        [
            .. from entry in Assets.Archives.SelectMany(archive => archive.Entries)
               where entry.Kind == AssetKind.Sound
               from loop in (bool[])[false, true]
               select Devices.Speaker.Play(Assets.Load<SoundClip>(entry.Name)!, loop, volume: 0),
        ];
        if (voices.Length == 0) throw new LineFailed("there are no sounds");
        for (int frame = 0; frame < 10; frame++) yield return "sound";
        foreach (IVoice voice in voices) voice.Stop();
    }
}
