namespace Ravok.Game;

/// <summary>On a list inside another list: a drag that begins upwards or downwards moves the outer one, any other the inner one.</summary>
public sealed class NestedScrollRect : Component, IBeginDrag, IDrag, IEndDrag
{
    [Authored] public ScrollView parentScrollRect = null!;
    [Authored] public ScrollView childScrollRect = null!;

    bool operateParent;

    public void OnBeginDrag(PointerEvent e)
    {
        Vector2 way = e.Position - e.PressPosition;
        operateParent = MathF.Abs(way.Y) > MathF.Abs(way.X);
        childScrollRect.Enabled = !operateParent;
        parentScrollRect.Enabled = operateParent;
        // The inner list stands on this object and gets its events anyway.
        if (operateParent) parentScrollRect.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (operateParent) parentScrollRect.OnDrag(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (operateParent) parentScrollRect.OnEndDrag(e);
        childScrollRect.Enabled = parentScrollRect.Enabled = true;
    }
}
