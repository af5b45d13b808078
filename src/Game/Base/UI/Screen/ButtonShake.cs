/*
 * Animates the scale and rotation of the button's Image and keeps a light below it on meanwhile.
 * ShowTipAnim awaits DoShake up to four times in a row. StopTipAnim sets stopAnim, which ends that
 * loop, and puts picture and light back at once.
 */
namespace Ravok.Game;

/// <summary>Draws the eye to a button: it wobbles and swells a few times, with a light around it.</summary>
public sealed class ButtonShake : Component
{
    const int Times = 4;
    const float F = ComUtil.FT60;

    Image? image;
    Sequence? scaleAnimSeq, rotateAnimSeq;
    PuppetGraphic? lightEffectObj4Btn;
    bool stopAnim;

    /// <summary>Runs by itself; nobody needs to wait for it.</summary>
    public async Task ShowTipAnim()
    {
        stopAnim = false;
        Reset();
        ShowLight(true);
        for (int i = 0; i < Times && !stopAnim && this.Alive(); i++) await DoShake();
        if (!stopAnim) ShowLight(false);
    }

    public void StopTipAnim()
    {
        // Set before the sequences are killed, so that a loop resuming after them starts no
        // further shake.
        stopAnim = true;
        scaleAnimSeq?.Kill();
        rotateAnimSeq?.Kill();
        if (image != null) Tweens.Kill(image.Transform);
        Reset();
        ShowLight(false);
    }

    public Task DoShake()
    {
        // Not awaited, since the scaling sets the pace: the rotation takes 15+5+7+5+6 = 38 F, the
        // scaling 15+23+7 = 45 F and 0.25 more, so the turn is over before the next shake.
        DoRotateAnim().Forget();
        return DoScaleAnim();
    }

    public Task DoScaleAnim()
    {
        // Without an Image both tasks are complete at once, so ShowTipAnim runs through its rounds
        // without waiting and switches the light off.
        if (image == null) return Task.CompletedTask;
        scaleAnimSeq = Tweens.Sequence()
            .Append(image.Transform.ScaleTo(1.1f, 15 * F)).AppendInterval(23 * F)
            .Append(image.Transform.ScaleTo(1, 7 * F)).AppendInterval(0.25f);
        return scaleAnimSeq.Ended;
    }

    public Task DoRotateAnim()
    {
        if (image == null) return Task.CompletedTask;
        rotateAnimSeq = Tweens.Sequence().AppendInterval(15 * F)
            .Append(Turn(15, 5)).Append(Turn(-10, 7)).Append(Turn(10, 5)).Append(Turn(0, 6));
        return rotateAnimSeq.Ended;

        Tween Turn(float angle, int frames) => image.Transform.LocalRotateTo(new(0, 0, angle), frames * F);
    }

    protected override void OnCreated()
    {
        image = Get<Image>();
        lightEffectObj4Btn = Object.GetBelow<PuppetGraphic>();
        ShowLight(false);
    }

    void Reset()
    {
        if (!image.Alive()) return;
        image.Transform.LocalEuler = Vector3.Zero;
        image.Transform.LocalScale = Vector3.One;
    }

    void ShowLight(bool on)
    {
        if (lightEffectObj4Btn.Alive()) lightEffectObj4Btn.Object.Active = on;
    }
}
