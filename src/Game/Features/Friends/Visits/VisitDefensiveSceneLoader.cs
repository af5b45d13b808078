/*
 * Dresses the visited defence base once its board is bound to the map: forests on, the visit's
 * screen opened, the decoration shown, the walls refreshed. Unbinding hides the decoration again.
 */
namespace Ravok.Game;

/// <summary>The visited player's defence base.</summary>
public sealed class VisitDefensiveSceneLoader : SceneLoaderBase
{
    /// <inheritdoc cref="DefensiveSceneLoader.decoration"/>
    [Authored] public SceneObject? decoration;

    public override GameState CurrentState => GameState.VisitOthersDefensiveScene;

    public override int ObjectID_Land => 620502;

    public override int ObjectID_Water => 620504;

    protected override void BindToMapMgr_Finish()
    {
        // Cells without a forest are skipped, but the grid itself must have been loaded by now.
        foreach (MapGrid cell in mapGrids!) cell.Forest?.Object.Active = true;
        base.BindToMapMgr_Finish();
        UIMgr.ShowUI<VisitOthersUICtrl>();
        decoration?.Active = true;
        MapMgr.RefreshAllObjectRoundWall();
    }

    protected override void UnbindFromMapMgr_Finish()
    {
        base.UnbindFromMapMgr_Finish();
        decoration?.Active = false;
    }
}
