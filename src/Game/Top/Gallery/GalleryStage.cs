/*
 * Keeps a puppet playing clip after clip and a comet circling without end.
 */
using System.Numerics;

namespace Ravok.Game;

static class GalleryStage
{
    public static void Fill(SceneObject stage)
    {
        Puppet sprout = stage.Child("sprout")!.Get<PuppetRenderer>()!.Puppet;
        string[] clips = ["idle", "idle", "attack", "move", "move"];
        int next = 0;
        // Clips are not looped, so that each one completes and starts the next.
        sprout.Complete += _ => sprout.Play(0, clips[next++ % clips.Length], loop: false);
        sprout.Play(0, "idle", loop: false);
        stage.Child("golden")!.Get<PuppetRenderer>()!.TintOverride = new(1, 0.86f, 0.45f);

        Transform comet = stage.Child("comet")!.Transform;
        Vector3 middle = comet.LocalPosition;
        float turn = 0;
        // A full turn of Tau ends where it began, so the loop has no jump.
        Tweens.To(() => turn, t => comet.LocalPosition = middle + new Vector3(MathF.Cos(turn = t) * 1.1f, MathF.Sin(t) * 0.5f, 0), MathF.Tau, 2)
            .SetEase(Ease.Linear).SetLoops(-1);
    }
}
