namespace Ravok.HomeServer;

/// <summary>The folder with the save.</summary>
sealed class SaveFolder : IDisposable
{
    public SaveFolder(ServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        Database = Database.Open(Path.Combine(options.DataFolder, "world.db"));
    }

    public Database Database { get; }

    public void Dispose() => Database.Dispose();
}
