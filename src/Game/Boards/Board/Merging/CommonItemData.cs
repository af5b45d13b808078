namespace Ravok.Game;

/// <summary>An output that also keeps what was too much for the player: the gold above his ceiling.</summary>
public sealed class CommonItemData(int id, int count) : Article(id, count)
{
    public int spillOverValue;
}
