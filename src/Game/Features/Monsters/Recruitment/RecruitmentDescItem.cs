namespace Ravok.Game;

/// <summary>One price in the table of the recruitment's rules.</summary>
public sealed class RecruitmentDescItem : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label textCount = null!;

    public void SetNormalCellText(string text, int supplyId)
    {
        icon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(supplyId);
        textCount.Text = text;
    }
}
