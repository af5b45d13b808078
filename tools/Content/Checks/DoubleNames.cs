namespace Ravok.Content;

/// <summary>Two assets of one kind and name: only the later one would ever be seen. A template of its own may replace a family's.</summary>
public sealed class DoubleNames : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected) =>
        from same in Assets.Archives.SelectMany(a => a.Entries).Where(e => e.Values is null).GroupBy(e => (e.Kind, e.Name))
        where same.Count() > 1
        select new Finding(same.Last().Source, 0, $"the {same.Key.Kind} {same.Key.Name} exists in {same.First().Source} too");
}
