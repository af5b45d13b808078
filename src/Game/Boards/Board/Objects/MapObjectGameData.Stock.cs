namespace Ravok.Game;

// What an object holds until the player takes it out: chests, trophy balls, blind boxes.
public sealed partial class MapObjectGameData
{
    public readonly List<Article> stockDataList = [];

    public bool HasStock => stockDataList.Count > 0;

    public void AddToStock(Article article)
    {
        if (stockDataList.Find(a => a.id == article.id) is { } same) same.count += article.count;
        else stockDataList.Add(article);
    }

    public void AddToStock(IEnumerable<Article> articles)
    {
        foreach (Article article in articles) AddToStock(article);
    }
}
