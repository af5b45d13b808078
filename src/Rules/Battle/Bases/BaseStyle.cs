namespace Ravok.Rules;

/// <summary>How a computer player lays out his base.</summary>
public enum BaseStyle
{
    /// <summary>Camp and towers shoulder to shoulder behind one wall, the mines around it.</summary>
    Keep,

    /// <summary>Every tower in a cell of its own, wall to wall with the next.</summary>
    Honeycomb,

    /// <summary>The mines around the camp, and the towers around them.</summary>
    Ring,

    /// <summary>A few clumps of towers, with the mines between them.</summary>
    Bastions,

    /// <summary>Everything mixed and with room to walk, and traps where one walks.</summary>
    Hamlet,
}
