/*
 * Draws an item's icon over its rarity background and reports clicks on it. The public Refresh
 * methods share the private Refresh, which stores the item and sets the pictures, and differ in
 * what they do with the line below: hide it, or write a level or a count. The click handler is
 * attached once and reads the stored item and flag, so a box can be refilled at will.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>An item in the frame of its rarity, with a line for its level or number.</summary>
public sealed class ObjectBox : BindableComponent
{
    /// <summary>Room between frame and picture, both sides together.</summary>
    const float OffineLine_Avatar = 23, OffineLine_Normal = 33;

    /// <summary>
    /// Interactable only as the last refresh's canClick allows.
    /// </summary>
    [Authored] public Button boxButton = null!;
    [Authored] public Image background = null!, objectIcon = null!;

    /// <summary>Its parent is the whole line.</summary>
    [Authored] public Label describe = null!;

    public Action<ObjectInfo>? Event_OnObjectBoxClick;

    bool showDetials;

    public ObjectInfo? data { get; private set; }

    /// <param name="showDetials">A click opens the item's description.</param>
    /// <param name="showAvatar">A creature's face instead of its whole figure.</param>
    public void RefreshWithNoText(int id, bool canClick, bool showDetials, bool showAvatar)
    {
        // The parent is switched off, so that whatever surrounds the label goes with it.
        describe.Transform.Parent!.Object.Active = false;
        Refresh(id, canClick, showDetials, showAvatar);
    }

    /// <inheritdoc cref="RefreshWithNoText"/>
    public void RefreshWithLevel(int id, bool canClick, bool showDetials, bool showAvatar) => WriteLevel(Refresh(id, canClick, showDetials, showAvatar));

    /// <inheritdoc cref="RefreshWithNoText"/>
    public void RefreshWithLevelNoChangeIconSize(int id, bool canClick, bool showDetials, bool showAvatar) =>
        WriteLevel(Refresh(id, canClick, showDetials, showAvatar, fit: false));

    /// <inheritdoc cref="RefreshWithNoText"/>
    public void RefreshWithCount(int id, int count, bool canClick, bool showDetials, bool showAvatar)
    {
        Refresh(id, canClick, showDetials, showAvatar);
        // An earlier refresh without text or with level 0 may have hidden the line.
        describe.Transform.Parent!.Object.Active = true;
        describe.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    /// <inheritdoc cref="RefreshWithNoText"/>
    public void RefreshWithCount(Article article, bool canClick, bool showDetials, bool showAvatar) =>
        RefreshWithCount(article.id, article.count, canClick, showDetials, showAvatar);

    /// <summary>
    /// Stays through later refreshes, which don't touch the materials, so a reused box needs
    /// ChangeDefaultMaterial to get its colours back.
    /// </summary>
    public void ChangeGreyMaterial() => background.Material = objectIcon.Material = ComUtil.GreyMaterial;

    public void ChangeDefaultMaterial() => background.Material = objectIcon.Material = null;

    protected override void OnCreated() => boxButton.Clicked += () =>
    {
        Log.Info($"{Name}, {showDetials}");
        // No refresh has filled the box yet.
        if (data == null) return;
        if (showDetials) ComUtil.ShowItemDetailUI(data.Id);
        Event_OnObjectBoxClick?.Invoke(data);
    };

    /// <summary>
    /// With fit false the icon keeps the size that it has, and only its picture changes.
    /// </summary>
    ObjectInfo Refresh(int id, bool canClick, bool showDetials, bool showAvatar, bool fit = true)
    {
        this.showDetials = showDetials;
        boxButton.Interactable = canClick;
        data = new(id);
        background.Sprite = SpriteAtlasUtil.GetObjectBox(data.Rarity);
        Sprite? icon = SpriteAtlasUtil.GetObjectIcon(data, showAvatar);
        // The room is a square taken from the background's width: at 100 a face gets 77 and a
        // whole figure 67.
        if (fit) objectIcon.SetSpriteWithSize(icon, new Vector2(background.Rect.Width - (showAvatar ? OffineLine_Avatar : OffineLine_Normal)));
        else objectIcon.Sprite = icon;
        return data;
    }

    void WriteLevel(ObjectInfo item)
    {
        // An item of level 0 or below shows no line, though its text is still written.
        describe.Transform.Parent!.Object.Active = item.Level > 0;
        describe.SetText(RewardLooks.TextLevel, item.Level);
    }
}
