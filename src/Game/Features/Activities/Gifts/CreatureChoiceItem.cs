/*
 * Draws a creature as a selectable card with two buttons: the card reports its position in the
 * choice, the magnifier opens the details of its id. Subclasses call Show to fill it, and the
 * owner listens to Evnet_OnItemClick and decides what is selected.
 */
namespace Ravok.Game;

/// <summary>One of the creatures of which the player takes one.</summary>
public abstract class CreatureChoiceItem : BindableComponent
{
    [Authored] public Button itemButton = null!, magnifierButton = null!;
    [Authored] public Image itembg = null!, rarity = null!, classfication = null!, monster = null!;
    [Authored] public Label levelText = null!, nameText = null!;
    [Authored] public SceneObject selectedObject = null!;

    public Action<int>? Evnet_OnItemClick;

    int index;

    public int Id { get; private set; }

    protected override void OnCreated()
    {
        // The field is read at the click, so a card that Show has filled again reports its new
        // position.
        itemButton.Clicked += () => Evnet_OnItemClick?.Invoke(index);
        magnifierButton.Clicked += () => ComUtil.ShowItemDetailUI(Id);
    }

    protected void Show(int index, int id, bool selected)
    {
        (this.index, Id) = (index, id);
        ObjectInfo info = ComUtil.GetMapObjectInfo(id);
        monster.ShowIcon(id);
        rarity.Sprite = SpriteAtlasUtil.GetObjectRarity(info.Rarity);
        classfication.Sprite = SpriteAtlasUtil.GetMonsterClassfication(id);
        // The choice may hold things that are not monsters; for them the class icon is hidden.
        classfication.Object.Active = info.IsMonster;
        levelText.SetText(RewardLooks.TextLevel, info.Level);
        nameText.Text = info.Name;
        itembg.Sprite = ActivityUtil.Frame(selected ? "timed_recharge_item_bg_2" : "timed_recharge_item_bg_1");
        selectedObject.Active = selected;
    }
}
