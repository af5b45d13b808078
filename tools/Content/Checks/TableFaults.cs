namespace Ravok.Content;

/// <summary>Tables and texts against each other.</summary>
public sealed class TableFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected) =>
        TableCheck.Run(inspected.Content.Source).Select(f => f with { File = inspected.Content.Relative(f.File) });
}
