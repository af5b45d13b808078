/*
 * Shows a brush's name, id and icon in a row of the list and passes a click on through
 * Event_ChoiceOneTitle; the row does not mark itself, the list does that through ChoiceThis.
 */
namespace Ravok.Game;

/// <summary>One brush in the editor's list.</summary>
public sealed class GrassEditorTile : APScrollViewItem
{
    static readonly Color chosenTint = new(1, 0.92f, 0.016f);

    [Authored] public Label nameText = null!, nameId = null!;
    [Authored] public Image iconSprite = null!;
    [Authored] public Button grassTile = null!;

    public Action<GrassEditorTile>? Event_ChoiceOneTitle;

    public MapObjectTableData Data
    {
        get;
        set
        {
            field = value;
            (nameText.Text, nameId.Text) = (value.standbyName ?? "", $"{value.id}");
            iconSprite.Sprite = SpriteAtlasUtil.GetObjectIcon(value.id, false);
            // A brush without an icon hides the image, and the next one with an icon shows it
            // again.
            iconSprite.Object.Active = iconSprite.Sprite is not null;
        }
    } = null!;

    public void ChoiceThis(bool chosen) => grassTile.Get<Image>()!.Color = chosen ? chosenTint : Color.White;

    protected override void OnCreated() => grassTile.Clicked += () => Event_ChoiceOneTitle?.Invoke(this);
}
