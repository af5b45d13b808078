namespace Ravok.Engine;

/// <summary>Game code that writes templates on demand, for names that no file has; see <see cref="Assets.AddSource"/>.</summary>
public interface ITemplateSource
{
    /// <summary>All names that content and code may count on.</summary>
    IEnumerable<string> Names { get; }

    /// <summary>What a file would say about the name; null when it is none of this source's.</summary>
    TemplateNode? Make(string name);
}
