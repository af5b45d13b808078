using System.Numerics;

namespace Ravok.Engine;

/// <summary>Looks of a text, shared by widget labels and world labels.</summary>
[Authored]
public sealed class TextStyle
{
    string font = "main";
    float size = 28, lineSpacing, outlineWidth, autoSizeMin;
    Align align = Align.MiddleCenter;
    bool wrap = true, bold, markup = true;
    Color outlineColor = new(0.36f, 0.23f, 0.13f), shadowColor = Color.Clear;
    Vector2 shadowOffset;

    /// <summary>The label's, so that every change shows.</summary>
    internal Action? Changed;

    [Authored] public string Font { get => font; set => Set(ref font, value); }
    [Authored] public float Size { get => size; set => Set(ref size, value); }

    /// <summary>Extra room between lines as a share of the font size; may be negative.</summary>
    [Authored] public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }
    [Authored] public Align Align { get => align; set => Set(ref align, value); }
    [Authored] public bool Wrap { get => wrap; set => Set(ref wrap, value); }
    [Authored] public bool Bold { get => bold; set => Set(ref bold, value); }

    /// <summary>Thickness of the outline in canvas units, whatever the font size.</summary>
    [Authored] public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }
    [Authored] public Color OutlineColor { get => outlineColor; set => Set(ref outlineColor, value); }
    [Authored] public Vector2 ShadowOffset { get => shadowOffset; set => Set(ref shadowOffset, value); }
    [Authored] public Color ShadowColor { get => shadowColor; set => Set(ref shadowColor, value); }

    /// <summary>Off for everything that players write.</summary>
    [Authored] public bool Markup { get => markup; set => Set(ref markup, value); }

    /// <summary>Smallest size to which the text may shrink to fit into its rectangle; 0 keeps the size.</summary>
    [Authored] public float AutoSizeMin { get => autoSizeMin; set => Set(ref autoSizeMin, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed?.Invoke();
    }
}
