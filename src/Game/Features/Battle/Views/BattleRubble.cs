namespace Ravok.Game;

/// <summary>What is left where a building stood, so that the way of an attack can still be seen at its end.</summary>
public sealed class BattleRubble : Component
{
    const float OfWall = 0.55f, OfCell = 0.9f;

    public void Show(MapObject building)
    {
        Transform.Position = MapMgr.GetMapObjectCenterPoint(building);
        Transform.LocalScale = new(building.Data.IsWall ? OfWall : building.Data.Area.x * OfCell);
    }
}
