namespace Ravok.Game;

/// <summary>The main screen of the defence base.</summary>
public sealed partial class DefensiveSceneUICtrl : UIBase
{
    /// <summary>The buttons around the object that was touched last.</summary>
    [Authored] public SemicircleComponentUI semicircleComponentUI = null!;
}
