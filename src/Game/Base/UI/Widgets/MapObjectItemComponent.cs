/*
 * Shows an item's icon, rarity box and count, and opens a message bubble about it on a click. Show
 * stores the item that the click handler, attached once in OnCreated, reads later, so one
 * component can be shown again for other items.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>An item with its number. A click tells what it is.</summary>
public sealed class MapObjectItemComponent : BindableComponent
{
    [Authored] public Image gradeBoxImage = null!, mapObjectIcon = null!;
    [Authored] public Label countText = null!;
    [Authored] public Button itemButton = null!;

    /// <summary>The room for the picture.</summary>
    [Authored] public Vector2 size = new(60, 60);

    /// <summary>
    /// Null until the first Show, and a click does nothing visible till then.
    /// </summary>
    ObjectInfo? objectInfo;
    MessageDialogueWindow? messageDialogueWindow;

    public void Show(Article article) => Show(article.id, article.count);

    public void Show(int id, int count)
    {
        countText.Text = count.ToString(CultureInfo.InvariantCulture);
        objectInfo = new(id);
        itemButton.Interactable = true;
        mapObjectIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(objectInfo, false), size);
        gradeBoxImage.Sprite = SpriteAtlasUtil.GetObjectBox(objectInfo.Rarity);
    }

    public ObjectInfo? GetObjectInfo() => objectInfo;

    protected override void OnCreated() => itemButton.Clicked += () =>
    {
        // The bubble of the previous click goes back first, so repeated clicks don't pile up
        // bubbles from this item.
        PoolMgr_MessageDialogueWindow.RecycleOneDialogueWindow(messageDialogueWindow);
        if (objectInfo != null) messageDialogueWindow = ComUtil.ShowItemMsgUpDown(objectInfo.Id, itemButton.Transform.Position, 1);
    };
}
