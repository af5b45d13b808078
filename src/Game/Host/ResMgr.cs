namespace Ravok.Game;

/// <summary>Loads every asset by name: from the downloaded bundles when they hold it, else from what came with the game.</summary>
public sealed class ResMgr : Component
{
    public static ResMgr? Instance { get; private set; }

    public static void Initialize() => throw new NotImplementedException();
    public static void ReInitialize() => throw new NotImplementedException();

    /// <summary>The asset; null and an error line when there is none of that name.</summary>
    public static T? Load<T>(string assetName) where T : class => Assets.Load<T>(assetName);
    public static bool Have(string assetName) => Assets.Have(assetName);

    /// <summary>The built-in assets of exactly this folder, in index order.</summary>
    public static List<string> GetAssetsByDirectoryPath(string directoryPath) => throw new NotImplementedException();
    public static void UnloadAsset(string assetName, bool forceTriggerGC) => throw new NotImplementedException();
    public static void UnloadAssetBundle(string assetBundleName) => throw new NotImplementedException();

    /// <summary>From now until <see cref="StopRecordUIAsset"/> newly opened bundles count as this window's.</summary>
    public static void StartRecordUIAsset(string uiName) { }
    public static void StopRecordUIAsset() { }
    public static void UnloadUIAsset(string uiName) => throw new NotImplementedException();
}
