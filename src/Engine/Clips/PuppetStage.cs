namespace Ravok.Engine;

/// <summary>All puppets that are on: once a frame their clips go on.</summary>
static class PuppetStage
{
    static readonly ComponentRoster<Component> hosts = new();

    public static void Add(Component host) => hosts.Add(host);

    public static void Remove(Component host) => hosts.Remove(host);

    public static void Advance(float seconds)
    {
        foreach (Component? host in hosts.Current())
            ((IPuppetHost?)host)?.Puppet.Advance(seconds);
    }
}
