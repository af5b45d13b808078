/*
 * Fills a bubble with one row per article and hands its coming and going to BubbleAnimation. The
 * rows are clones of rewardItem, which itself stays switched off. They are kept between showings,
 * so Show clones only what is missing, then refreshes the needed rows and switches off the rest.
 */
namespace Ravok.Game;

/// <summary>A bubble inside a window with a picture and a number for each article.</summary>
public sealed class CommonDialog_Image : BindableComponent
{
    [Authored] public Image arrow = null!, background = null!;
    [Authored] public Transform? itemParent;
    [Authored] public CommonDialog_Image_Item rewardItem = null!;

    readonly BubbleAnimation animation = new();
    readonly List<CommonDialog_Image_Item> itemList = [];

    public void Show(List<Article> articles)
    {
        Object.Active = true;
        rewardItem.Object.Active = false;
        while (itemList.Count < articles.Count) itemList.Add(Scenes.Clone(rewardItem, itemParent ?? background.Transform));
        // After five articles, a showing with two refreshes rows 0 and 1 and switches off rows 2
        // to 4.
        for (int i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Active = i < articles.Count;
            if (i < articles.Count) itemList[i].RefreshRewardItem(articles[i]);
        }

        animation.Show(arrow);
    }

    public void Hide() => animation.Hide(arrow, Object);
}

/// <summary>One article in a bubble.</summary>
public sealed class CommonDialog_Image_Item : BindableComponent
{
    const int FirstBoardObject = 100_000;

    [Authored] public Image iconImg = null!;
    [Authored] public Label countText = null!;

    public void RefreshRewardItem(Article article)
    {
        // Id 99,999 still takes a supplied icon; 100,000 is the first to take a map object's
        // sprite.
        iconImg.Sprite = article.id < FirstBoardObject ? SpriteAtlasUtil.GetSuppliedIcon(article.id) : SpriteAtlasUtil.GetMapObjectSprite(article.id);
        countText.Text = $"x{article.count}";
    }
}
