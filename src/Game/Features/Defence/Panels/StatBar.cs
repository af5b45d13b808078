using System.Globalization;

namespace Ravok.Game;

/// <summary>One value of a building as a share of its highest level's, and what the next level adds.</summary>
public sealed class StatBar : Component
{
    /// <summary>A first level may have a thousandth of the last one's value, and still shows.</summary>
    const double LeastSeen = 0.03;

    /// <summary>What the next level reaches, behind what the building has now.</summary>
    [Authored] public Image sliderImageH = null!, sliderImageF = null!;

    [Authored] public Label valueHText = null!;

    /// <param name="next">Null where no next level is shown.</param>
    /// <param name="wording">How a value is written; a plain number unless told.</param>
    public void Show(double now, double? next, double top, Func<double, string>? wording = null)
    {
        wording ??= Number;
        Show(now, next, top, next > now ? wording(now) + Gain(wording(next.Value - now)) : wording(now));
    }

    /// <inheritdoc cref="Show(double, double?, double, Func{double, string}?)"/>
    public void Show(double now, double? next, double top, string text)
    {
        Object.Active = true;
        sliderImageF.FillAmount = Share(now);
        sliderImageH.FillAmount = next is null ? 0 : Share(next.Value);
        valueHText.Text = text;

        float Share(double value) => top > 0 ? (float)Math.Clamp(value / top, value > 0 ? LeastSeen : 0, 1) : 1;
    }

    public static string Gain(string amount) => $"<color=#139959> + {amount}</color>";

    public static string Number(double value) => Math.Round(value, 2).ToString(CultureInfo.InvariantCulture);
}
