/*
 * Converts vectors and number arrays value by value, and lets property setters report changes.
 * Nothing here keeps state; the array methods apply their single-value counterparts to each
 * element and return new arrays.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Between flat and spatial vectors, and into texts that lose nothing.</summary>
public static class VectorExtend
{
    public static Vector2 Vector3ToVector2(this Vector3 v) => new(v.X, v.Y);

    public static Vector3 Vector2ToVector3(this Vector2 v) => new(v, 0);

    public static Vector2[] ToVector2Array(this Vector3[] vectors) => Array.ConvertAll(vectors, Vector3ToVector2);

    public static Vector3[] ToVector3Array(this Vector2[] vectors) => Array.ConvertAll(vectors, Vector2ToVector3);

    /// <summary>
    /// Seven decimals with a point under any system language: (1, 0.5, 0) gives [1.0000000,
    /// 0.5000000, 0.0000000].
    /// </summary>
    public static string ToBetterString(this Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"[{v.X:F7}, {v.Y:F7}, {v.Z:F7}]");

    public static string ToBetterString(this Vector2 v) => string.Create(CultureInfo.InvariantCulture, $"[{v.X:F7}, {v.Y:F7}]");
}

public static class IntegerExtend
{
    public static int[] ToInt32Array(this ushort[] numbers) => Array.ConvertAll(numbers, Int16ToInt32);

    /// <summary>
    /// Widens an unsigned value, so 65535 stays 65535 and does not turn negative.
    /// </summary>
    public static int Int16ToInt32(this ushort number) => number;
}

/// <summary>For setters: stores a new value and tells whether it was new.</summary>
public static class SetPropertyUtilityExt
{
    public static bool SetColor(ref Color currentValue, Color newValue) => SetStruct(ref currentValue, newValue);

    public static bool SetStruct<T>(ref T currentValue, T newValue) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(currentValue, newValue)) return false;
        currentValue = newValue;
        return true;
    }

    /// <summary>
    /// Compares with Equals, which accepts null on either side; for an equal but different instance
    /// the old reference stays and the result is false.
    /// </summary>
    public static bool SetClass<T>(ref T? currentValue, T? newValue) where T : class
    {
        if (Equals(currentValue, newValue)) return false;
        currentValue = newValue;
        return true;
    }
}
