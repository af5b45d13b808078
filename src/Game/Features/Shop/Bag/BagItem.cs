/*
 * Draws one cell of the bag's scroll view and opens the detail window on a click. BagUICtrl calls
 * Init whenever the list refreshes a cell, so one object can show different records over time; the
 * click handler is added once and reads bagItemData at the moment of the click.
 */
namespace Ravok.Game;

/// <summary>One cell of the bag.</summary>
public sealed class BagItem : APScrollViewItem
{
    const float IconSize = 80;

    [Authored] public Button btnBagItem = null!;
    [Authored] public Image imgBg = null!, imgIcon = null!, imgEmptyGrid = null!;
    [Authored] public Label textCount = null!;
    [Authored] public SceneObject content = null!;

    BagItemData bagItemData = null!;

    public void Init(int index, BagItemData itemData)
    {
        bagItemData = itemData;
        Object.Name = $"item_{(itemData.isEmptyGrid ? $"empty_{index}" : itemData.Id)}";
        imgEmptyGrid.Object.Active = itemData.isEmptyGrid;
        content.Active = btnBagItem.Interactable = !itemData.isEmptyGrid;
        // An empty cell has no table row, so box, icon and count keep their earlier values;
        // content is already inactive by then.
        if (itemData.tbData is not { } row) return;
        imgBg.Sprite = SpriteAtlasUtil.GetObjectBox(row.quality);
        imgIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(row.id, false), IconSize, IconSize);
        textCount.ShowCount(itemData.count);
    }

    // A cell that waits for its next use must not be taken for the one in view.
    protected override void OnDisabled() => Object.Name = nameof(BagItem);

    protected override void OnCreated() => btnBagItem.Clicked += () =>
    {
        Debug.Log($"点击背包物品： {bagItemData.Id}");
        BagItemDetailUICtrl.Open(bagItemData.Id);
    };
}
