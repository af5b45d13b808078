using System.Text.Json;
using Ravok.Wire;

namespace Ravok.Game;

/// <summary>
/// Loads every asset by name: from the downloaded bundles when their index lists it, else from what came with the game. The bundles are
/// opened as soon as the index is read, so that a widget which asks the engine for a picture sees the downloaded one too.
/// </summary>
public sealed class ResMgr : Component
{
    const string File_AssetBundle = "AssetBundle";
    const string File_AssetBundleIni = "assetBundleIni.txt";
    const string Manifest = "AssetBundleManifest";

    // Which bundle has an asset.
    static readonly Dictionary<string, AssetBundleInfo> assetBundleInfoDic = [];
    static readonly Dictionary<string, EngineObject> cachedAssetsDic = [];
    static readonly Dictionary<string, AssetArchive> cachedAssetBundleDic = [];

    // The bundles that were opened for a window.
    static readonly Dictionary<string, List<AssetArchive>> uiAssetBundleDict = [];

    // All bundles that a bundle needs.
    static Dictionary<string, string[]> assetBundleDependencySummary = [];

    // By file name: a damaged file may still open, and then fail or lie wherever it is read.
    static Dictionary<string, string> hashes = [];
    static string recordingUI = "";
    static bool downloadsClosed;

    static ResMgr() => StaticState.OnReset(() =>
    {
        Forget();
        recordingUI = "";
        downloadsClosed = false;
        Instance = null;
    });

    public static ResMgr? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    public static void Initialize()
    {
        LoadAssetBundleDependentFile();
        Log.Info("ResMgr初始化完成");
    }

    /// <summary>The folder of downloaded assets has changed: everything that came from it is given up and read anew.</summary>
    public static void ReInitialize()
    {
        foreach (AssetArchive bundle in cachedAssetBundleDic.Values) bundle.Close(andObjects: true);
        Forget();
        GC.Collect();
        downloadsClosed = false;
        LoadAssetBundleDependentFile();
    }

    /// <summary>Lets go of the files in the folder, so that they can be replaced; what was loaded from them stays.</summary>
    internal static void CloseDownloads()
    {
        foreach (AssetArchive bundle in cachedAssetBundleDic.Values) bundle.Close(andObjects: false);
        Forget();
        downloadsClosed = true;
    }

    /// <summary>Reads the files again if nobody has done so since <see cref="CloseDownloads"/>.</summary>
    internal static void ReopenDownloads()
    {
        if (downloadsClosed) ReInitialize();
    }

    /// <summary>The asset; null and an error line when there is none of that name.</summary>
    public static T? Load<T>(string assetName) where T : class
    {
        if (LoadFromAssetBundle<T>(assetName) is { } downloaded) return downloaded;
        if (LoadFromResource<T>(assetName) is { } builtIn) return builtIn;
        Log.Error("你要加载的资源不存在 资源名称：" + assetName);
        return null;
    }

    /// <summary>Null when the bundles' index does not list the name, or its bundle cannot be read.</summary>
    public static T? LoadFromAssetBundle<T>(string assetName) where T : class
    {
        if (!assetBundleInfoDic.ContainsKey(assetName)) return null;
        // A part of an asset ("Atlas/picture") lies in the bundle of the whole.
        string key = assetName.Split('/')[0];
        return assetBundleInfoDic.TryGetValue(key, out AssetBundleInfo info) && LoadAssetBundle(info.assetBundleName) is { } bundle
            ? Keep(assetName, bundle.Load<T>(assetName))
            : null;
    }

    public static T? LoadFromResource<T>(string assetName) where T : class => Assets.TryLoad(assetName, out T? asset) ? Keep(assetName, asset) : null;

    public static bool Have(string assetName) => assetBundleInfoDic.ContainsKey(assetName) || Assets.Have(assetName);

    /// <summary>The assets of exactly this folder, in index order.</summary>
    public static List<string> GetAssetsByDirectoryPath(string directoryPath) => [.. Assets.NamesIn(directoryPath)];

    /// <summary>The folder of an asset that must exist.</summary>
    public static string GetAssetsPathByKey(string key) => Assets.Archives.SelectMany(a => a.Entries).First(e => e.Name == key).Folder;

    public static bool CheckAssetbundleContains(string assetBundleName) => cachedAssetBundleDic.ContainsKey(assetBundleName);

    public static void UnloadAsset(string assetName, bool forceTriggerGC)
    {
        if (cachedAssetsDic.Remove(assetName, out EngineObject? asset)) UnLoadAsset(asset, forceTriggerGC);
    }

    /// <summary>Whoever still holds the asset reads null from now on.</summary>
    public static void UnLoadAsset(EngineObject? asset, bool forceTriggerGC)
    {
        if (!asset.Alive()) return;
        Assets.Unload(asset);
        if (forceTriggerGC) GC.Collect();
    }

    /// <summary>Closes a bundle together with everything loaded from it; the next load opens it again.</summary>
    public static void UnloadAssetBundle(string assetBundleName) => Close(assetBundleName, andObjects: true, "你要卸载的资源不归ResMgr管或尚未加载");

    /// <inheritdoc cref="UnloadAssetBundle(string)"/>
    public static void UnloadAssetBundle(AssetArchive assetBundle) => Close(NameOf(assetBundle), andObjects: true, "(编辑器中请忽略)你要卸载的资源不归ResMgr管，请自行卸载");

    /// <summary>Closes a bundle; what was loaded from it stays usable.</summary>
    public static void UnloadAssetBundleMemoryImage(string assetBundleName) => Close(assetBundleName, andObjects: false, "你要卸载的资源不归ResMgr管，请自行卸载");

    /// <inheritdoc cref="UnloadAssetBundleMemoryImage(string)"/>
    public static void UnloadAssetBundleMemoryImage(AssetArchive assetBundle) => UnloadAssetBundleMemoryImage(NameOf(assetBundle));

    /// <summary>From now until <see cref="StopRecordUIAsset"/> newly opened bundles count as this window's.</summary>
    public static void StartRecordUIAsset(string uiName)
    {
        recordingUI = uiName;
        uiAssetBundleDict.TryAdd(uiName, []);
    }

    public static void StopRecordUIAsset() => recordingUI = "";

    public static void UnloadUIAsset(string uiName)
    {
        if (!uiAssetBundleDict.TryGetValue(uiName, out List<AssetArchive>? bundles)) return;
        foreach (AssetArchive bundle in bundles) UnloadAssetBundle(bundle);
        bundles.Clear();
    }

    static T? Keep<T>(string assetName, T? asset) where T : class
    {
        if (asset is EngineObject kept) cachedAssetsDic[assetName] = kept;
        return asset;
    }

    static void LoadAssetBundleDependentFile()
    {
        if (!Directory.Exists(DownloadFolder.Path))
        {
            Log.Info("persistentDataPath路径下不存在AssetBundle文件夹,认为不存在热更资源");
            return;
        }
        string list = Path.Combine(DownloadFolder.Path, UpdateList.FileName);
        if (File.Exists(list) && !UpdateList.IsFor(Path.Combine(AppContext.BaseDirectory, Assets.BuiltInFolder), list))
        {
            Log.Info("本地热更资源比程序旧,不使用");
            return;
        }
        hashes = UpdateList.Hashes(list);
        assetBundleDependencySummary = ReadDependencies();
        string index = Path.Combine(DownloadFolder.Path, File_AssetBundleIni);
        if (!File.Exists(index))
        {
            Log.Info("本地不存在assetbundleIni文件");
            return;
        }
        foreach (string line in File.ReadLines(index))
        {
            string[] fields = line.Split('|');
            if (fields.Length >= 3) assetBundleInfoDic[fields[0]] = new(fields[1], fields[2]);
        }
        foreach (string bundle in assetBundleInfoDic.Values.Select(i => i.assetBundleName).Distinct().ToList()) LoadAssetBundle(bundle);
    }

    static Dictionary<string, string[]> ReadDependencies()
    {
        string path = Path.Combine(DownloadFolder.Path, File_AssetBundle);
        if (!File.Exists(path))
        {
            Log.Info("本地不存在AssetBundle依赖文件");
            return [];
        }
        try
        {
            using AssetArchive summaryBundle = Assets.Open(path);
            return JsonSerializer.Deserialize<Dictionary<string, string[]>>(summaryBundle.Load<TextAsset>(Manifest)!.Text) ?? [];
        }
        catch (Exception e)
        {
            LogBroken(File_AssetBundle, e);
            return [];
        }
    }

    /// <summary>The bundle, after all that it needs; null when its file cannot be read.</summary>
    static AssetArchive? LoadAssetBundle(string assetBundleName)
    {
        if (cachedAssetBundleDic.TryGetValue(assetBundleName, out AssetArchive? open)) return open;
        foreach (string needed in assetBundleDependencySummary.GetValueOrDefault(assetBundleName, []))
            if (needed != assetBundleName) OpenFile(needed);
        return OpenFile(assetBundleName);
    }

    static AssetArchive? OpenFile(string assetBundleName)
    {
        if (cachedAssetBundleDic.TryGetValue(assetBundleName, out AssetArchive? open)) return open;
        try
        {
            string path = DownloadFolder.Resolve(assetBundleName) ?? throw new InvalidDataException("outside the folder");
            if (hashes.TryGetValue(assetBundleName, out string? hash) && HashUtil.ComputeMD5(path) != hash) throw new InvalidDataException("not as downloaded");
            AssetArchive bundle = cachedAssetBundleDic[assetBundleName] = Assets.Open(path);
            if (uiAssetBundleDict.TryGetValue(recordingUI, out List<AssetArchive>? window)) window.Add(bundle);
            return bundle;
        }
        catch (Exception e)
        {
            LogBroken(assetBundleName, e);
            // What the broken file should have held comes from the program's own assets until the next update.
            foreach (string name in assetBundleInfoDic.Where(p => p.Value.assetBundleName == assetBundleName).Select(p => p.Key).ToList())
                assetBundleInfoDic.Remove(name);
            return null;
        }
    }

    static void LogBroken(string assetBundleName, Exception e) => Log.Error($"加载AssetBundle:{assetBundleName}出错 {e.Message}");

    static string NameOf(AssetArchive assetBundle) => cachedAssetBundleDic.FirstOrDefault(p => p.Value == assetBundle).Key ?? "";

    static void Close(string assetBundleName, bool andObjects, string unknown)
    {
        if (cachedAssetBundleDic.Remove(assetBundleName, out AssetArchive? bundle)) bundle.Close(andObjects);
        else Log.Error(unknown);
    }

    static void Forget()
    {
        assetBundleInfoDic.Clear();
        cachedAssetBundleDic.Clear();
        cachedAssetsDic.Clear();
        uiAssetBundleDict.Clear();
        assetBundleDependencySummary = [];
        hashes = [];
    }
}

/// <summary>One line of the bundles' index.</summary>
public readonly record struct AssetBundleInfo(string assetNameWithExtension, string assetBundleName);
