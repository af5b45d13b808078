namespace Ravok.Game;

/// <summary>What a tip over an object consists of.</summary>
public enum SenceTipEnum
{
    Text = 0,
    Icon = 1,
    TextAndIcon = 2,
    ClickConfirmButton = 3,
    DoubleClick = 4,
}
