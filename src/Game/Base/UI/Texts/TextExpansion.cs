namespace Ravok.Game;

/// <summary>Which localised text a component shows, and how.</summary>
public sealed class SwitchLanguageData
{
    public int textId;

    /// <summary>The language has changed while nobody saw the component: it shows the text anew when it comes back.</summary>
    public bool show;
    public object?[] extraData = [];

    /// <summary>Stands before the text.</summary>
    public string fString = "";

    /// <summary>Stands after it.</summary>
    public string hString = "";
}

/// <summary>Binds labels to localised texts, so that a switch of the language reaches what is already on screen.</summary>
public static class TextExpansion
{
    const string NoRow = "更新文本表";

    static readonly ComponentMgr<Component> bindings = new();

    static TextExpansion() => StaticState.OnReset(bindings.allTextColorDic.Clear);

    /// <summary>Shows the text, formatted with the arguments, now and after every switch of the language. Returns it as it stands in the table.</summary>
    public static string SetText(this Label label, int textId, params object?[] extraData) => Bind(label, textId, extraData);

    /// <summary>The same with something before and after the text.</summary>
    public static string SetText(this Label label, int textId, string fString, string hString)
    {
        if (!TextTableMgr.TryGetSingleTextTableData(textId, out _)) return NoRow;
        SwitchLanguageData data = DataOf(label, textId);
        data.fString = fString;
        data.hString = hString;
        ChangeText(label, data);
        return L10Mgr.GetText(textId);
    }

    /// <summary>What the field holds until the player writes something else.</summary>
    public static string SetText(this InputField field, int textId, params object?[] extraData) => Bind(field, textId, extraData);

    /// <summary>For whatever shows a text: a label on a canvas or on the board, or an input field.</summary>
    public static string Bind(Component target, int textId, params object?[] extraData)
    {
        if (!TextTableMgr.TryGetSingleTextTableData(textId, out _)) return target is InputField ? NoRow : $"{textId}:{NoRow}";
        SwitchLanguageData data = DataOf(target, textId);
        data.extraData = extraData;
        ChangeText(target, data);
        return L10Mgr.GetText(textId);
    }

    /// <summary>Writes the bound text in the current language.</summary>
    public static void ChangeText(Component target, SwitchLanguageData data)
    {
        string text = L10Mgr.GetText(data.textId);
        if (data.extraData.Length > 0) text = string.Format(text, data.extraData);
        else if (data.fString.Length > 0 || data.hString.Length > 0) text = data.fString + text + data.hString;
        switch (target)
        {
            case Label label: label.Text = text; break;
            case WorldLabel label: label.Text = text; break;
            case InputField field: field.Text = text; break;
        }
    }

    /// <summary>After the language has changed. What is not on screen follows when it comes back.</summary>
    public static void ChangeTextLanguage()
    {
        foreach ((Component target, object? bound) in bindings.allTextColorDic.ToArray())
        {
            if (!target.Alive())
            {
                bindings.allTextColorDic.Remove(target);
                continue;
            }

            SwitchLanguageData data = (SwitchLanguageData)bound!;
            data.show = !target.ActiveAndEnabled;
            if (data.show) target.Object.GetOrAdd<TextLabel>();
            else ChangeText(target, data);
        }
    }

    /// <summary>Catches up with a switch of the language.</summary>
    public static T CheckAndRefresh<T>(this T target) where T : Component
    {
        if (bindings.allTextColorDic.GetValueOrDefault(target) is SwitchLanguageData { show: true } data)
        {
            data.show = false;
            ChangeText(target, data);
        }

        return target;
    }

    static SwitchLanguageData DataOf(Component target, int textId)
    {
        if (bindings.allTextColorDic.GetValueOrDefault(target) is not SwitchLanguageData data) bindings.AddComponent(target, data = new SwitchLanguageData());
        data.textId = textId;
        data.show = false;
        return data;
    }
}
