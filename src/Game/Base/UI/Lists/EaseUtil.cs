namespace Ravok.Game;

public enum EaseType
{
    Liner = 0,
    EaseInQuad = 1,
    EaseOutQuad = 2,
    EaseInOutQuad = 3,
    EaseInCubic = 4,
    EaseOutCubic = 5,
    EaseInOutCubic = 6,
    EaseInQuart = 7,
    EaseOutQuart = 8,
    EaseInOutQuart = 9,
    EaseInQuint = 10,
    EaseOutQuint = 11,
    EaseInOutQuint = 12,
    EaseInSine = 13,
    EaseOutSine = 14,
    EaseInOutSine = 15,
    EaseInExpo = 16,
    EaseOutExpo = 17,
    EaseInOutExpo = 18,
    EaseInCirc = 19,
    EaseOutCirc = 20,
    EaseInOutCirc = 21,
}

/// <summary>Penner's curves.</summary>
public static class EaseUtil
{
    /// <summary>Each kind has three members in a row: slow at the start, at the end, at both.</summary>
    const int Shapes = 3;

    /// <summary>The value after a time on the way from a beginning through a change. 0 for no known curve.</summary>
    public static float EasingMethod(float currentTime, float beginValue, float changeValue, float duration, EaseType easeType)
    {
        float t = currentTime / duration;
        if (easeType == EaseType.Liner) return changeValue * t + beginValue;
        if (easeType is < EaseType.Liner or > EaseType.EaseInOutCirc) return 0;
        int curve = ((int)easeType - 1) / Shapes;
        float share = (((int)easeType - 1) % Shapes) switch
        {
            0 => In(curve, t),
            1 => 1 - In(curve, 1 - t),
            _ => t < 0.5f ? In(curve, 2 * t) / 2 : 1 - In(curve, 2 - 2 * t) / 2,
        };
        return beginValue + changeValue * share;
    }

    static float In(int curve, float t) => curve switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => t * t * t * t * t,
        4 => 1 - MathF.Cos(t * MathF.PI / 2),
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        _ => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
    };
}
