using System.Numerics;

namespace Ravok.Rules;

// The battle's own space: the scene with heights doubled, so that cells are square and all ways equally long.
public sealed partial class LogicBattleSystem
{
    public const float gridWidth = 3, gridHeight = 3, halfGridWidth = gridWidth / 2, halfGridHeight = gridHeight / 2;

    public static Vector2 ConvertActualPositionToCalculatePosition(Vector2 position) => new(position.X, position.Y + position.Y);

    public static Vector2 ConvertCalculatePositionToActualPosition(Vector2 position) => new(position.X, 0.5f * position.Y);

    public static Point GetThePointByCalculatePosition(Vector2 position)
    {
        (float across, float up) = (position.X / gridWidth, position.Y / gridHeight);
        return new Point((int)MathF.Floor(across + up), (int)MathF.Floor(up - across));
    }

    public static Vector2 GetTheBottomPositionByGrid(int x, int y) => new(halfGridWidth * x - halfGridWidth * y, halfGridHeight * y + halfGridHeight * x);

    public static Vector2 GetTheCenterPositionByGrid(int x, int y) => GetTheBottomPositionByGrid(x, y) + new Vector2(0, halfGridHeight);

    /// <summary>A place within the range: two draws, one for the direction and one for the distance.</summary>
    public Vector2 RandomOnePosition(Vector2 position, float range)
    {
        const double thousandth = 0.001f;
        double angle = clientRandom.Next(0, 360) * (Math.PI / 180);
        int distance = clientRandom.Next(0, (int)(range * 1000));
        return position + new Vector2((float)(Math.Cos(angle) * distance * thousandth), (float)(Math.Sin(angle) * distance * thousandth));
    }

    /// <summary>Where the soldiers of a creature stand in the scene: in a ring around the position, shoulder to shoulder.</summary>
    public List<Vector3> GetTheCombatUnitPosition(int id, Vector3 position)
    {
        MonsterTableData row = Tables.Need<MonsterTableData>(id);
        int soldiers = row.soldierNumber;
        if (soldiers <= 1) return [position];
        float radius = (float)row.volumeRadius / BattleMath.Cos((-360f / soldiers + 180) * 0.5f);
        return [.. Enumerable.Range(0, soldiers).Select(i => position + new Vector3(BattleMath.Direction(i * (360 / soldiers)) * radius, 0))];
    }
}
