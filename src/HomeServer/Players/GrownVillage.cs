namespace Ravok.HomeServer;

/// <summary>A village late in the game: all land open, every object grown a little, the board as full as boards get.</summary>
static class GrownVillage
{
    public static void Fill(Player player)
    {
    }
}
