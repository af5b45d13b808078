/*
 * Offers the arguments to one runner after another until one answers with an exit code. Arguments
 * that nobody takes end with code 2, and a call without arguments prints a table of single
 * measurements.
 */
using Ravok.Bench;
using Ravok.Engine;

// A 0 counts as an answer too: only null passes the arguments on to the next.
if ((MeasuredGame.Run(args) ?? Budgets.Run(args) ?? WindowOpenings.Run(args) ?? SoakRun.Run(args) ?? LifeRun.Run(args) ?? BoardChanges.Run(args)
    ?? CollectionScrolling.Run(args) ?? BattleRun.Run(args) ?? BattleSceneRun.Run(args) ?? NeighbourRun.Run(args)) is { } result) return result;

if (args.Length > 0)
{
    Console.Error.WriteLine($"bench doesn't know \"{string.Join(' ', args)}\".\n\n{Words.Known}");
    return 2;
}

// Without arguments: single parts of engine and wire, for whoever works on one of them.
Log.ConsoleLevel = LogType.Error;
List<(string What, string Value, string Aim)> rows =
[
    .. WireWork.Measure(), .. SceneWork.Measure(), .. FrameCost.Measure(), .. InterfaceCost.Measure(),
    .. GalleryOpening.Measure(), .. BoardWork.Measure(), .. MergeWork.Measure(), TableLoading.Measure()
];
Console.WriteLine("| what | measured | aim |\n|---|---|---|");
foreach ((string what, string value, string aim) in rows) Console.WriteLine($"| {what} | {value} | {aim} |");
return 0;
