namespace Ravok.Game;

/// <summary>
/// Takes files under a key. The desktop game has no store on the network: files go into a folder, from which a player can send them to
/// whoever helps him.
/// </summary>
public sealed class ObjectStore(LogUploadConfig config)
{
    /// <exception cref="ObjectStoreException">The store refused the file.</exception>
    public void Put(string key, string filePath)
    {
        string root = Path.Combine(Platform.DataFolder, config.endpoint, config.bucket);
        string target = Path.Combine([root, .. key.Split('/')]);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(filePath, target, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new ObjectStoreException(e.GetType().Name, e);
        }
    }
}

public sealed class ObjectStoreException(string errorCode, Exception cause) : Exception(errorCode, cause)
{
    public string ErrorCode { get; } = errorCode;
}
