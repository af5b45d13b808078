/*
 * Starts tweens on widgets, renderers, the camera and sounds. Each method only picks a getter, a
 * setter and an end value and hands them to Number, Point or Shade in the other half of this
 * class, which build the tween, set its Target and pass it to Run. The lambdas are static and
 * receive the object as an argument, so they capture nothing. Target is the object the method was
 * called on, which matters when searching for tweens by target.
 */
using System.Numerics;

namespace Ravok.Engine;

public static partial class Tweens
{
    public static Tween AnchorPosTo(this WidgetRect r, Vector2 position, float seconds) =>
        Point(r, static r => r.AnchoredPosition, static (r, v) => r.AnchoredPosition = v, position, seconds);

    /// <summary>
    /// The setter reads the present position at each step and replaces X alone, so this can run
    /// beside AnchorPosYTo. Beside AnchorPosTo it cannot, as that writes both axes.
    /// </summary>
    public static Tween AnchorPosXTo(this WidgetRect r, float x, float seconds) =>
        Number(r, static r => r.AnchoredPosition.X, static (r, x) => r.AnchoredPosition = r.AnchoredPosition with { X = x }, x, seconds);

    public static Tween AnchorPosYTo(this WidgetRect r, float y, float seconds) =>
        Number(r, static r => r.AnchoredPosition.Y, static (r, y) => r.AnchoredPosition = r.AnchoredPosition with { Y = y }, y, seconds);

    public static Tween SizeTo(this WidgetRect r, Vector2 size, float seconds) =>
        Point(r, static r => r.SizeDelta, static (r, v) => r.SizeDelta = v, size, seconds);

    public static Tween ColorTo(this Graphic g, Color color, float seconds) => Shade(g, static g => g.Color, static (g, c) => g.Color = c, color, seconds);

    public static Tween FadeTo(this Graphic g, float alpha, float seconds) => Number(g, static g => g.Alpha, static (g, a) => g.Alpha = a, alpha, seconds);

    public static Tween FadeTo(this WidgetGroup g, float alpha, float seconds) => Number(g, static g => g.Alpha, static (g, a) => g.Alpha = a, alpha, seconds);

    /// <summary>
    /// Writes all four channels, alpha included, so a FadeTo on the same renderer at the same time
    /// would be overwritten or overwrite it.
    /// </summary>
    public static Tween ColorTo(this SpriteRenderer r, Color color, float seconds) =>
        Shade(r, static r => r.Color, static (r, c) => r.Color = c, color, seconds);

    /// <summary>
    /// Takes red, green and blue from the present colour at each step, so a colour set meanwhile is
    /// kept.
    /// </summary>
    public static Tween FadeTo(this SpriteRenderer r, float alpha, float seconds) =>
        Number(r, static r => r.Color.A, static (r, a) => r.Color = r.Color.WithAlpha(a), alpha, seconds);

    /// <summary>
    /// The tint belongs to the puppet, but Target is the renderer; searches by target have to name
    /// the renderer.
    /// </summary>
    public static Tween FadeTo(this PuppetRenderer r, float alpha, float seconds) =>
        Number(r, static r => r.Puppet.Tint.A, static (r, a) => r.Puppet.Tint = r.Puppet.Tint.WithAlpha(a), alpha, seconds);

    public static Tween FadeTo(this WorldLabel l, float alpha, float seconds) =>
        Number(l, static l => l.Color.A, static (l, a) => l.Color = l.Color.WithAlpha(a), alpha, seconds);

    public static Tween FillTo(this Image i, float amount, float seconds) =>
        Number(i, static i => i.FillAmount, static (i, a) => i.FillAmount = a, amount, seconds);

    public static Tween ScrollTo(this ScrollView v, Vector2 normalized, float seconds) =>
        Point(v, static v => v.NormalizedPosition, static (v, p) => v.NormalizedPosition = p, normalized, seconds);

    public static Tween HalfHeightTo(this Camera c, float halfHeight, float seconds) =>
        Number(c, static c => c.HalfHeight, static (c, h) => c.HalfHeight = h, halfHeight, seconds);

    public static Tween VolumeTo(this SoundSource s, float volume, float seconds) =>
        Number(s, static s => s.Volume, static (s, v) => s.Volume = v, volume, seconds);
}
