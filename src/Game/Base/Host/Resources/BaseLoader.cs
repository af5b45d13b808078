namespace Ravok.Game;

/// <summary>A load that ends in a later frame.</summary>
public abstract class BaseLoader
{
    protected readonly List<Action<EngineObject?>> callbackList = [];
    protected readonly List<BaseLoader> dependList = [];
    protected string mAssetName = "";
    protected string mFullPath = "";
    protected Type? mType;
    protected bool mIsDone;

    public virtual bool IsDone => mIsDone;

    public abstract void DoLoad();

    public virtual void AddCallback(Action<EngineObject?> callback) => callbackList.Add(callback);

    protected void Finish(EngineObject? result)
    {
        mIsDone = true;
        foreach (Action<EngineObject?> callback in callbackList) Guard.Run(callback, result);
    }
}

/// <summary>Opens a bundle's file.</summary>
public sealed class AssetBundleLoader : BaseLoader
{
    public AssetBundleLoader(string assetBundleName, string assetBundlePath)
    {
        AssetBundleName = assetBundleName;
        mFullPath = assetBundlePath;
    }

    public string AssetBundleName { get; }

    /// <summary>Null until the load is done, and when the file is no bundle.</summary>
    public AssetArchive? AssetBundle { get; private set; }

    public override async void DoLoad()
    {
        await Wait.NextFrame();
        Guard.Run(() => AssetBundle = Assets.Open(mFullPath));
        Finish(null);
    }
}

/// <summary>Loads an asset that came with the game.</summary>
public sealed class ResourcesLoader : BaseLoader
{
    public ResourcesLoader(string assetName, string assetPath, Type type)
    {
        mAssetName = assetName;
        mFullPath = Path.Combine(assetPath, assetName);
        mType = type;
    }

    /// <summary>Null until the load is done, and when there is no such asset.</summary>
    public EngineObject? Asset { get; private set; }

    public override async void DoLoad()
    {
        await Wait.NextFrame();
        Asset = Assets.Find(mType!, mAssetName) as EngineObject;
        Finish(Asset);
    }
}
