namespace Ravok.Game;

/// <summary>Marks a cell where no attacker may be set down; marks side by side join into one area.</summary>
public sealed class BattleIgnoreOutline : BindableComponent
{
    const int All = (1 << CustomRuleTile.NeighborCount) - 1;

    /// <summary>Which cells belong to the area: this one, then those around it in the order of a tile's masks.</summary>
    readonly List<bool> orderedList = new(CustomRuleTile.NeighborCount);

    CustomRuleTile customRuleTile = null!;
    int hideTimer;

    /// <summary>Draws the borders that the cell has.</summary>
    public void ShowSelf(Point target)
    {
        GetNearTitle(target.x, target.y);
        int exist = 0;
        for (int i = 0; i < orderedList.Count; i++)
            if (orderedList[i]) exist |= 1 << i;
        int same = orderedList[0] ? exist : 0;
        customRuleTile.Refresh(same, All & ~same, exist, All & ~exist, false);
    }

    public void GetNearTitle(int x, int y)
    {
        orderedList.Clear();
        foreach (Point cell in new Point(x, y).Surrounded8AndSelfList) orderedList.Add(MapMgr.battleIgnoreGridList.Contains(cell));
    }

    /// <summary>Hides it after so many seconds, unless it has been given back by then.</summary>
    public void DelayHide(float delayTime)
    {
        TimerMgr.Close(hideTimer);
        hideTimer = TimerMgr.StartTimerWithTimeInterval(delayTime, _ => Object.Active = false, compensation: true);
    }

    public void SetAlpha(float alpha)
    {
        foreach (TilingRule rule in customRuleTile.m_TilingRules) rule.m_SpriteView!.Color = Color.White with { A = alpha };
    }

    protected override void OnCreated() => customRuleTile = Object.Get<CustomRuleTile>()!;

    protected override void OnDisabled()
    {
        TimerMgr.Close(hideTimer);
        hideTimer = 0;
    }
}

/// <summary>Hands out the marks of cells where no attacker may be set down.</summary>
public static class PoolMgr_BattleIgnoreOutline
{
    const float Faint = 0.4f, FlashTime = 0.1f;

    static readonly TemplatePool<BattleIgnoreOutline> battleIgnoreOutlineList = new(() => PoolMgr.PoolRoot);
    static Tween? flashing;

    static PoolMgr_BattleIgnoreOutline() => StaticState.OnReset(() => flashing = null);

    public static BattleIgnoreOutline GetBattleIgnoreOutline() => battleIgnoreOutlineList.Get();

    public static void RecycleOneBattleIgnoreOutline(BattleIgnoreOutline outline) => battleIgnoreOutlineList.Recycle(outline);

    public static void RecycleAllBattleIgnoreOutline() => battleIgnoreOutlineList.RecycleAll();

    /// <summary>The player has tried it all the same.</summary>
    public static void PlayFlashingAnimation()
    {
        flashing?.Kill();
        float alpha = 1;
        flashing = Tweens.Sequence().Append(To(Faint)).Append(To(1)).Append(To(Faint)).Append(To(1));

        Tween To(float value) => Tweens.To(() => alpha, shown => RefreshSpriteColoe(alpha = shown), value, FlashTime);
    }

    public static void RefreshSpriteColoe(float value)
    {
        foreach (BattleIgnoreOutline outline in battleIgnoreOutlineList.Shown) outline.SetAlpha(value);
    }
}
