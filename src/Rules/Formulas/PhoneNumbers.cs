namespace Ravok.Rules;

/// <summary>The numbers that an account can be bound to.</summary>
public static class PhoneNumbers
{
    /// <summary>Eleven digits: a 1, then one from 3 to 9.</summary>
    public static bool IsValid(string number) => number is ['1', >= '3' and <= '9', ..] && number.Length == 11 && number.All(char.IsAsciiDigit);
}
