namespace Ravok.Game;

/// <summary>Two colours across a graphic: from left to right, or from bottom to top.</summary>
public sealed class UIGradient : Component, IMeshEffect
{
    [Authored] public Color color1 = Color.White, color2 = Color.White;

    /// <summary>From left to right.</summary>
    [Authored] public bool verticlOrHorizontal;

    public void ModifyMesh(GraphicMesh mesh)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        for (int i = 0; i < mesh.QuadCount; i++)
        {
            mesh.GetQuad(i, corners);
            for (int c = 0; c < 4; c++)
            {
                bool first = verticlOrHorizontal ? c is 0 or 3 : c < 2;
                Color color = first ? color1 : color2;
                corners[c].Multiply = color.WithAlpha(color.A * corners[c].Multiply.A);
            }

            mesh.SetQuad(i, corners);
        }
    }
}
