namespace Ravok.Game;

/// <summary>A few rewards side by side, each in the frame of its quality. A touch tells what it is.</summary>
public sealed class RewardRow : BindableComponent
{
    [Authored] public CommonRewardItem cell = null!;

    readonly List<CommonRewardItem> cells = [];

    public void Show(IEnumerable<Article> rewards)
    {
        int count = 0;
        foreach (Article reward in rewards)
        {
            if (count == cells.Count) cells.Add(NewCell());
            cells[count].Object.Active = true;
            cells[count++].RefreshRewardItem(reward);
        }

        foreach (CommonRewardItem spare in cells.Skip(count)) spare.Object.Active = false;
    }

    CommonRewardItem NewCell()
    {
        SceneObject copy = Scenes.Clone(cell.Object, Transform);
        copy.Name = $"cell{cells.Count}";
        CommonRewardItem made = copy.Get<CommonRewardItem>()!;
        copy.Get<Button>()!.Clicked += () => ComUtil.ShowItemDetailUI(made.CurrentArticle!.id);
        return made;
    }
}
