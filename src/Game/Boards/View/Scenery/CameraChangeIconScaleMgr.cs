/*
 * Transforms in a shared list take their local scale from the map camera's half height, once when
 * they are added and again in Update whenever that scale has changed.
 */
namespace Ravok.Game;

/// <summary>Keeps marks on the board readable from afar: they grow as the camera zooms out.</summary>
public sealed class CameraChangeIconScaleMgr : Component
{
    const float StandardZoom = 6.5f, Largest = 1.4f;

    static readonly List<Transform> allList = [];

    float shownScale;

    static CameraChangeIconScaleMgr() => StaticState.OnReset(allList.Clear);

    public static void AddTransform(Transform placement)
    {
        if (allList.Contains(placement)) return;
        allList.Add(placement);
        placement.LocalScale = new(Scale);
    }

    /// <summary>
    /// It keeps the scale it had last.
    /// </summary>
    public static void RemoveTransform(Transform placement) => allList.Remove(placement);

    protected override void Update()
    {
        if (Scale == shownScale) return;
        shownScale = Scale;
        foreach (Transform placement in allList) placement.LocalScale = new(shownScale);
    }

    /// <summary>
    /// Half heights up to 6.5 give 1, 7.8 gives 1.2, and from 9.1 on it stays at 1.4.
    /// </summary>
    static float Scale => Math.Clamp(ScreenGestureTool.Instance.MapCamera.HalfHeight / StandardZoom, 1, Largest);
}
