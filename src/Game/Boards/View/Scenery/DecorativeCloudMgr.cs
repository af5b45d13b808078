namespace Ravok.Game;

/// <summary>Clouds that make room for what lies between them: the closer the camera, the further apart they drift.</summary>
public sealed class DecorativeCloudMgr : Component
{
    const float FarZoom = 18, Haste = 25;

    /// <summary>Where each cloud stands as seen from afar.</summary>
    static readonly Dictionary<MapObject, Vector3> cloudDic = [];

    [Authored] public float scaleValue = 1;

    static DecorativeCloudMgr() => StaticState.OnReset(cloudDic.Clear);

    public static void SetVector3(MapObject cloud, Vector3 place) => cloudDic[cloud] = place;

    protected override void Update()
    {
        float apart = scaleValue * MathF.Max(FarZoom / ScreenGestureTool.Instance.MapCamera.HalfHeight, 1);
        float share = Math.Clamp(Clock.Delta * Haste, 0, 1);
        foreach ((MapObject cloud, Vector3 place) in cloudDic)
            cloud.Transform.LocalPosition = Vectors.Lerp(cloud.Transform.LocalPosition, new(place.X * apart, place.Y * apart, 0), share);
    }
}
