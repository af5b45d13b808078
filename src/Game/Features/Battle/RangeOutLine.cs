namespace Ravok.Game;

/// <summary>Rings around a defence: how far it reaches, and how near is too near for it.</summary>
public sealed class RangeOutLine : BindableComponent
{
    const int Corners = 72;

    public static readonly Color BATTLE_YELLOW = MapObjectOutline.BATTLE_YELLOW,
        BATTLE_RED = MapObjectOutline.BATTLE_RED, BATTLE_PATROL = MapObjectOutline.BATTLE_PATROL;

    /// <summary>The board is seen from the side: what is as far up as to the right looks half as far.</summary>
    static readonly Vector2[] circle = [.. Enumerable.Range(0, Corners)
        .Select(i => new Vector2(MathF.Cos(i * MathF.Tau / Corners), MathF.Sin(i * MathF.Tau / Corners) / 2))];

    [Authored] public LineRenderer outer = null!, inner = null!;

    /// <param name="inRange">0 for no inner ring.</param>
    /// <param name="oneIN">The inner ring is an end of reach like the outer one, not the edge of a blind spot.</param>
    public void Init(float range, float inRange, bool oneIN)
    {
        outer.Points = Ring(range);
        inner.Enabled = inRange > 0;
        if (inRange > 0) inner.Points = Ring(inRange);
        inner.Width = oneIN ? outer.Width : outer.Width / 2;
    }

    public void InitMonsterBattleRangeColor() => SetColors(BATTLE_YELLOW, BATTLE_RED);

    public void InitTrapRangeColor() => SetColors(BATTLE_YELLOW, BATTLE_RED);

    public void InitTowerRangeColor() => SetColors(BATTLE_RED, BATTLE_RED);

    public void InitPatrolRangeColor() => outer.Color = BATTLE_PATROL;

    void SetColors(Color outside, Color inside) => (outer.Color, inner.Color) = (outside, inside);

    static Vector2[] Ring(float radius) => Array.ConvertAll(circle, corner => corner * radius);
}
