/*
 * Draws one line of chest contents: a caption with the count, and a cell with icon and odds for
 * each possible item. RefreshItem can be called again with other data, so it sets everything anew
 * and reuses the cells cloned for earlier data. Each cell is filled by TreasureChestOutputItem,
 * which also picks the special background for extra output.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>A line of the chest's window.</summary>
public sealed class TreasureChestItem : BindableComponent
{
    const int TextCommon = 221000035, TextExtra = 221000036;
    static readonly Color common = new(0xF0 / 255f, 0xE2 / 255f, 0xCD / 255f), extra = new(1, 0xD9 / 255f, 0x79 / 255f);

    [Authored] public Image bgImage = null!;
    [Authored] public Label commonText = null!, extraText = null!;
    [Authored] public Transform outputParent = null!;
    [Authored] public TreasureChestOutputItem outputItem = null!;

    readonly List<TreasureChestOutputItem> views = [];

    public void RefreshItem(TreasureChestOutputData data)
    {
        Object.Rect.SetHeight(data.itemHeight);
        bgImage.Color = data.isExtraOutput ? extra : common;
        commonText.Object.Active = !data.isExtraOutput;
        extraText.Object.Active = data.isExtraOutput;
        (int min, int max) = ((int)data.range.min, (int)data.range.max);
        // A range with equal ends shows one number: 2 to 2 gives "2", while 2 to 4 gives "2-4".
        string count = min == max ? $"{min}" : $"{min}-{max}";
        // The rate is in ten-thousandths, and integer division leaves whole percents: 2500 becomes
        // 25.
        if (data.isExtraOutput) extraText.Text = string.Format(L10Mgr.GetText(TextExtra), data.extraRate / 100, count);
        else commonText.Text = string.Format(L10Mgr.GetText(TextCommon), count);

        outputItem.Object.Active = false;
        while (views.Count < data.outputList.Count) views.Add(Scenes.Clone(outputItem, outputParent));
        // Runs over the views, not the data, because views never shrinks: after a line of six
        // items, one of four must hide the last two.
        for (int i = 0; i < views.Count; i++)
        {
            views[i].Object.Active = i < data.outputList.Count;
            if (i < data.outputList.Count) views[i].RefreshOutputItem(data.outputList[i], data.isExtraOutput);
        }
    }
}

/// <summary>One thing that a chest may hold, with its odds.</summary>
public sealed class TreasureChestOutputItem : BindableComponent
{
    [Authored] public Image background = null!, icon = null!;
    [Authored] public Label oddsText = null!;

    public void RefreshOutputItem(ItemRate item, bool special)
    {
        background.Sprite = SpriteAtlasUtil.LoadSprite(special ? "open_chest_special_item" : "open_chest_item", AtlasDef.BaseCamp);
        icon.Sprite = SpriteAtlasUtil.GetObjectIcon(item.id, true);
        // Weights are in ten-thousandths: 2500 gives "25%", and 1250 gives "12.5%", with a point
        // in every culture.
        oddsText.Text = item.weights % 100 == 0 ? $"{item.weights / 100}%" : string.Create(CultureInfo.InvariantCulture, $"{item.weights / 100f:0.0}%");
    }
}
