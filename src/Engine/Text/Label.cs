using System.Numerics;

namespace Ravok.Engine;

/// <summary>Looks of a text, shared by widget labels and world labels.</summary>
public sealed class TextStyle
{
    public string Font = "main";
    public float Size = 28;

    /// <summary>Extra room between lines as a share of the font size; may be negative.</summary>
    public float LineSpacing;
    public Align Align = Align.MiddleCenter;
    public bool Wrap = true;
    public bool Bold;

    /// <summary>Thickness of the outline in canvas units, whatever the font size.</summary>
    public float OutlineWidth;
    public Color OutlineColor = new(0.36f, 0.23f, 0.13f);
    public Vector2 ShadowOffset;
    public Color ShadowColor = Color.Clear;

    /// <summary>Off for everything that players write.</summary>
    public bool Markup = true;

    /// <summary>Largest and smallest size when the text is to shrink into its rectangle; 0 keeps the size.</summary>
    public float AutoSizeMin;
}

/// <summary>
/// A text on a canvas. Markup: color=…, size=…, voffset=…, b, sprite name=… and link=… in angle brackets; unknown tags print as they are.
/// </summary>
public sealed partial class Label : Graphic
{
    [Authored] public TextStyle Style = new();

    /// <summary>The handler may rewrite the text.</summary>
    public Action<Label>? TextChanged;

    /// <summary>Id, text and index of a clicked link.</summary>
    public Action<string, string, int>? LinkClicked;

    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float FontSize { get => Style.Size; set => throw new NotImplementedException(); }

    /// <summary>Without wrapping.</summary>
    public float PreferredWidth => throw new NotImplementedException();

    /// <summary>At the present width.</summary>
    public float PreferredHeight => throw new NotImplementedException();
    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);
    public int LineCount => throw new NotImplementedException();
}

/// <summary>A text on the board; never hit.</summary>
public sealed partial class WorldLabel : Renderer
{
    [Authored] public TextStyle Style = new();
    [Authored] public Color Color = Color.White;
    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public override Rect Bounds => throw new NotImplementedException();
    protected internal override void Draw(DrawBatch batch) => throw new NotImplementedException();
}
