namespace Ravok.Game;

/// <summary>While the player holds a part of a miracle that he has never had: what becomes of three of them.</summary>
public sealed class SecondaryMiracleTip : BindableComponent
{
    const float FadeTime = 0.3f;
    const int TextMergeThree = 221000029, TextToBuild = 221000030, TextNewMiracle = 221000031;

    [Authored] public WidgetGroup canvasGroup = null!;
    [Authored] public Label firstText = null!, secondText = null!, thirdText = null!;
    [Authored] public Image secondaryMiracle = null!, miracle = null!;

    Tween? fade;

    /// <param name="id">Of the part; the miracle is the next level.</param>
    public void Show(int id)
    {
        firstText.SetText(TextMergeThree);
        secondText.SetText(TextToBuild);
        thirdText.SetText(TextNewMiracle);
        fade?.Kill();
        canvasGroup.Alpha = 1;
        secondaryMiracle.Sprite = SpriteAtlasUtil.GetMapObjectSprite(id);
        miracle.Sprite = SpriteAtlasUtil.GetMapObjectSprite(id + 1);
    }

    public void Hide(Action callback) => fade = canvasGroup.FadeTo(0, FadeTime).OnComplete(callback);
}

/// <summary>Keeps the tips that no drag shows.</summary>
public static class PoolMgr_SecondaryMiracleTip
{
    static readonly TemplatePool<SecondaryMiracleTip> tips = new(() => PoolMgr.PoolRoot);

    /// <summary>Null where there is no main screen to show it on.</summary>
    public static SecondaryMiracleTip? ShowTip(int id)
    {
        if (UIMgr.GetUI<BaseCampUICtrl>(true) is not { } screen) return null;
        SecondaryMiracleTip tip = tips.Get();
        tip.Transform.SetParent(screen.Transform, keepWorld: false);
        tip.Transform.LocalPosition = default;
        tip.Show(id);
        return tip;
    }

    public static void RecycleTip(SecondaryMiracleTip tip) => tips.Recycle(tip);
}
