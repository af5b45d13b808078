using System.Globalization;

namespace Ravok.Game;

/// <summary>What a label says that something costs.</summary>
public sealed class TextColorData
{
    public Data.Variable suppliesEnum = Data.Variable.Money;
    public int cost;

    /// <summary>The label's own colour, for costs that the player can pay.</summary>
    public Color defaultColor, defaultOutline;
}

/// <summary>Keeps the labels of costs in the colour that says whether the player can pay them.</summary>
public sealed class TextColorMgr : IModel
{
    static readonly Dictionary<Component, TextColorData> allTextColorDic = [];

    static TextColorMgr() => StaticState.OnReset(allTextColorDic.Clear);

    void IModel.Initialize() => PlayerModel.Event_OnSuppliesChanged += SuppliesChangedHandler;

    public static void RefreshText(Label label, Article article) => RefreshText(label, (Data.Variable)article.id, article.count);

    public static void RefreshText(Label label, Data.Variable suppliesEnum, int cost)
    {
        label.Text = cost.ToString(CultureInfo.InvariantCulture);
        Register(label, label.Color, suppliesEnum, cost);
    }

    public static void RefreshText(WorldLabel label, Data.Variable suppliesEnum, int cost)
    {
        label.Text = cost.ToString(CultureInfo.InvariantCulture);
        Register(label, label.Color, suppliesEnum, cost);
    }

    /// <summary>With the currency's picture before the number.</summary>
    public static void RefreshTextAddMixText(Label label, Data.Variable suppliesEnum, int cost)
    {
        label.Text = MixedTextUtil.GetMixTextString_Supplies(suppliesEnum) + cost.ToString(CultureInfo.InvariantCulture);
        Register(label, label.Color, suppliesEnum, cost);
    }

    public static void RefreshColor(Component label, TextColorData data)
    {
        bool affordable = ComUtil.AreSuppliesSufficient(data.suppliesEnum, data.cost);
        Color color = affordable ? data.defaultColor : ComUtil.InsufficientSuppliesColor;
        // Red can't be read on an orange or green button unless something light lies between them.
        if (label is Label outlined) outlined.Style.OutlineColor = affordable ? data.defaultOutline : Color.White;
        if (label is Label onCanvas) onCanvas.Color = color;
        else if (label is WorldLabel onBoard) onBoard.Color = color;
    }

    static void Register(Component label, Color color, Data.Variable suppliesEnum, int cost)
    {
        if (!allTextColorDic.TryGetValue(label, out TextColorData? data))
            allTextColorDic[label] = data = new() { defaultColor = color, defaultOutline = (label as Label)?.Style.OutlineColor ?? default };
        data.suppliesEnum = suppliesEnum;
        data.cost = cost;
        RefreshColor(label, data);
    }

    static void SuppliesChangedHandler()
    {
        foreach ((Component label, TextColorData data) in allTextColorDic)
        {
            if (label.Alive()) RefreshColor(label, data);
            else allTextColorDic.Remove(label);
        }
    }
}
