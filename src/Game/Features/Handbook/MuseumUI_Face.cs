namespace Ravok.Game;

/// <summary>One side of a page: the object itself, or its shadow with what finding it will bring.</summary>
public sealed class MuseumUI_Face : BindableComponent
{
    static readonly Vector2 iconSize = new(150);

    [Authored] public Image icon = null!;
    [Authored] public Label nameText = null!, levelText = null!;

    /// <summary>Only on the side of what was found.</summary>
    [Authored] public Image? rarity;

    /// <inheritdoc cref="rarity"/>
    [Authored] public Label? desText;

    /// <summary>Only on the side of what is still to be found; each amount stands in its own line.</summary>
    [Authored] public Label? expText, diamondText, apText;

    public void Show(MapObjectTableData row)
    {
        icon.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(row.id), iconSize);
        nameText.SetText(row.name);
        levelText.SetText(RewardLooks.TextLevel, row.level);
        desText?.SetText(row.describe);
        rarity?.Sprite = SpriteAtlasUtil.GetObjectRarity(row.rarity);
        ShowAmount(expText, row.handBookExp);
        ShowAmount(diamondText, GiftOf(Data.Variable.Diamond));
        ShowAmount(apText, GiftOf(Data.Variable.Ap));

        int GiftOf(Data.Variable kind) => row.handBookEnergy?.Where(gift => gift.id == (int)kind).Sum(gift => gift.count) ?? 0;
    }

    static void ShowAmount(Label? label, int amount)
    {
        if (label is null) return;
        label.Text = $"x{ComUtil.ConvertIntToString_K(amount)}";
        label.Transform.Parent!.Object.Active = amount > 0;
    }
}
