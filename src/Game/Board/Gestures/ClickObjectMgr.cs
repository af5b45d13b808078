namespace Ravok.Game;

/// <summary>Selects objects, and lets a second tap send the selected one elsewhere.</summary>
public sealed partial class ClickObjectMgr : Component
{
    /// <summary>Place in the world and object, if any; at the end of every press, and at a completed click.</summary>
    public Action<Vector2, MapObject?>? Event_PressObject, Event_ClickObject;
}
