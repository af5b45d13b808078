namespace Ravok.Rules;

/// <summary>One activity of the two weeks that repeat for ever, counted from each player's first day. Id from 1 to 99.</summary>
public sealed class ActivityCalendarTableData : TableDataBase
{
    public const int DaysOfRound = 14, MostRows = 100;

    /// <summary>1 a bundle for diamonds, 2 a list of them, 3 a bundle for money, 7 the paid sign-in.</summary>
    [EnumValue(typeof(Config.BackstageCustomActivityType))]
    public int type;

    /// <summary>From 1 to 14.</summary>
    public int firstDay;

    /// <summary>It ends within its round.</summary>
    public int days;

    public int minLevel;

    /// <summary>By the language's name. The server sends these words, so they are no text ids.</summary>
    public Dictionary<string, string> title = [], description = [];

    /// <summary>What is sold: one offer, or several in a list.</summary>
    [RowId(typeof(ActivityOfferTableData))]
    public int[]? offers;

    /// <summary>The gifts of a paid sign-in.</summary>
    [RowId(typeof(SignInTemplateTableData), Optional = true)]
    public int signIn;
}
