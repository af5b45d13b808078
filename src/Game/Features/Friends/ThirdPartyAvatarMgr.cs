/*
 * Turns a picture's address into a sprite in three stages: the dictionary in memory, then a JPEG
 * on the device named by the address's MD5, then a web request. Callers who ask while a request
 * for the same address is running are joined into one delegate and answered together by its reply.
 * A sprite from disk or web is entered in the dictionary, which answers later calls on the spot.
 */
namespace Ravok.Game;

/// <summary>Pictures of players who came from an outside platform: fetched once, then kept on the device.</summary>
public static class ThirdPartyAvatarMgr
{
    const int Quality = 85;

    static readonly Dictionary<string, Sprite> sprites = [];
    static readonly Dictionary<string, Action<string, Sprite>> waiting = [];

    static ThirdPartyAvatarMgr() => StaticState.OnReset(() =>
    {
        sprites.Clear();
        waiting.Clear();
    });

    static string Folder => Path.Combine(Platform.DataFolder, "Avatar");

    /// <summary>Calls back when the picture is at hand, at once if it already is. Nothing happens for an empty address.</summary>
    public static void GetThirdPartyAvatar(string avatarUrl, Action<string, Sprite>? callback)
    {
        if (string.IsNullOrEmpty(avatarUrl) || callback == null) return;
        string file = Path.Combine(Folder, HashUtil.ComputeMD5WithString(avatarUrl) + ".jpg");
        if (sprites.TryGetValue(avatarUrl, out Sprite? known))
        {
            callback(avatarUrl, known);
        }
        else if (File.Exists(file) && Texture.Decode(File.ReadAllBytes(file)) is { } stored)
        {
            // A file that can't be decoded doesn't get here: the address is fetched again and the
            // file overwritten.
            callback(avatarUrl, sprites[avatarUrl] = Sprite.Whole(stored));
        }
        else if (waiting.TryGetValue(avatarUrl, out Action<string, Sprite>? others))
        {
            waiting[avatarUrl] = others + callback;
        }
        else
        {
            waiting[avatarUrl] = callback;
            Http.Get(avatarUrl, reply => Take(avatarUrl, file, reply));
        }
    }

    public static void ClearCachedAvatar()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    static void Take(string avatarUrl, string file, HttpReply reply)
    {
        // A reset empties the table, so a reply that finds no entry is dropped. The entry goes
        // before the reply is checked, so after a failure, which calls nobody back, the next call
        // can start a new request.
        if (!waiting.Remove(avatarUrl, out Action<string, Sprite>? callbacks)) return;
        if (!reply.Success || Texture.Decode(reply.Body) is not { } picture) return;
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(file, picture.EncodeJpeg(Quality));
        callbacks(avatarUrl, sprites[avatarUrl] = Sprite.Whole(picture));
    }
}
