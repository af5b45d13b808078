namespace Ravok.Game;

/// <summary>The main screen of the village.</summary>
public sealed partial class BaseCampUICtrl : UIBase
{
    /// <summary>The contest's button, and where points fly that a merge has brought.</summary>
    [Authored] public Transform? icon4MergeContestBtn, tipFlyEndPos4MergeContestBtn;
}
