using System.Numerics;

namespace Ravok.Game;

/// <summary>The base under attack.</summary>
public sealed class FightingSceneLoader : SceneLoaderBase
{
    /// <summary>Units of free ground that are in view around the base at first, and the nearest first view.</summary>
    const float Margin = 3.5f, NearestView = 7.5f;

    /// <summary>The bar of cards covers this share of the view's lower half.</summary>
    const float BarShare = 0.12f;

    [Authored] public SceneObject? decoration;

    public override GameState CurrentState => GameState.FightingScene;

    public override int ObjectID_Land => 620502;

    public override int ObjectID_Water => 620504;

    public override MapObject LoadLand(MapGridGameData cell) =>
        cell.state == MapGridState.Unlocked ? base.LoadLand(cell) : AddLand(cell.Point.x, cell.Point.y, DefensiveSceneLoader.ObjectID_LockedLand);

    public override void Clear()
    {
        base.Clear();
        decoration?.Active = false;
    }

    protected override void BindToMapMgr_Finish()
    {
        foreach (MapGrid cell in mapGrids!)
        {
            if (cell.Forest is { } forest) forest.Object.Active = true;
            if (cell.Entity is { Data.CombatUnitType: not CombatUnitEnum.Trap } entity) entity.Object.Active = cell is { Clound: null, Forest: null };
        }

        base.BindToMapMgr_Finish();
        FrameTheBase();
        decoration?.Active = true;
        PoolMgr_ObjectTip.InitShowMapObjectTip(entityDict);
        BattleModel.RefreshCombatProcess();
        BattleSystem.PrepareBattleScene(FightingSceneModel.fightingType);
    }

    protected override void UnbindFromMapMgr_Finish()
    {
        base.UnbindFromMapMgr_Finish();
        decoration?.Active = false;
    }

    /// <summary>Every base has another size; where the player looked at the last one says nothing.</summary>
    void FrameTheBase()
    {
        List<Vector3> places = MapMgr.battleIgnoreGridList.ConvertAll(MapMgr.GetGridPostion_Center);
        if (places.Count == 0) return;
        (Vector3 low, Vector3 high) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        Vector3 half = (high - low) / 2, middle = low + half;
        camera.HalfHeight = Math.Clamp(MathF.Max(half.Y, half.X / camera.Aspect) + Margin, NearestView, maxCameraSize);
        ScreenGestureTool.Instance.MoveCameraInstant(new(middle.X, middle.Y - camera.HalfHeight * BarShare, camera.Transform.Position.Z));
    }
}
