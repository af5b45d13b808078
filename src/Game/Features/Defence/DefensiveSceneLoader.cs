namespace Ravok.Game;

/// <summary>The player's defence base.</summary>
public sealed class DefensiveSceneLoader : SceneLoaderBase
{
    /// <summary>The bare ground of cells that are not open.</summary>
    public const int ObjectID_LockedLand = 620505;

    /// <summary>The water around the base, and whatever else frames it.</summary>
    [Authored] public SceneObject? decoration;

    public override GameState CurrentState => GameState.DefensiveScene;

    public override int ObjectID_Land => 620502;

    public override int ObjectID_Water => 620504;

    /// <summary>Null until the board is loaded.</summary>
    public MapObject? BaseCamp => GetMapObjectsByType(MapObjectGameData.ObjectType_BaseCamp, true).FirstOrDefault();

    /// <summary>The guild's post, be it a ruin under trees. Null until the board is loaded.</summary>
    public MapObject? Union => GetMapObjectsByType(MapObjectGameData.ObjectType_DefensiveGuild, false).FirstOrDefault();

    public override MapObject LoadLand(MapGridGameData cell) =>
        cell.state == MapGridState.Unlocked ? base.LoadLand(cell) : AddLand(cell.Point.x, cell.Point.y, ObjectID_LockedLand);

    public override void RemoveForest(MapGrid cell)
    {
        base.RemoveForest(cell);
        OpenLand(cell);
    }

    /// <summary>Bare ground gives way to the base's own.</summary>
    public void OpenLand(MapGrid cell)
    {
        if (cell.Land?.Data.Id != ObjectID_LockedLand) return;
        Point point = cell.Data.Point;
        RemoveLand(point.x, point.y);
        RefreshTheLandTilesAround(AddLand(point.x, point.y, ObjectID_Land));
    }

    public override void UnbindFromMapMgr()
    {
        // While the board is still awake: what is uncovered goes to rest with the others.
        MapMgr.UncoverOpeningCells();
        base.UnbindFromMapMgr();
    }

    protected override void BindToMapMgr_Finish()
    {
        foreach (MapGrid cell in mapGrids!)
        {
            if (cell.Forest is { } forest) forest.Object.Active = true;
            if (cell.Entity is { Data.CombatUnitType: not CombatUnitEnum.Trap } entity) entity.Object.Active = cell is { Clound: null, Forest: null };
        }

        base.BindToMapMgr_Finish();
        decoration?.Active = true;
        UIMgr.ShowUI<DefensiveSceneUICtrl>();
        if (BattleModel.GetUnwatchedCombatRecord().Count > 0) UIMgr.ShowUI<BeAttackedShowUICtrl>();
        if (GameMgr.LastState == GameState.FightingScene && BattleSystem.IsOpenAttackUI) UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
    }

    protected override void UnbindFromMapMgr_Finish()
    {
        base.UnbindFromMapMgr_Finish();
        decoration?.Active = false;
    }
}
