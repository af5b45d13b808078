namespace Ravok.Game;

/// <summary>What is left of a unit, over its head. It shows with every change and hides when nothing more happens.</summary>
public sealed class HpBar : Component
{
    const float FillTime = 0.07f, HideTime = 3, Danger = 0.25f;
    const int Order = 4;

    static readonly Color Color_Offensive_Noraml = ColorUtil.ParseHexString("82DC3B"), Color_Defener = ColorUtil.ParseHexString("CC02FE"),
        Color_Offensive_Death = ColorUtil.ParseHexString("FF0A38");

    [Authored] public SpriteRenderer hpBg = null!, hpSprite = null!, shieldSprite = null!;

    /// <summary>Of the full bar.</summary>
    Vector2 full;
    float hideTimer;
    bool audoHide, offensive;
    Sequence? tween;

    /// <param name="shieldValue">A share of 1, as <paramref name="hpValue"/>.</param>
    /// <param name="offensive">Of an attacker.</param>
    public void Initialize(float shieldValue, float hpValue, bool offensive, bool audoHide)
    {
        this.offensive = offensive;
        this.audoHide = audoHide;
        hpSprite.Fill(full, hpValue);
        hpSprite.Color = offensive ? Color_Offensive_Noraml : Color_Defener;
        shieldSprite.Fill(full, shieldValue);
        shieldSprite.Object.Active = shieldValue > 0;
    }

    /// <inheritdoc cref="Initialize"/>
    public void SetHpValue(float shieldValue, float hpValue)
    {
        tween?.Kill();
        Object.Active = true;
        hideTimer = 0;
        if (offensive && hpValue < Danger) hpSprite.Color = Color_Offensive_Death;
        // Units may get their first shield when the bar is there already.
        if (shieldValue > 0) shieldSprite.Object.Active = true;
        tween = Tweens.Sequence();
        Run(shieldSprite, shieldValue);
        Run(hpSprite, hpValue);
    }

    /// <summary>Whatever the unit's layer: bars are never hidden by what stands before it.</summary>
    public void SetSortingLayer(int sortingOrder)
    {
        int order = sortingOrder + Order;
        foreach (SpriteRenderer part in new[] { hpBg, hpSprite, shieldSprite }) (part.SortingLayerName, part.SortingOrder) = ("Floating", order++);
    }

    public void Clear()
    {
        tween?.Kill();
        tween = null;
        hideTimer = 0;
        audoHide = offensive = false;
    }

    protected override void OnCreated() => full = hpSprite.Size;

    protected override void Update()
    {
        if (!audoHide) return;
        hideTimer += Clock.Delta;
        if (hideTimer >= HideTime) Object.Active = false;
    }

    void Run(SpriteRenderer fill, float share)
    {
        if (fill.Size.X != full.X * share) tween!.Append(Tweens.To(() => fill.Size.X / full.X, to => fill.Fill(full, to), share, FillTime));
    }
}
