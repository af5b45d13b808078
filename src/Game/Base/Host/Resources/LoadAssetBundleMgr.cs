namespace Ravok.Game;

/// <summary>Reads tables and atlases straight from downloaded files that bear their names, whatever the index says.</summary>
public static class LoadAssetBundleMgr
{
    static readonly string[] passedOver = [".zip", ".txt", ".meta"];

    // Null for a file that is no bundle: it is not tried again.
    static readonly Dictionary<string, AssetArchive?> usingAssetBundleList = [];

    static LoadAssetBundleMgr() => StaticState.OnReset(usingAssetBundleList.Clear);

    /// <summary>The last asset of the file, if it is a T.</summary>
    public static T? GetTableData<T>(string tableName) where T : class
    {
        T? result = null;
        foreach (AssetArchive bundle in BundlesOf(tableName))
            foreach (string name in bundle.Names)
            {
                Log.Info("获取表数据成功");
                result = bundle.Load<T>(name);
            }
        return result;
    }

    public static List<CanvasSpriteAtlas> LoadCanvasSpriteAtlas(IEnumerable<string> names) => [.. names.SelectMany(AtlasesOf)];

    /// <summary>An atlas without sprites when there is none of that name.</summary>
    public static CanvasSpriteAtlas LoadCanvasSpriteAtlas(string name) => AtlasesOf(name).LastOrDefault() ?? new(name, []);

    static IEnumerable<CanvasSpriteAtlas> AtlasesOf(string name) =>
        BundlesOf(name).SelectMany(b => b.Entries).Where(e => e.Kind == AssetKind.Atlas).Select(e => new CanvasSpriteAtlas(e.Name, Assets.SpritesOf(e.Name)));

    static IEnumerable<AssetArchive> BundlesOf(string name)
    {
        if (!Directory.Exists(DownloadFolder.Path)) yield break;
        foreach (string path in Directory.EnumerateFiles(DownloadFolder.Path))
        {
            if (Path.GetFileNameWithoutExtension(path) != name || passedOver.Contains(Path.GetExtension(path))) continue;
            if (!usingAssetBundleList.TryGetValue(path, out AssetArchive? bundle))
            {
                Guard.Run(() => bundle = Assets.Open(path));
                usingAssetBundleList[path] = bundle;
            }
            if (bundle != null) yield return bundle;
        }
    }
}
