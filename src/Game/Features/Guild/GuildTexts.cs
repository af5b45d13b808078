/*
 * Gathers text ids and small formatters, so that a guild's settings read the same in the form, the
 * pickers and other windows. Matches and Approval return ids for SetText, while Members and
 * WhoMayJoin return finished strings.
 */
namespace Ravok.Game;

/// <summary>Words that several guild windows use.</summary>
public static class GuildTexts
{
    public const int NothingWritten = 201000017, BlockedWord = 201000020, Applied = 214000005, Ok = 214000015, NoGuildFound = 214000025, Cancel = 214000054;
    public const int Everyone = 214000012, Closed = 214000013, FromLevel = 214000014;
    public const int TakesPart = 214000018, StaysOut = 214000019, ApprovalNeeded = 214000021, NoApproval = 214000022;

    /// <summary>
    /// A text with more placeholders than values makes string.Format throw, so the values must suit
    /// the id.
    /// </summary>
    public static string Format(int textId, params object?[] values) => string.Format(L10Mgr.GetText(textId), values);

    public static int Matches(bool takesPart) => takesPart ? TakesPart : StaysOut;

    public static int Approval(bool needed) => needed ? ApprovalNeeded : NoApproval;

    public static string Members(UnionData guild) => $"{guild.PlayerList.Count}/{UnionModel.MaxMembers}";

    /// <summary>
    /// The order matters: a refusing condition may still carry Join and Level from before, and must
    /// read as closed.
    /// </summary>
    public static string WhoMayJoin(Data.GuildJoinCondition condition) => condition switch
    {
        { Refuse: true } => Format(Closed),
        { Join: Data.GuildJoin.Level } => Format(FromLevel, condition.Level),
        { Join: Data.GuildJoin.Nil } => Format(Everyone),
        _ => "",
    };

    /// <summary>The row with this id, else the game's language.</summary>
    public static LanguageTableData Language(long id) => TableDataMgr.Tables.Get<LanguageTableData>((int)id) ?? SettingModel.CurrentLanguage;

    /// <summary>Tells the player when one of the texts has a word that will not do.</summary>
    public static bool AreDecent(params string[] texts)
    {
        // The check stops at the first text that fails, so the player gets one message however
        // many are blocked.
        bool decent = texts.All(text => ComUtil.CheckWordBlock(text) == "");
        if (!decent) Toast.Say(BlockedWord);
        return decent;
    }
}
