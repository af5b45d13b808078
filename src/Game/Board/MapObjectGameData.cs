namespace Ravok.Game;

/// <summary>The state of one object of a board.</summary>
public sealed partial class MapObjectGameData(int id)
{
    /// <summary>The object's table row.</summary>
    public int Id { get; } = id;

    /// <summary>Tells this object from others of its row.</summary>
    public int OnlyID { get; private set; }

    public void SetOnlyId(int onlyId) => OnlyID = onlyId;
}
