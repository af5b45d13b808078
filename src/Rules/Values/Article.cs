namespace Ravok.Rules;

/// <summary>A stack of one item or currency: a reward, a price or a cost.</summary>
public class Article
{
    public int id;
    public int count;

    public Article()
    {
    }

    public Article(int id, int count)
    {
        this.id = id;
        this.count = count;
    }
}
