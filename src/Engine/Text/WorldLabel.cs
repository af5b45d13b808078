using System.Numerics;

namespace Ravok.Engine;

/// <summary>A text on the board; never hit. A font size of 100 is one unit high.</summary>
public sealed class WorldLabel : Renderer
{
    const float Unit = 0.01f;

    readonly TextBlock block;
    Vector2 size;

    public WorldLabel()
    {
        block = new(new()) { Changed = MarkBounds };
    }

    [Authored] public TextStyle Style { get => block.Style; set => block.Style = value; }
    [Authored] public Color Color = Color.White;
    [Authored] public string Text { get => block.Text; set => block.Text = value ?? ""; }

    /// <summary>The area around the object into which the text is set, in units; without one it runs on from the object's place.</summary>
    [Authored]
    public Vector2 Size
    {
        get => size;
        set
        {
            size = value;
            MarkBounds();
        }
    }

    public float PreferredWidth => block.PreferredWidth * Unit;

    public float PreferredHeight => block.HeightAt(Width) * Unit;

    Rect Area => new(-size.X / 2 / Unit, -size.Y / 2 / Unit, size.X / Unit, size.Y / Unit);

    float Width => size.X > 0 ? size.X / Unit : float.PositiveInfinity;

    public override Rect Bounds
    {
        get
        {
            if (Text.Length == 0) return default;
            // Twice the text on every side covers all alignments, outlines and shadows.
            Vector2 half = Vector2.Max(size / 2, new Vector2(Math.Min(block.PreferredWidth, Width), block.HeightAt(Width)) * Unit) + new Vector2(0.1f);
            return Flat.Around(Transform.LocalToWorld, new(-half.X, -half.Y, 2 * half.X, 2 * half.Y));
        }
    }

    protected internal override void Draw(DrawBatch batch)
    {
        Matrix3x2 place = Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        batch.Transform = Matrix3x2.CreateScale(Unit) * place;
        float scale = new Vector2(place.M21, place.M22).Length() * Unit * batch.PixelsPerUnit;
        block.Draw(batch, Area, Color * TintOverride, scale);
    }
}
