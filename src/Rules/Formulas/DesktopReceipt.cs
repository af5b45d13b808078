namespace Ravok.Rules;

/// <summary>What the desktop's till hands out for a confirmed order, and the home server accepts. It is no secret: no money moves.</summary>
public static class DesktopReceipt
{
    public static string Of(long orderId) => FormattableString.Invariant($"desktop-{orderId}");
}
