namespace Ravok.Game;

/// <summary>The picture and the notices behind a loading screen: each shape of screen has a picture of its own.</summary>
public sealed class LoadingUIAnimationComponent : BindableComponent
{
    const float Tolerance = 0.01f, Iphone = 1334f / 750, IphoneX = 1624f / 750, Ipad = 1334f / 1002;

    [Authored] public SceneObject other = null!, ipad = null!, iphone = null!, iphoneX = null!;
    [Authored] public Label text_1 = null!, text_2 = null!, text_3 = null!, text_4 = null!;

    protected override void OnCreated()
    {
        string[] notices = GameConfig.Config.loadingNotices;
        Label[] lines = [text_2, text_3, text_4];
        for (int i = 0; i < lines.Length; i++) lines[i].Text = i < notices.Length ? notices[i] : "";
        Update();
    }

    /// <summary>The window may be pulled into another shape at any time.</summary>
    protected override void Update()
    {
        float ratio = (float)Platform.ScreenWidth / Platform.ScreenHeight;
        SceneObject shown = IsNear(ratio, Iphone) ? iphone : IsNear(ratio, IphoneX) ? iphoneX : IsNear(ratio, Ipad) ? ipad : other;
        foreach (SceneObject picture in (ReadOnlySpan<SceneObject>)[other, ipad, iphone, iphoneX]) picture.Active = picture == shown;
    }

    /// <summary>The language may have changed since the last loading.</summary>
    protected override void OnEnabled() => text_1.Text = Literal.Of("抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。  适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。");

    static bool IsNear(float ratio, float shape) => MathF.Abs(shape - ratio) < Tolerance;
}
