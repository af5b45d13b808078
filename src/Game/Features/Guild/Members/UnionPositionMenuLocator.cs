namespace Ravok.Game;

/// <summary>Hangs the member menu beside a row: around it in the upper half of the list, mostly above it in the lower.</summary>
public sealed class UnionPositionMenuLocator : Component
{
    const float AroundRow = 0.5f, AboveRow = 0.15f;

    [Authored] public Transform m_Center = null!;

    public void LocatPosition(Vector3 clickPos)
    {
        ((WidgetRect)Transform).Pivot = new(1, clickPos.Y > m_Center.Position.Y ? AroundRow : AboveRow);
        Transform.Position = Transform.Position with { Y = clickPos.Y };
    }
}
