// The game keeps its state in static fields, so two tests at once would play in the same game.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
