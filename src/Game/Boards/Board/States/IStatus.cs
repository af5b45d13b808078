namespace Ravok.Game;

/// <summary>How objects enter, live through and leave one state. One instance serves all objects.</summary>
public interface IStatus
{
    StatusName Name { get; }

    void StatusEnter(MapObject current) { }

    /// <summary>Once a frame, for free-floating objects only.</summary>
    void StatusUpdate(MapObject current) { }

    void StatusQuit(MapObject current) { }
}
