namespace Ravok.Game;

/// <summary>Invisible; hit only inside the polygon on its object.</summary>
public sealed class NonRectangularButtonImage : EmptyGraphic
{
    PolygonCollider? areaPolygon;

    protected override bool HitTest(Vector2 local) =>
        (areaPolygon ??= Get<PolygonCollider>()) is { } area && PolygonCollider.Contains(area.Points, local - area.Offset);
}
