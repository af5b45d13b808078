namespace Ravok.Game;

/// <summary>Binds labels to localised texts, so that a switch of the language reaches what is already on screen.</summary>
public static class TextExpansion
{
    static readonly Dictionary<Component, Binding> bindings = [];

    static TextExpansion() => StaticState.OnReset(bindings.Clear);

    /// <summary>Shows the text, formatted with the arguments, now and after every switch of the language.</summary>
    public static void SetText(this Label label, int textId, params object?[] extraData) => Bind(label, textId, extraData);

    /// <summary>The same for whatever shows a text: a label on a canvas or on the board, or an input field with its hint.</summary>
    public static void Bind(Component target, int textId, params object?[] extraData)
    {
        Binding binding = new(textId, extraData);
        bindings[target] = binding;
        binding.Show(target);
    }

    /// <summary>After the language has changed.</summary>
    public static void ChangeTextLanguage()
    {
        foreach ((Component target, Binding binding) in bindings.ToArray())
        {
            if (target.Alive()) binding.Show(target);
            else bindings.Remove(target);
        }
    }

    sealed record Binding(int TextId, object?[] Arguments)
    {
        public void Show(Component target)
        {
            string text = L10Mgr.GetText(TextId);
            if (Arguments.Length > 0) text = string.Format(text, Arguments);
            switch (target)
            {
                case Label label: label.Text = text; break;
                case WorldLabel label: label.Text = text; break;
                case InputField { Placeholder: { } hint }: hint.Text = text; break;
            }
        }
    }
}
