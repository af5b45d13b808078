namespace Ravok.Game;

// The line that answers whatever a player tries, and what a new level brings.
public sealed partial class AnimMgr
{
    static readonly TemplatePool<LevelUpTip> levelUpTipPool = new(() => PoolMgr.TipCanvas);

    static ThirdLevelTip? thirdLevelTip;

    /// <summary>Takes the place of the one before and fades by itself.</summary>
    public static void ShowThirdLevelTip(string des)
    {
        if (!thirdLevelTip.Alive())
        {
            if (ResMgr.Load<ThirdLevelTip>(nameof(ThirdLevelTip)) is not { } template) return;
            thirdLevelTip = Scenes.Clone(template, UIMgr.UIRoot);
            thirdLevelTip.Object.Get<Canvas>()!.Camera = UIMgr.UICamera;
        }

        thirdLevelTip.Show(des);
    }

    public static void HideAllThirdLevelTip()
    {
        if (thirdLevelTip.Alive()) thirdLevelTip.Clear();
    }

    /// <summary>Takes the place of the one before.</summary>
    public static void ShowLevelUpTip(int oldLevel, int nowLevel)
    {
        ClearLevelUpTips();
        LevelUpTip tip = levelUpTipPool.Get();
        (tip.oldLevel, tip.nowLevel) = (oldLevel, nowLevel);
        tip.Init(null, ClearLevelUpTips);
    }

    static void ClearLevelUpTips()
    {
        foreach (LevelUpTip tip in levelUpTipPool.Shown) tip.Clear();
        levelUpTipPool.RecycleAll();
    }

    /// <summary>The action points of the new level fly to their bar.</summary>
    static void EventOnLevelChangedOnceHandler(int upLevel)
    {
        int level = PlayerModel.GameData.Level;
        ShowLevelUpTip(level - upLevel, level);
        foreach (Article article in TableDataMgr.GetSingleRoleLevelTableData(level)?.reward ?? [])
        {
            if (article.id != (int)Data.Variable.Ap) continue;
            Log.Info($"升级到{level}级，获得的体力奖励为：{article.count}");
            PlayUIToUISuppliesTipFlyAnim(new(article.id, article.count), PoolMgr.TipCanvas.Position, false);
        }
    }
}
