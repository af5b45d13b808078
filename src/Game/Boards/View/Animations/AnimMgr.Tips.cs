using System.Globalization;

namespace Ravok.Game;

// The line that answers whatever a player tries, longer and lighter words, and what a new level brings.
public sealed partial class AnimMgr
{
    const int MapTipSize = 60, SecondLevelTipHeight = -100;

    /// <summary>Seconds from the merge of eggs until the player has seen who was in them.</summary>
    public const float NewbornTime = 3;

    static readonly TemplatePool<LevelUpTip> levelUpTipPool = new(() => PoolMgr.TipCanvas);
    static readonly TemplatePool<SecondLevelTip> secondLevelTipPool = new(() => PoolMgr.TipCanvas);
    static readonly TemplatePool<FirstLevelTip> firstLevelTipPool = new(() => PoolMgr.FloatingCanvas);

    static ThirdLevelTip? thirdLevelTip;

    /// <summary>A developer looks at the game without its comments.</summary>
    public static bool IsHideThirdLevelTip => DebugUI_VisualBranchInterface.isHideTipText;

    /// <summary>Takes the place of the one before and fades by itself.</summary>
    public static void ShowThirdLevelTip(string des) => ShowThirdLevelTip(des, 1);

    /// <summary>Without its plate, so that what has just been put somewhere stays in view.</summary>
    /// <param name="postion">Where that is. The words stay in the middle, where they are looked for.</param>
    public static void ShowThirdLevelTip(string des, Vector3 postion) => ShowThirdLevelTip(des, 2);

    static void ShowThirdLevelTip(string des, int type)
    {
        if (IsHideThirdLevelTip) return;
        if (!thirdLevelTip.Alive())
        {
            if (ResMgr.Load<ThirdLevelTip>(nameof(ThirdLevelTip)) is not { } template) return;
            thirdLevelTip = Scenes.Clone(template, UIMgr.UIRoot);
            thirdLevelTip.Object.Get<Canvas>()!.Camera = UIMgr.UICamera;
        }

        thirdLevelTip.Show(des, type);
    }

    /// <inheritdoc cref="ThirdLevelTip.KeepOff"/>
    public static void KeepThirdLevelTipOff(WidgetRect widget)
    {
        if (thirdLevelTip.Alive()) thirdLevelTip.KeepOff(widget);
    }

    public static void HideAllThirdLevelTip()
    {
        if (thirdLevelTip.Alive()) RecycleThirdLevelTip(thirdLevelTip);
    }

    public static void RecycleThirdLevelTip(ThirdLevelTip tip) => tip.Clear();

    /// <summary>A message that stays for six seconds, below the middle of the screen.</summary>
    public static void ShowSecondLevelTip(string des)
    {
        SecondLevelTip tip = secondLevelTipPool.Get();
        tip.Object.Rect.AnchoredPosition = new(0, SecondLevelTipHeight);
        tip.Refresh(des, () => RecycleSecondLevelTip(tip));
    }

    public static void RecycleSecondLevelTip(SecondLevelTip tip)
    {
        tip.Clear();
        secondLevelTipPool.Recycle(tip);
    }

    /// <summary>Words that rise from an object and fade.</summary>
    public static void ShowFirstLevelTipFromMap(MapObject mapobject, string content)
    {
        FirstLevelTip tip = firstLevelTipPool.Get();
        tip.Transform.Position = mapobject.EntityTransform.Position;
        tip.ShowText(content, MapTipSize, Color.Yellow);
        PlayFirstLevelTipAnimation(tip, () => firstLevelTipPool.Recycle(tip));
    }

    public static Sequence PlayFirstLevelTipAnimation(FirstLevelTip tip, Action? callback)
    {
        Label words = tip.content;
        words.Rect.AnchoredPosition = default;
        words.Transform.LocalScale = new(0.35f);
        words.Alpha = 0.35f;
        Sequence rise = Tweens.Sequence()
            .Append(words.Transform.ScaleTo(1, 0.35f)).Join(words.Rect.AnchorPosYTo(40, 0.35f).SetEase(Ease.Linear)).Join(words.FadeTo(1, 0.35f))
            .Append(words.Rect.AnchorPosYTo(60, 0.35f).SetEase(Ease.Linear))
            .Append(words.Rect.AnchorPosYTo(80, 1).SetEase(Ease.Linear)).Join(words.FadeTo(0, 1));
        rise.SetTarget(tip).OnComplete(callback);
        return rise;
    }

    /// <summary>The label counts from one number to another.</summary>
    public static Tween PlayNumberAnimation(Label text, int start, int end, float time)
    {
        int shown = start;
        return Tweens.To(() => shown, value => text.Text = (shown = value).ToString(CultureInfo.InvariantCulture), end, time);
    }

    /// <summary>Takes the place of the one before.</summary>
    public static void ShowLevelUpTip(int oldLevel, int nowLevel, float wait = 0)
    {
        ClearLevelUpTips();
        LevelUpTip tip = levelUpTipPool.Get();
        (tip.oldLevel, tip.nowLevel) = (oldLevel, nowLevel);
        tip.Init(null, () => RecycleLevelUpTip(tip), wait);
    }

    public static void RecycleLevelUpTip(LevelUpTip tip)
    {
        tip.Clear();
        levelUpTipPool.Recycle(tip);
    }

    static void ClearTips()
    {
        HideAllThirdLevelTip();
        ClearLevelUpTips();
        foreach (SecondLevelTip tip in secondLevelTipPool.Shown) tip.Clear();
        secondLevelTipPool.RecycleAll();
        foreach (FirstLevelTip tip in firstLevelTipPool.Shown) Tweens.Kill(tip);
        firstLevelTipPool.RecycleAll();
    }

    static void ClearLevelUpTips()
    {
        foreach (LevelUpTip tip in levelUpTipPool.Shown) tip.Clear();
        levelUpTipPool.RecycleAll();
    }

    static void EventOnLevelChangedOnceHandler(int upLevel)
    {
        int level = PlayerModel.GameData.Level;
        // Its star would cover whoever hatches just now.
        ShowLevelUpTip(level - upLevel, level, MapMgr.onceMergeRecordList.Exists(static merge => merge.IsHatching) ? NewbornTime : 0);
        ShowApChangeAnimByLvChange();
    }

    /// <summary>The action points of the new level fly to their bar.</summary>
    public static void ShowApChangeAnimByLvChange()
    {
        int level = PlayerModel.GameData.Level;
        foreach (Article article in TableDataMgr.GetSingleRoleLevelTableData(level)?.reward ?? [])
        {
            if (article.id != (int)Data.Variable.Ap) continue;
            Log.Info($"升级到{level}级，获得的体力奖励为：{article.count}");
            PlayUIToUISuppliesTipFlyAnim(new(article.id, article.count), PoolMgr.TipCanvas.Position, false);
        }
    }
}
