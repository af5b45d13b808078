/*
 * Shows an arrow and its text over a sign, and keeps spare arrows in a pool. An owner gets an
 * arrow, shows it, hides it and then recycles it; hiding alone does not hand it back.
 */
namespace Ravok.Game;

/// <summary>An arrow with a few words over a sign of the board.</summary>
public sealed class NoviceGuide_Arrow : BindableComponent
{
    const float Height = 155, SignUnits = 100;

    [Authored] public WorldLabel tipText = null!;
    [Authored] public PuppetRenderer arrowAnime = null!;

    public void ShowNoviceGuideArrow(Transform tipTransform, string text)
    {
        // Parent first: the position and scale set next count from the sign.
        Transform.SetParent(tipTransform, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (new(0, Height, 0), new(SignUnits));
        tipText.Text = text;
        arrowAnime.Object.Active = true;
        arrowAnime.Puppet.Play(0, "idle", loop: true);
        arrowAnime.FadeTo(1, 5 * ComUtil.FT).From(0);
    }

    public void HideNoviceGuideArrow(Action? callback)
    {
        // Ends a fade that still runs, so it cannot go on after the arrow is hidden.
        Tweens.Kill(arrowAnime, complete: true);
        arrowAnime.Object.Active = false;
        callback?.Invoke();
    }
}

/// <summary>Keeps the arrows.</summary>
public static class PoolMgr_NoviceGuide_Arrow
{
    static readonly TemplatePool<NoviceGuide_Arrow> noviceGuide_ArrowPool = new(() => PoolMgr.PoolRoot);

    public static NoviceGuide_Arrow GetNoviceGuide_Arrow() => noviceGuide_ArrowPool.Get();

    public static void RecycleNoviceGuide_Arrow(NoviceGuide_Arrow arrow) => noviceGuide_ArrowPool.Recycle(arrow);

    public static void RecycleAllNoviceGuide_Arrow() => noviceGuide_ArrowPool.RecycleAll();
}
