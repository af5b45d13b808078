using System.Globalization;

namespace Ravok.Game;

/// <summary>A badge with the sum of what several functions count. Hidden while there is nothing.</summary>
public sealed class RedDot : Component
{
    [Authored] public Label content = null!;

    readonly List<Func<int>> calculateFunc = [];

    /// <summary>With false the badge shows no number.</summary>
    public void RegisterShowText(bool enabled) => content.Object.Active = enabled;

    /// <summary>Counts anew whenever the event is raised; pass the event by reference.</summary>
    public void RegisterTrigger(ref Action? trigger) => trigger += Refresh;

    /// <inheritdoc cref="RegisterTrigger(ref Action?)"/>
    public void RegisterTrigger(ref Action<int>? trigger) => trigger += _ => Refresh();

    public void RegisterCalculator(params Func<int>[] calculate)
    {
        calculateFunc.AddRange(calculate);
        Refresh();
    }

    public void CancellationCalculater(params Func<int>[] calculate)
    {
        foreach (Func<int> function in calculate) calculateFunc.Remove(function);
    }

    public void Refresh()
    {
        int sum = 0;
        foreach (Func<int> count in calculateFunc) sum += count();
        content.Text = sum.ToString(CultureInfo.InvariantCulture);
        Object.Active = sum > 0;
    }
}
