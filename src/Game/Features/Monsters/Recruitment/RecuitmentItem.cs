namespace Ravok.Game;

/// <summary>One of the three cards of a recruitment.</summary>
public sealed class RecuitmentItem(int index, int type, bool alreayDraw)
{
    public readonly int index = index;

    /// <summary>The kind of creature; its level comes with the stake.</summary>
    public readonly int type = type;
    public bool alreayDraw = alreayDraw;
}
