using System.Globalization;

namespace Ravok.Game;

/// <summary>Between the board's places and those on a canvas.</summary>
public static class UIUtil
{
    public static Vector2 WorldToCanvasPosition(WidgetRect canvasTransform, Camera camera, Vector3 position) =>
        ComUtil.WorldToCanvasPosition(canvasTransform, camera, position);

    public static Vector3 CanvasToWorldPosition(WidgetRect canvasTransform, Camera camera, Vector2 anchoredPosition) =>
        ComUtil.CanvasToWorldPosition(canvasTransform, camera, anchoredPosition);

    /// <summary>The widget hangs on the point that its sprite hangs on.</summary>
    public static void ApplyTexturePivotToImage(Image image)
    {
        if (image.Sprite.Alive()) image.Rect.Pivot = image.Sprite.Pivot * image.Sprite.Size / image.Rect.Size;
    }

    /// <summary>Thousands from 1001 on: "1.0K".</summary>
    public static void ToText(this Label label, int mount) =>
        label.Text = mount > 1000 ? (mount / 1000f).ToString("0.0", CultureInfo.InvariantCulture) + "K" : mount.ToString(CultureInfo.InvariantCulture);
}
