using System.Globalization;

namespace Ravok.Game;

// What the repair screen and the developers' console offer.
public sealed partial class GameMgr
{
    const float RestartDelay = 1;

    /// <summary>
    /// Ends the program after a second and starts it again. Timers would wait for a server's clock, and it may be the server that is missing.
    /// </summary>
    public static void RestartTheGame() => Tweens.Delay(RestartDelay, QZEngineCallNative.RestartApplication).SetUnscaled();

    public static void ClearAllLocalCache() => ClearAllLocalCacheForDevice();

    /// <summary>Deletes what this device remembers of the account, the game's downloads too, and starts again.</summary>
    public static void ClearAllLocalCacheForDevice()
    {
        PlayerProfile.DeleteAccountAssociation();
        ThirdPartyAvatarMgr.ClearCachedAvatar();
        GameNetMgr.ClearLocallyMessage();
        ResUpdateMgr.ClearLocalAssetbundle();
        RestartTheGame();
    }

    public static void Quit() => Loop.Quit();

    /// <summary>Sends each log file, zipped, to the object store of the build configuration.</summary>
    /// <returns>Whether anything was packed.</returns>
    public static bool UploadLog()
    {
        string user = PlayerModel.AccountData.userId.ToString(CultureInfo.InvariantCulture);
        string?[]? archives = CompressUtil.CompressDirectoryToSeperateZip(Debug.LogDirectory, "*.*", user + "_");
        if (archives == null) return false;
        bool packed = false;
        ObjectStore store = new(GameConfig.Config.logUpload);
        foreach (string? archive in archives)
        {
            if (string.IsNullOrEmpty(archive)) continue;
            try
            {
                store.Put($"ravok/ravok/log/{user}/{Path.GetFileName(archive)}", archive);
                File.Delete(archive);
                packed = true;
                Debug.Log($"上传日志成功：{archive}");
            }
            catch (ObjectStoreException e)
            {
                Debug.LogError($"上传日志失败OSS异常：{archive}；{e.ErrorCode}");
            }
            catch (Exception e)
            {
                Debug.LogError($"上传日志通用异常：{archive}；{e.Message};{e.StackTrace}");
            }
        }

        return packed;
    }
}
