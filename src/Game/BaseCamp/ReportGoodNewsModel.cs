namespace Ravok.Game;

/// <summary>What the report of the player's absence counts.</summary>
public sealed class ReportGoodNewsData : LocalDBBase;

/// <summary>What happened while the player was away.</summary>
public sealed class ReportGoodNewsModel : IModel
{
    /// <summary>Right after login: opens the report when there is news.</summary>
    public static bool CheckOpenReportGoodNewsUI() => false;

    public static void SaveReportGoodNewsData() { }
}
