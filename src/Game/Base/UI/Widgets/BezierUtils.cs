/*
 * Computes curve points by repeated linear interpolation: three-point curves blend two lines, and
 * four-point curves blend two three-point curves. GetBeizerList samples either kind at even steps
 * of t.
 */
namespace Ravok.Game;

/// <summary>Points and directions on curves of three or four control points.</summary>
public static class BezierUtils
{
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        Vectors.Lerp(Vectors.Lerp(p0, p1, t), Vectors.Lerp(p1, p2, t), t);

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        Vectors.Lerp(CalculateCubicBezierPoint(t, p0, p1, p2), CalculateCubicBezierPoint(t, p1, p2, p3), t);

    /// <summary>
    /// The derivative at t, not an angle and not of unit length: at t = 0 it is twice the way from
    /// p0 to p1.
    /// </summary>
    public static Vector3 CalculateCubicBezuerAngle(float t, Vector3 p0, Vector3 p1, Vector3 p2) => 2 * Vectors.Lerp(p1 - p0, p2 - p1, t);

    public static Vector3 CalculateCubicBezuerAngle(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        3 * CalculateCubicBezierPoint(t, p1 - p0, p2 - p1, p3 - p2);

    /// <summary>So many points on the way, the last one included, the first one not.</summary>
    public static Vector3[] GetBeizerList(int count, params ReadOnlySpan<Vector3> points)
    {
        Vector3[] way = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            // With a count of 4, t runs through 0.25, 0.5, 0.75 and 1.
            float t = (i + 1f) / count;
            // Other than three points are read as four, so fewer than three throw and a fifth is
            // ignored.
            way[i] = points.Length == 3 ? CalculateCubicBezierPoint(t, points[0], points[1], points[2])
                : CalculateCubicBezierPoint(t, points[0], points[1], points[2], points[3]);
        }

        return way;
    }
}
