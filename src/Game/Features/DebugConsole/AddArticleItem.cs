namespace Ravok.Game;

/// <summary>One row of the object table in the console's list.</summary>
public sealed class AddArticleItem : APScrollViewItem
{
    const float IconSize = 80;

    [Authored] public Button selectedButton = null!;
    [Authored] public Image articleIcon = null!;
    [Authored] public Label articleName = null!, articleDescribe = null!, articleRarity = null!;

    /// <summary>Marks what is not meant to be put on a board.</summary>
    [Authored] public SceneObject putin = null!;

    /// <summary>The row's id.</summary>
    public Action<int>? Event_OnSelectedButtonClick;

    public MapObjectTableData Data
    {
        get;
        set
        {
            field = value;
            Sprite? icon = SpriteAtlasUtil.GetMapObjectSprite(value.id);
            articleIcon.Object.Active = icon is not null;
            articleIcon.SetSpriteWithSize(icon, IconSize, IconSize);
            putin.Active = !IsPlaceable(value);
            (articleName.Text, articleDescribe.Text, articleRarity.Text) = ($"{value.id}", value.standbyName ?? "", value.currentName ?? "");
        }
    } = null!;

    /// <summary>The table marks only creatures as released; of the rest, ground and covers are no things to put down.</summary>
    public static bool IsPlaceable(MapObjectTableData row) => row.putIn || !(ObjectInfo.IsCreature(row) || row.group == (int)MapobjectGroupEnum.Other);

    protected override void OnCreated() => selectedButton.Clicked += () => Event_OnSelectedButtonClick?.Invoke(Data.id);
}
