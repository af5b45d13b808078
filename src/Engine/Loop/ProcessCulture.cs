using System.Globalization;

namespace Ravok.Engine;

/// <summary>
/// One culture for the whole process, whatever the player's system says: what is written to files and messages must be readable anywhere.
/// </summary>
static class ProcessCulture
{
    static readonly CultureInfo culture = Create();

    public static void Install()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
    }

    static CultureInfo Create()
    {
        const int numberThenSign = 1;
        var own = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        own.NumberFormat.PercentPositivePattern = own.NumberFormat.PercentNegativePattern = numberThenSign;   // "25%", not "25 %"
        return CultureInfo.ReadOnly(own);
    }
}
