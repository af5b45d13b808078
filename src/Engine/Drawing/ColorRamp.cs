/*
 * Blends colours between stops, which must stand in ascending order of time. Before the first and
 * after the last stop the end colours hold, and without stops all parts are 1.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>Colours along a span from 0 to 1, mixed between its stops.</summary>
public sealed class ColorRamp(params (float Time, Color Color)[] stops)
{
    public Color At(float time) => Color.Of(PartsAt(time));

    internal Vector4 PartsAt(float time)
    {
        if (stops.Length == 0) return Vector4.One;
        if (time <= stops[0].Time) return stops[0].Color.Parts;
        for (int i = 1; i < stops.Length; i++)
        {
            if (time > stops[i].Time) continue;
            float span = stops[i].Time - stops[i - 1].Time;
            // Between stops at 0.2 and 0.6, a time of 0.3 mixes a quarter of the way.
            return span <= 0 ? stops[i].Color.Parts : Vector4.Lerp(stops[i - 1].Color.Parts, stops[i].Color.Parts, (time - stops[i - 1].Time) / span);
        }
        return stops[^1].Color.Parts;
    }
}
