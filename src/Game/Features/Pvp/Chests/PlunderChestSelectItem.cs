/*
 * Fills one slot of the chest window from an object id and reports that id through an event when
 * its button is clicked. A slot can be filled again and again: the click handler is bound once and
 * reads tagertId at the moment of the click.
 */
namespace Ravok.Game;

/// <summary>One of the things that a chest on the board may hold.</summary>
public sealed class PlunderChestSelectItem : BindableComponent
{
    [Authored] public Image iconImage = null!, qualityIconImage = null!;
    [Authored] public Label nameText = null!, levelText = null!;
    [Authored] public Button choiceButton = null!;

    public Action<int>? Event_ChoiceOneBilndBox;
    public int tagertId;

    public void Init(int id)
    {
        tagertId = id;
        ObjectInfo info = new(id);
        iconImage.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id), 125, 108);
        qualityIconImage.Sprite = SpriteAtlasUtil.GetObjectRarity(info.Rarity);
        nameText.Text = info.Name;
        levelText.SetText(RewardLooks.TextLevel, info.Level);
    }

    protected override void OnCreated() => choiceButton.Clicked += () => Event_ChoiceOneBilndBox?.Invoke(tagertId);
}
