/*
 * Shows the visited merge scene: binding takes the camera, turns the background on and opens the
 * visit's screen, and unbinding turns the background off.
 */
namespace Ravok.Game;

/// <summary>The visited player's village.</summary>
public sealed class VisitMergeSceneLoader : SceneLoaderBase
{
    /// <summary>The sea around it.</summary>
    [Authored] public SceneObject background = null!;

    public override GameState CurrentState => GameState.VisitOthersMergeScene;

    public override int ObjectID_Land => 620501;

    public override int ObjectID_Water => 620503;

    protected override void BindToMapMgr_Finish()
    {
        TakeCamera();
        background.Active = true;
        UIMgr.ShowUI<VisitOthersUICtrl>();
    }

    protected override void UnbindFromMapMgr_Finish()
    {
        // Every visit begins with the same view.
        (Vector3 place, float size) = (currentCameraPos, currentCameraSize);
        // Place and size are saved before this call and put back after it, so nothing the base
        // stores there carries over to the next visit.
        base.UnbindFromMapMgr_Finish();
        (currentCameraPos, currentCameraSize) = (place, size);
        background.Active = false;
    }
}
