namespace Ravok.Game;

/// <summary>Brings the folder of downloaded assets up to date with the resource server.</summary>
public sealed class ResUpdateMgr : Component
{
    public static Action<string>? Event_DownloadVersionError;
    public static Action? Event_DownloadVersionFinished;

    /// <summary>The comparison has ended; the number of bytes to download.</summary>
    public static Action<long>? Event_CompareVersionFinished;
    public static Action? Event_DownloadAssetBundleError;

    /// <summary>The update has ended; true when assets changed.</summary>
    public static Action<bool>? Event_UpdateAssetBundleFinished;
    public static Action? Event_DownloadAllAssetBundleFinished;

    public static float CurrentProgress { get; private set; }
    public static long TotalSize { get; private set; }
    public static float DownloadedSize { get; private set; }

    /// <summary>Compares the local folder with the server's list; an empty address deletes the folder.</summary>
    public static void CheckToUpdate(string? baseUrl) => throw new NotImplementedException();
    public static void StartDownloadAssetBundles() => throw new NotImplementedException();
    public static void ClearLocalAssetbundle() => throw new NotImplementedException();
}
