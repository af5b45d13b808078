namespace Ravok.Content;

/// <summary>What the checks look at: the packed content, and the game's own types where it has been built.</summary>
public sealed record Inspected(ContentFolder Content, AssetNames Names, System.Reflection.Assembly? Game);

/// <summary>One kind of fault to look for. Every class with this interface takes part.</summary>
public interface ICheck
{
    IEnumerable<Finding> Run(Inspected inspected);
}
