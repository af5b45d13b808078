/*
 * Draws one chain's card in a scroll list. Assigning Data stores the chain and redraws the whole
 * card through RefreshUI, which a derived card can override to change parts of it. Clicks go out
 * through an event that carries the card itself, so the listener can read the chain from it.
 */
namespace Ravok.Game;

/// <summary>The card of one chain: its picture, or only its shadow while nothing of it was found.</summary>
public class MuseumUI_TypeItem : APScrollViewItem
{
    const int TextNew = 219000001;

    [Authored] public Button button = null!;
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!, newText = null!, lockText = null!;
    [Authored] public SceneObject newBadge = null!, lockOverlay = null!;
    [Authored] public Label? nameText;
    [Authored] public Image? lockIcon;
    [Authored] public SceneObject? cloudMarker, lockImage;

    public Action<MuseumUI_TypeItem>? Event_MuseumTypeItemButtonClick;

    /// <summary>Whoever raises it lets the card turn over and show its picture.</summary>
    public Action<MuseumUI_TypeItem>? Event_MuseumTypeItemUnlock;

    public MuseumUI_TypeData Data
    {
        get;
        set
        {
            field = value;
            RefreshUI();
        }
    } = null!;

    protected virtual Vector2 iconSize => new(160);

    public void PlayUnlockAnimation() => lockOverlay.Active = false;

    protected override void OnCreated()
    {
        button.Clicked += () => Event_MuseumTypeItemButtonClick?.Invoke(this);
        newText.SetText(TextNew);
    }

    protected virtual void RefreshUI()
    {
        bool marked = Data.ItemTypeId == MuseumModel.MapCloudNeedTypeId;
        cloudMarker?.Active = marked;
        lockImage?.Active = !marked;
        nameText?.SetText(Data.TableData.name);
        Sprite? picture = SpriteAtlasUtil.GetMapObjectSprite(Data.TableData.handbookDisplay);
        icon.SetSpriteWithSize(picture, iconSize);
        lockIcon?.SetSpriteWithSize(picture, iconSize);
        newBadge.Active = Data.HaveNeedPlayUnLockAnimation();
        // Only entries with a page can lift the overlay, since HaveUnLockObject looks through
        // itemDataList alone.
        lockOverlay.Active = !Data.HaveUnLockObject();
        // An entry counts once it is unlocked and its animation has been played: a chain with 5
        // pages, 3 of them found and 1 of those still waiting for its animation, shows 2/5.
        countText.Text = lockText.Text = $"{Data.ClaimedCount}/{Data.itemDataList.Count}";
    }
}
