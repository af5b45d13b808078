namespace Ravok.HomeServer;

/// <summary>
/// What the neighbours are called, in the language of whoever plays here. Their records don't keep it, or those whom a player has changed would
/// go by their old names.
/// </summary>
sealed class NeighbourNames : IFeature
{
    /// <summary>A prime, so that steps of this length through the names never meet.</summary>
    const long Stride = 7919;

    public static string Of(Player neighbour)
    {
        World world = neighbour.World;
        Saved.Neighbourhood hood = Neighbours.Of(world);
        IReadOnlyList<NeighbourNameTableData> names = world.Tables.All<NeighbourNameTableData>();
        LanguageTableData language = world.Tables.Get<LanguageTableData>((int)hood.Language) ?? neighbour.Language;
        return names[(int)((neighbour.Id * Stride + (uint)hood.Seed) % names.Count)].name[language.name];
    }

    /// <summary>Nobody changes his name while others are looking: only the first one to come home chooses.</summary>
    public void Register(Moments on) => on.Visit(player =>
    {
        World world = player.World;
        uint language = (uint)player.Language.id;
        if (Neighbours.Of(world).Language != language && world.Players.Online.All(other => other == player)) Neighbours.Hood.Of(world).Language = language;
    });
}
