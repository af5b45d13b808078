namespace Ravok.Rules;

/// <summary>One entry of a weighted list: an output id and its relative weight.</summary>
public sealed class ItemRate
{
    public int id;
    public int weights;

    public ItemRate()
    {
    }

    public ItemRate(int id, int weights)
    {
        this.id = id;
        this.weights = weights;
    }
}
