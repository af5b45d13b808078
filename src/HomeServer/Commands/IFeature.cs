namespace Ravok.HomeServer;

/// <summary>The server's half of one feature. Every class that implements this is found and asked once, at start.</summary>
public interface IFeature
{
    void Register(CommandTable on)
    {
    }

    void Register(WebPages on)
    {
    }

    void Register(Moments on)
    {
    }
}

static class Features
{
    public static IEnumerable<IFeature> All =>
        from type in typeof(Features).Assembly.GetTypes()
        where type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IFeature))
        orderby type.Name
        select (IFeature)Activator.CreateInstance(type)!;
}
