/*
 * Plays the opening of an egg with two meshes cut from its sprite. Open places the whole, has Cut
 * build foot and top along the same zigzag, and returns the sequence that rocks them together
 * before the top flies off. The vertex arrays are kept because Colour rewrites them in place,
 * first to show the crack and then to fade both parts.
 */
namespace Ravok.Game;

/// <summary>An egg that rocks, cracks along a jagged line and opens: any egg's picture, cut in two.</summary>
public sealed class HatchingEgg : Component
{
    /// <summary>Seconds until one can see who is in it.</summary>
    public const float OpenTime = 0.5f;

    const float GrowTime = 0.08f, LeaveTime = 0.45f;

    /// <summary>Shares of the picture's height.</summary>
    const float CrackHeight = 0.56f, Tooth = 0.045f, Edge = 0.025f;
    const int Teeth = 7;

    static readonly Color ink = new(0.24f, 0.14f, 0.07f);

    [Authored] public MeshRenderer foot = null!, top = null!;

    Vertex[] footShape = [], topShape = [];

    public Sequence Open(Sprite egg, Vector3 place)
    {
        Vector2 size = egg.Size / egg.PixelsPerUnit;
        // Middle of the crack, measured from the sprite's pivot: with a pivot of (0.5, 0.5) it
        // lies 0.06 of the height above it. The top's vertices are relative to this point, so the
        // lid turns about the crack.
        Vector2 crack = new((0.5f - egg.Pivot.X) * size.X, (CrackHeight - egg.Pivot.Y) * size.Y);
        (Transform.Position, Transform.LocalEuler, Transform.LocalScale) = (place, default, new(0.8f));
        footShape = Cut(foot, egg, size, default, 0);
        topShape = Cut(top, egg, size, crack, 1);
        Transform lid = top.Transform;
        (lid.LocalPosition, lid.LocalEuler) = (new(crack, 0), default);
        // Growing and rocking take 0.08 + 0.07 + 0.09 + 0.09 + 0.09 + 0.08 = 0.5 seconds, which
        // must stay equal to OpenTime. The crack shows after 0.24.
        return Tweens.Sequence()
            .Append(Transform.ScaleTo(1, GrowTime))
            .Append(Rock(-8, 0.07f)).Append(Rock(8, 0.09f)).AppendCallback(() => Colour(ink, 1))
            .Append(Rock(-10, 0.09f)).Append(Rock(9, 0.09f)).Append(Rock(0, 0.08f))
            .Append(lid.LocalMoveTo(new(crack.X + 0.7f, crack.Y + 1, 0), LeaveTime).SetEase(Ease.OutQuad))
            .Join(lid.LocalRotateTo(new(0, 0, -70), LeaveTime))
            .Join(Tweens.To(() => 1f, alpha => Colour(ink, alpha), 0, LeaveTime).SetEase(Ease.InQuad));

        Tween Rock(float degrees, float seconds) => Transform.LocalRotateTo(new(0, 0, degrees), seconds);
    }

    /// <summary>The part of the picture between the crack and its lower or upper end, and along the crack a line that is not yet drawn.</summary>
    static Vertex[] Cut(MeshRenderer part, Sprite egg, Vector2 size, Vector2 zero, float end)
    {
        // Four vertices a column: outer end, crack, crack again, edge of the line. The crack is
        // doubled because picture and line differ in colour there.
        Vertex[] shape = new Vertex[4 * (Teeth + 1)];
        ushort[] triangles = new ushort[12 * Teeth];
        for (int i = 0; i <= Teeth; i++)
        {
            float x = (float)i / Teeth, y = CrackHeight + (i % 2 == 0 ? -Tooth : Tooth);
            (shape[4 * i], shape[4 * i + 1]) = (At(x, end), At(x, y));
            (shape[4 * i + 2], shape[4 * i + 3]) = (At(x, y), At(x, y + (end > 0 ? Edge : -Edge)));
        }

        // Even i / 2 alternates between picture and line strip; each step joins a column to the
        // next by two triangles, 14 steps of 6 corners filling all 84.
        for (int i = 0, next = 0; i < 4 * Teeth; i += 2)
            foreach (int corner in (ReadOnlySpan<int>)[i, i + 1, i + 5, i, i + 5, i + 4])
                triangles[next++] = (ushort)corner;

        part.Texture = egg.Texture;
        part.Show(shape, triangles);
        return shape;

        Vertex At(float x, float y)
        {
            Rect source = egg.TextureRect;
            // y counts upwards from the egg's lower end, but v is taken down from YMax.
            Vector2 uv = new((source.X + x * source.Width) / egg.Texture.Width, (source.YMax - y * source.Height) / egg.Texture.Height);
            return new((new Vector2(x, y) - egg.Pivot) * size - zero, uv, Color.White, default);
        }
    }

    void Colour(Color line, float alpha)
    {
        foreach (Vertex[] shape in (Vertex[][])[footShape, topShape])
            for (int i = 0; i < shape.Length; i++)
                shape[i].Multiply = (i % 4 < 2 ? Color.White : line) with { A = alpha };
    }
}
