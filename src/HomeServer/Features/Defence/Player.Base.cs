namespace Ravok.HomeServer;

public sealed partial class Player
{
    /// <summary>The buildings of <see cref="Defence"/>.</summary>
    public DefenceBoard Base => new(this);
}
