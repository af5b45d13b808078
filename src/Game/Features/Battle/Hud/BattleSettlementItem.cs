namespace Ravok.Game;

/// <summary>A reward of the result: its picture and how many.</summary>
public sealed class BattleSettlementItem : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label count = null!;
    [Authored] public WidgetGroup canvas = null!;

    /// <summary>The light behind it.</summary>
    [Authored] public PuppetGraphic skeleton = null!;

    public void RefreshUI(Article article) => (icon.Sprite, count.Text) = (SpriteAtlasUtil.GetObjectIcon(article.id, showAvatar: false), $"{article.count}");
}
