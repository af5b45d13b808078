namespace Ravok.Engine;

/// <summary>The localised text that a label shows, by id. The game says how an id becomes a text and follows the language.</summary>
public sealed class TextId : Component
{
    /// <summary>Binds the component (a label, world label or field) beside the id; set once by the game.</summary>
    public static Action<Component, int>? Bind;

    [Authored] public int Id;

    public static bool IsId(string text) => text.Length == 9 && text.All(char.IsAsciiDigit);

    protected internal override void OnCreated()
    {
        if (Object.Components.FirstOrDefault(c => c is Label or WorldLabel or InputField) is { } target) Bind?.Invoke(target, Id);
    }
}
