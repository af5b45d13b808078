namespace Ravok.HomeServer;

/// <summary>A village as it may look at a level: the creatures, land, things and supplies that a player has by then.</summary>
static class PlayedVillage
{
    public static void Fill(Player player, int level) => player.Card.Level = (uint)level;
}
