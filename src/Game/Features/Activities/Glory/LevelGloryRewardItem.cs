/*
 * Draws one gift cell and plays a flash when it is clicked. The look comes from two facts the
 * model gives, level reached and gift claimed. The cell does not claim by itself: it raises an
 * event that travels through its row to the panel.
 */
namespace Ravok.Game;

/// <summary>One gift on the road of levels: grey before its level, shining while it waits, ticked once taken.</summary>
public sealed class LevelGloryRewardItem : BindableComponent
{
    const float IconSize = 76;

    [Authored] public bool advancedReward;
    [Authored] public Button itemButton = null!;
    [Authored] public Image iconImage = null!, bgImage = null!;
    [Authored] public Label countText = null!;
    [Authored] public SceneObject receivedObject = null!, lightAnimation = null!, sparkles = null!;
    [Authored] public PuppetGraphic receiveAnimation = null!;

    public Action<LevelGloryRewardItem>? Event_ItemButtonBeClick;

    /// <param name="article">Null hides the cell.</param>
    public void Show(Article? article, LevelGloryRewardTableData data)
    {
        Object.Active = article != null;
        if (article == null) return;
        (bool reached, bool claimed) = CustomizeActivityModel.GetLevelGloryRewardState(data.unlockLevel, advancedReward);
        // Rows are refreshed with other data, so a flash still running from before must not show
        // here or leave the button disabled.
        EndFlash();
        iconImage.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(article.id, false), IconSize, IconSize);
        iconImage.Material = reached ? null : ComUtil.GreyMaterial;
        countText.ShowCount(article.count);
        // Grey wins over the track's own frame until the level is reached.
        bgImage.Sprite = ActivityUtil.Frame(!reached ? "glory_frame_gray" : advancedReward ? "glory_frame_advanced" : "glory_frame_free");
        receivedObject.Active = reached && claimed;
        // Light and tick exclude each other, and before the level neither shows.
        lightAnimation.Active = sparkles.Active = reached && !claimed;
    }

    protected override void OnCreated() => itemButton.Clicked += OnItemButtonClick;

    void OnItemButtonClick()
    {
        // Asks about the whole road, not this cell: a click on any cell goes through while
        // something waits.
        if (!LevelGloryPanel.AnyGiftWaits)
        {
            Toast.Say(advancedReward ? LevelGloryPanel.TextNeedsUnlock : LevelGloryPanel.TextNothingToClaim);
            return;
        }

        // Disabled until the flash ends, or the next Show, so that quick clicks do not send
        // several claims.
        itemButton.Interactable = false;
        Event_ItemButtonBeClick?.Invoke(this);
        receiveAnimation.Object.Active = true;
        receiveAnimation.Puppet.Play(0, "idle2", false).Complete += _ => EndFlash();
    }

    void EndFlash()
    {
        receiveAnimation.Object.Active = false;
        itemButton.Interactable = true;
    }
}
