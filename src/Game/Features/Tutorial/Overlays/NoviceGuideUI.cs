namespace Ravok.Game;

/// <summary>One piece of a step's overlay.</summary>
public class NoviceGuideUI : BindableComponent
{
    /// <summary>The step that it shows.</summary>
    public int guide;

    /// <summary>The player sees it.</summary>
    public bool IsSeen => ActiveAndEnabled && Object.GetAbove<GuideOverlay>() is { IsUp: true };

    protected GuideOverlay Overlay => Object.GetAbove<GuideOverlay>()!;

    protected NoviceGuideSingleData Step => NoviceGuideSystem.BaseInstance.GetGuide(guide)!;

    public virtual void Show(int guide) => this.guide = guide;

    public virtual void Hide() => Object.Active = false;

    public virtual void Close() => Object.Active = false;

    /// <summary>It comes into view: when the step begins, and again after every window that was in front.</summary>
    public virtual void Enter() { }

    /// <summary>Once a frame, from the middle of the screen: what may be touched, what is lit, and the whole.</summary>
    public virtual void Place(Rect hole, Rect lit, Rect screen) { }

    protected void Cover(Rect area)
    {
        Rect.AnchoredPosition = area.Center;
        Rect.SetSize(area.Size);
    }
}

/// <summary>The hand that taps. At the right and the lower edge it comes from the other side, but rather loses its cuff than cover what stands above.</summary>
public sealed class NoviceGuideUI_Hand : NoviceGuideUI
{
    const float Reach = 120, Fingers = 40, OffCentre = 0.2f, MostOff = 40;

    static readonly Vector2 size = new(75, 100);

    /// <summary>What it covers.</summary>
    public static Rect Area(Rect hole, Rect screen, bool isOnBoard)
    {
        (Vector2 tip, Vector2 side) = Point(hole, screen, isOnBoard);
        return new(side.X > 0 ? tip.X : tip.X - size.X, side.Y > 0 ? tip.Y - size.Y : tip.Y, size.X, size.Y);
    }

    public override void Place(Rect hole, Rect lit, Rect screen)
    {
        (Rect.AnchoredPosition, Vector2 side) = Point(hole, screen, Overlay.IsOnBoard);
        Transform.LocalScale = new(side, 1);
    }

    static (Vector2 Tip, Vector2 Side) Point(Rect hole, Rect screen, bool isOnBoard)
    {
        Vector2 side = new(hole.Center.X + Reach > screen.XMax ? -1 : 1, hole.Center.Y - Fingers < screen.Y ? -1 : 1);
        // On a button the finger keeps off the words; on the board only the middle is sure to be hit.
        Vector2 off = isOnBoard ? default : Vector2.Min(hole.Size * OffCentre, new(MostOff));
        // At the lower edge it reaches up, to be seen; on a card, to leave its foot to the price.
        if (!isOnBoard && hole.Height > 2 * size.Y) off.Y = -size.Y / 2;
        else if (side.Y > 0 && hole.Center.Y - size.Y < screen.Y) off.Y = -off.Y;
        return (hole.Center + new Vector2(off.X, -off.Y) * side, side);
    }
}

/// <summary>A word of welcome, whatever the step says.</summary>
public sealed class NoviceGuideUI_15020 : NoviceGuideUI
{
    const int TextWelcome = 227000104;

    [Authored] public Label describe = null!;

    public override void Show(int guide)
    {
        base.Show(guide);
        describe.SetText(TextWelcome);
    }
}

/// <summary>A bobbing arrow above its target, with a few words beside it.</summary>
public class NoviceGuideUI_Arrow2 : NoviceGuideUI
{
    const float BesideTheArrow = 36;

    [Authored] public Label tipText = null!;
    [Authored] public WidgetRect plate = null!;
    [Authored] public PuppetGraphic arrowAnime = null!;

    public override void Show(int guide)
    {
        base.Show(guide);
        tipText.SetText(Step.describe);
        arrowAnime.Puppet.Play(0, "idle", loop: true);
    }

    public override void Place(Rect hole, Rect lit, Rect screen)
    {
        Rect.AnchoredPosition = new(lit.Center.X, lit.YMax);
        bool right = lit.Center.X < screen.Center.X;
        plate.Pivot = new(right ? 0 : 1, 0.5f);
        plate.AnchoredPosition = plate.AnchoredPosition with { X = right ? BesideTheArrow : -BesideTheArrow };
    }
}

/// <summary>The same arrow, fading in and out.</summary>
public sealed class NoviceGuideUI_Arrow1 : NoviceGuideUI_Arrow2
{
    const float FadeTime = 5 * ComUtil.FT;

    [Authored] public WidgetGroup canvasGroup = null!;

    public override void Enter()
    {
        Tweens.Kill(canvasGroup);
        canvasGroup.Alpha = 0;
        canvasGroup.FadeTo(1, FadeTime);
    }

    public override void Hide() => canvasGroup.FadeTo(0, FadeTime).OnComplete(base.Hide);

    public override void Show(int guide)
    {
        Tweens.Kill(canvasGroup);
        base.Show(guide);
    }
}
