namespace Ravok.Game;

/// <summary>Binds labels to localised texts, so that a switch of the language reaches what is already on screen.</summary>
public static class TextExpansion
{
    static readonly Dictionary<Label, Binding> bindings = [];

    static TextExpansion() => StaticState.OnReset(bindings.Clear);

    /// <summary>Shows the text, formatted with the arguments, now and after every switch of the language.</summary>
    public static void SetText(this Label label, int textId, params object?[] extraData)
    {
        Binding binding = new(textId, extraData);
        bindings[label] = binding;
        binding.Show(label);
    }

    /// <summary>After the language has changed.</summary>
    public static void ChangeTextLanguage()
    {
        foreach ((Label label, Binding binding) in bindings.ToArray())
        {
            if (label.Alive()) binding.Show(label);
            else bindings.Remove(label);
        }
    }

    sealed record Binding(int TextId, object?[] Arguments)
    {
        public void Show(Label label)
        {
            string text = L10Mgr.GetText(TextId);
            label.Text = Arguments.Length == 0 ? text : string.Format(text, Arguments);
        }
    }
}
