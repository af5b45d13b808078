using Ravok.Bench;

if (args is ["village", var what, var folder, var bareSprite]) return VillageStart.Run(what, folder, bareSprite);
if ((SoakRun.Run(args) ?? LifeRun.Run(args) ?? BoardChanges.Run(args) ?? CollectionScrolling.Run(args)
    ?? BattleRun.Run(args) ?? BattleSceneRun.Run(args) ?? NeighbourRun.Run(args)) is { } result) return result;
if (args is ["save"])
{
    Console.WriteLine(SaveWork.Measure());
    return 0;
}

// Before anybody listens to the log, which gets a line for every frame.
List<(string What, string Value, string Budget)> wire = [.. WireWork.Measure(), SaveWork.Measure()];
Ravok.Engine.Log.Received += (text, _, _) => Console.Error.WriteLine(text);
List<(string What, string Value, string Budget)> rows =
[
    .. SceneWork.Measure(), .. FrameCost.Measure(), .. VillageStart.Measure(), .. InterfaceCost.Measure(),
    .. GalleryOpening.Measure(), .. BoardWork.Measure(), .. MergeWork.Measure(), TableLoading.Measure(), .. wire
];
int width = rows.Max(r => r.What.Length), middle = rows.Max(r => r.Value.Length);
Console.WriteLine($"| {"what".PadRight(width)} | {"measured".PadRight(middle)} | budget |");
Console.WriteLine($"|-{new string('-', width)}-|-{new string('-', middle)}-|--------|");
foreach ((string name, string value, string budget) in rows) Console.WriteLine($"| {name.PadRight(width)} | {value.PadRight(middle)} | {budget,-6} |");
return 0;
