namespace Ravok.Game;

/// <summary>Pictures of players who came from an outside platform: fetched once, then kept on the device. Their addresses are anybody's word.</summary>
public static class ThirdPartyAvatarMgr
{
    const int AvatarCount_Memory = 100, AvatarCount_Disk = 500;
    const int Side = 128, Quality = 85, LargestSide = 2048, LargestFile = 2 << 20, LongestSeconds = 15;

    static readonly Dictionary<string, Sprite> avatarDic = [];

    /// <summary>Who waits for each download that is under way.</summary>
    static readonly Dictionary<string, Action<string, Sprite>?> callbackDic = [];

    static ThirdPartyAvatarMgr() => StaticState.OnReset(() =>
    {
        avatarDic.Clear();
        callbackDic.Clear();
    });

    static string Path_Local => Path.Combine(Platform.DataFolder, "LocalAvatar");

    /// <summary>Calls back when the picture is at hand, at once if it already is; never when there is none.</summary>
    public static void GetThirdPartyAvatar(string? avatarUrl, Action<string, Sprite>? callback)
    {
        if (!Uri.TryCreate(avatarUrl, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https")) return;
        if ((avatarDic.GetValueOrDefault(avatarUrl) ?? FromDisk(FileOf(avatarUrl))) is { } known) callback?.Invoke(avatarUrl, known);
        else if (callbackDic.TryAdd(avatarUrl, callback)) Download(avatarUrl).Forget();
        else callbackDic[avatarUrl] += callback;
    }

    public static void ClearCachedAvatar()
    {
        if (Directory.Exists(Path_Local)) Directory.Delete(Path_Local, recursive: true);
    }

    static string FileOf(string url) => Path.Combine(Path_Local, HashUtil.ComputeMD5WithString(url) + ".jpg");

    /// <summary>A file that is no picture goes, so that it is fetched again.</summary>
    static Sprite? FromDisk(string file)
    {
        if (!File.Exists(file)) return null;
        if (Decode(File.ReadAllBytes(file)) is { } picture) return Sprite.Whole(picture);
        File.Delete(file);
        return null;
    }

    static async Task Download(string url)
    {
        HttpReply reply = await Http.Send(HttpMethod.Get, url, limit: TimeSpan.FromSeconds(LongestSeconds), largestBody: LargestFile);
        if (!callbackDic.Remove(url, out Action<string, Sprite>? callbacks) || !reply.Success || Decode(reply.Body) is not { } picture) return;
        Sprite sprite = Sprite.Whole(picture);
        if (avatarDic.Count < AvatarCount_Memory) avatarDic[url] = sprite;
        callbacks?.Invoke(url, sprite);
        Directory.CreateDirectory(Path_Local);
        if (Directory.GetFiles(Path_Local) is { Length: > AvatarCount_Disk } files) File.Delete(files[0]);
        File.WriteAllBytes(FileOf(url), picture.EncodeJpeg(Quality));
        Debug.Log("头像下载成功：" + url);
    }

    /// <summary>The picture at the size of an avatar, by its nearest pixels.</summary>
    static Texture? Decode(byte[] file)
    {
        if (Texture.Decode(file) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide } source) return null;
        byte[] from = source.ReadPixels(), to = new byte[Side * Side * 4];
        if (from.Length != source.Width * source.Height * 4) return null;
        for (int row = 0; row < Side; row++)
            for (int column = 0; column < Side; column++)
            {
                int x = (int)((float)source.Width / Side * column), y = (int)((float)source.Height / Side * row);
                from.AsSpan((y * source.Width + x) * 4, 4).CopyTo(to.AsSpan((row * Side + column) * 4));
            }

        return Texture.FromPixels(to, Side, Side);
    }
}
