namespace Ravok.Game;

/// <summary>Tells about the object that was touched last, and sells it.</summary>
public sealed partial class ObjectInfoBar : BindableComponent
{
    /// <summary>The object goes away: the bar closes.</summary>
    public static Action? Event_CancelTheMapObject;

    static ObjectInfoBar() => StaticState.OnReset(() => Event_CancelTheMapObject = null);
}
