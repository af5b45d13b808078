namespace Ravok.Content;

/// <summary>Keeps the list of awaited templates short: whoever brings one takes its name off.</summary>
public sealed class AwaitedFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected) =>
        inspected.Names.Arrived.Select(name => new Finding("content/awaited.txt", 0, $"the template {name} is there: take it off the list"));
}
