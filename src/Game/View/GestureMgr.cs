namespace Ravok.Game;

/// <summary>Passes fingers on to the board, unless somebody has locked them out. Buttons are never locked.</summary>
public sealed partial class GestureMgr : Component
{
    static GestureMgr() => StaticState.OnReset(() => Instance = null);

    public static GestureMgr? Instance { get; private set; }

    public bool DisableDrag { get; set; }
    public bool DisableClick { get; set; }
    public bool DisablePinch { get; set; }

    public void SetDisabled(bool disabled) => DisableDrag = DisableClick = DisablePinch = disabled;

    protected override void OnCreated() => Instance = this;
}
