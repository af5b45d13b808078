/*
 * Writes a cost on a label and colours it by whether the player's supplies cover it. RefreshText
 * registers the label with its cost and own colour; each change of supplies then recolours the
 * registered labels that are alive and drops the others.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Keeps the labels of costs in the colour that says whether the player can pay them.</summary>
public sealed class TextColorMgr : IModel
{
    static readonly Dictionary<Label, TextColorData> allTextColorDic = [];

    static TextColorMgr() => StaticState.OnReset(allTextColorDic.Clear);

    void IModel.Initialize() => PlayerModel.Event_OnSuppliesChanged += SuppliesChangedHandler;

    public static void RefreshText(Label label, Article article) => RefreshText(label, (Data.Variable)article.id, article.count);

    public static void RefreshText(Label label, Data.Variable suppliesEnum, int cost)
    {
        // The label's colour is read only at its first registration. Later it may already show the
        // insufficient colour, which would otherwise be kept as the default.
        Color own = allTextColorDic.TryGetValue(label, out TextColorData known) ? known.DefaultColor : label.Color;
        TextColorData data = new(suppliesEnum, cost, own);
        allTextColorDic[label] = data;
        label.Text = cost.ToString(CultureInfo.InvariantCulture);
        RefreshColor(label, data);
    }

    static void SuppliesChangedHandler()
    {
        // A copy is walked because dead labels are removed on the way.
        foreach ((Label label, TextColorData data) in allTextColorDic.ToArray())
        {
            if (label.Alive()) RefreshColor(label, data);
            else allTextColorDic.Remove(label);
        }
    }

    static void RefreshColor(Label label, TextColorData data) =>
        label.Color = ComUtil.AreSuppliesSufficient(data.Supplies, data.Cost) ? data.DefaultColor : ComUtil.InsufficientSuppliesColor;

    readonly record struct TextColorData(Data.Variable Supplies, int Cost, Color DefaultColor);
}
