namespace Ravok.Game;

/// <summary>A supply that is short, and by how much.</summary>
public sealed class SuppliesReplenishItem : BindableComponent
{
    [Authored] public Image imgIcon = null!;
    [Authored] public Label textCount = null!;

    public void init(Article lackArticle)
    {
        imgIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(lackArticle.id, false);
        textCount.Text = $"{lackArticle.count - ComUtil.GetSuppliesValue((Data.Variable)lackArticle.id)}";
    }
}
