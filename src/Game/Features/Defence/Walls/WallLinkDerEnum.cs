namespace Ravok.Game;

/// <summary>Which way a piece between two walls runs.</summary>
public enum WallLinkDerEnum
{
    /// <summary>Any.</summary>
    Null = 0,
    Horizontal = 1,
    Vertical = 2,
}
