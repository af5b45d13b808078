namespace Ravok.Game;

/// <summary>A tab of the second activity window; it keeps the colours of its template.</summary>
public sealed class CustomizeActivityExtraLabelItem : CustomizeActivityLabelItem
{
    protected override void Paint(bool selected)
    {
    }
}
