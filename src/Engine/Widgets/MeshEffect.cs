namespace Ravok.Engine;

/// <summary>Changes what a graphic drew: gradients, bends and the like. A component beside the graphic; several work one after another.</summary>
public interface IMeshEffect
{
    void ModifyMesh(GraphicMesh mesh);
}

/// <summary>The quads of one graphic in its own space. A triangle is a quad whose last two corners coincide.</summary>
public sealed class GraphicMesh
{
    internal DrawBatch Batch { get; } = new();

    public int QuadCount => Batch.QuadCount;

    /// <summary>Corners bottom left, bottom right, top right, top left.</summary>
    public void GetQuad(int index, Span<Vertex> corners) => Batch.GetQuad(index, corners);

    public void SetQuad(int index, ReadOnlySpan<Vertex> corners) => Batch.SetQuad(index, corners);

    /// <summary>Adds a quad on top that shows the same picture as another one.</summary>
    public void AddQuadLike(int index, ReadOnlySpan<Vertex> corners) => Batch.AddQuadLike(index, corners);
}
