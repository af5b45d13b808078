/*
 * Holds the two faces of a page and turns one into the other by narrowing them to nothing and
 * widening them again. Play starts the turn and the light but does not put the light out, so its
 * caller must call Stop in the end.
 */
namespace Ravok.Game;

/// <summary>Turns a page from its shadow to its picture, in a burst of light.</summary>
public sealed class MuseumUI_ObjectItemAnimation : BindableComponent
{
    const string Unlock = "unlock";
    const float TurnBegins = 0.2f, TurnHalf = 0.2f;

    [Authored] public MuseumUI_Face content = null!, lockOverlay = null!;
    [Authored] public WidgetRect faces = null!;
    [Authored] public PuppetGraphic light = null!, sparks = null!;

    Tween? turning;

    /// <summary>
    /// True from Play until Stop, thus also after the turn itself is done.
    /// </summary>
    public bool IsPlaying => sparks.Object.Active;

    public void Show(MapObjectTableData row)
    {
        content.Show(row);
        lockOverlay.Show(row);
    }

    public void ItemElementSetShown(bool isActive)
    {
        content.Object.Active = isActive;
        lockOverlay.Object.Active = !isActive;
    }

    /// <summary>Calls back when the picture comes into view.</summary>
    public void Play(Action revealed)
    {
        ItemElementSetShown(false);
        light.Object.Active = sparks.Object.Active = true;
        light.Puppet.Play(0, Unlock, false);
        sparks.Puppet.Play(0, Unlock, false);
        // Waits 0.2, narrows for 0.2, changes faces at width 0, when 0.4 have passed, and widens
        // until 0.6.
        turning = Tweens.Sequence().AppendInterval(TurnBegins).Append(faces.ScaleXTo(0, TurnHalf).SetEase(Ease.InSine))
            .AppendCallback(() => ItemElementSetShown(true)).AppendCallback(revealed).Append(faces.ScaleXTo(1, TurnHalf).SetEase(Ease.OutBack));
    }

    public void Stop()
    {
        // A killed turn leaves the faces narrowed, hence the reset of the scale. Which face shows
        // is left to the caller.
        turning?.Kill();
        faces.LocalScale = Vector3.One;
        light.Object.Active = sparks.Object.Active = false;
    }
}
