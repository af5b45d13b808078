namespace Ravok.Game;

/// <summary>A small card for a kind of creature, which gives nothing away before it is found.</summary>
public sealed class MuseumUI_TypeItem_Monster : MuseumUI_TypeItem
{
    const int TextNotFound = 219000003;

    protected override Vector2 iconSize => new(106);

    protected override void RefreshUI()
    {
        base.RefreshUI();
        lockText.Text = L10Mgr.GetText(TextNotFound);
    }
}
