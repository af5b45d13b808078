/*
 * Reads the game's C# files, the table of constants and the schema as text and checks rules on
 * them with regular expressions. The sources are loaded once, stripped of comments and plain
 * strings, and shared by the tests as floor, file and code. FoundUpwardReferences works out which
 * names in Base belong to higher floors, and its result is compared in both directions with the
 * list of tolerated references. Nothing is compiled or resolved here, so the checks depend on how
 * the sources are laid out, such as indentation and one declaration per line.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ravok.GameTests;

/// <summary>Rules about the source itself that no compiler keeps.</summary>
public sealed partial class SourceTests
{
    const string Lowest = "Base";

    /// <summary>Where the lowest floor of src/Game still knows what stands above it: a file, and the classes. Only ever strike something out.</summary>
    const string UpwardReferences = """
        ComUtil.Items: APBarComponent, BreakThroughBarComponent, DiamondBarComponent, ExpComponentBar, FightTicketBarComponent, GainNewObjectUICtrl
        ComUtil.Items: GoldBarComponent, LotteryTicketBarComponent, MonsterMsgUICtrl, PoolMgr_SkeletonAnimationTime
        ComUtil.Items: SettingModel, SkeletonAnimationTime, WaterBarComponent
        ComUtil.Supplies: MergeContestModel
        ComUtil: GameMgr
        DesktopHost: PaymentSheetUICtrl
        GameAnalysisMgr: LaunchMgr
        QZNativeCallEngine: AnimMgr, LaunchMgr, PurchaseModel
        GameNetMgr: GameMgr, GameNetMgr.ChatClientConnectedHandler, GameNetMgr.ChatClientDisconnectedHandler
        GameNetMgr: GameNetMgr.ResetChatReconnection, GameNetMgr.UpdateChatClient
        PlayerGameData.ActionPower: MonthCardModel
        PlayerGameData.Levels: TaskMgr
        PlayerModel: LaunchMgr, MapMgr, MonthCardModel
        PlayerProfile.Entries: BattleModel, SettingModel
        L10Mgr: SettingModel
        TableDataMgr.Outputs: HandbookProgress
        WindowExpansion: ComUtil.ConverTimestampToCountdown
        GainObjectItem: GainNewObjectUICtrl
        UIUtil: ComUtil.CanvasToWorldPosition, ComUtil.WorldToCanvasPosition
        """;

    /// <summary>
    /// Filled when the class is first used, so a source folder that is missing fails every test
    /// here, not just one.
    /// </summary>
    static readonly (string Floor, string File, string Code)[] sources = [.. Sources()];

    [Fact]
    public void The_lowest_floor_knows_nothing_above_it()
    {
        // Turns a line such as "PlayerModel: LaunchMgr, MapMgr" into "PlayerModel: LaunchMgr" and
        // "PlayerModel: MapMgr", the form that FoundUpwardReferences yields. A line of the list
        // without ": " would throw in Pairs. A file may stand on several lines.
        string[] known = [.. UpwardReferences.Split('\n').SelectMany(line => Pairs(line.Split(": ")))], found = [.. FoundUpwardReferences()];
        Assert.True(!found.Except(known).Any(), $"""
            src/Game/Base is what all the rest uses, so it must not know classes of Boards, Features or Top. These references are new:
            {string.Join('\n', found.Except(known))}
            Let the class above register itself (an event, a delegate or an interface in Base), or move the file up to what it knows.
            """);
        // The other direction: an entry that no longer occurs fails too, so the list cannot keep
        // room for a reference to return unseen.
        Assert.True(!known.Except(found).Any(), $"""
            These upward references are gone. Strike them out of {nameof(UpwardReferences)}, so that they can't come back:
            {string.Join('\n', known.Except(found))}
            """);

        static IEnumerable<string> Pairs(string[] line) => line[1].Split(", ").Select(name => $"{line[0]}: {name}");
    }

    /// <summary>
    /// A nine-digit id that starts with 2 or 3 and is written straight into SetText or GetText
    /// fails, for example GetText(200000001). A named constant passes, because no digit follows the
    /// bracket.
    /// </summary>
    [Fact]
    public void Texts_are_asked_for_by_a_name() =>
        Assert.Empty(sources.SelectMany(source => BareText().Matches(source.Code).Select(call => $"{source.File}: give the id in {call.Value}) a name")));

    /// <summary>Who tunes a constant reads its note in the table, and who uses it reads the same beside its name.</summary>
    [Fact]
    public void Constants_are_described_alike_in_the_table_and_in_the_schema()
    {
        string table = File.ReadAllText(FromRoot("content", "tables", "ConstValueTableData.json"));
        string schema = File.ReadAllText(FromRoot("src", "Wire", "protos", "config.proto"));
        string[] inTable = [.. ConstantInTable().Matches(table).Select(row => $"{row.Groups[1]}: {row.Groups[2]}")];
        // The search starts at "enum Define", so numbered fields further up in the schema do not
        // count. If that text were missing, IndexOf would give -1 and the range would throw.
        string[] inSchema = [.. ConstantInSchema().Matches(schema[schema.IndexOf("enum Define")..]).Select(row => $"{row.Groups[1]}: {row.Groups[2]}")];
        // SequenceEqual compares order as well as words. If just the order differs, the test fails
        // although both lists in the message are empty.
        Assert.True(inTable.SequenceEqual(inSchema), $"""
            A constant stands in ConstValueTableData.json and in the enum Define of config.proto, both by id, with the same words as "note" and as comment.
            Only in the table: {string.Join("; ", inTable.Except(inSchema))}
            Only in the schema: {string.Join("; ", inSchema.Except(inTable))}
            """);
    }

    /// <summary>
    /// Yields "file: name" for each name used in Base that is declared only above it. A name is
    /// matched as text, so a member or variable in Base that happens to be called like a class
    /// above is reported as well.
    /// </summary>
    static IEnumerable<string> FoundUpwardReferences()
    {
        // Groups the files by the types they declare; a partial class has several files under one
        // name, perhaps on different floors.
        ILookup<string, (string Floor, string File, string Code)> homes = sources
            .SelectMany(source => Declaration().Matches(source.Code).Select(type => (Name: type.Groups[1].Value, Source: source)))
            .ToLookup(type => type.Name, type => type.Source);
        // A type counts as above only if none of its parts lies in Base.
        HashSet<string> above = [.. homes.Where(type => type.All(part => part.Floor != Lowest)).Select(type => type.Key)];
        // A class with parts on several floors: only the members of its upper parts count.
        foreach (var type in homes.Where(type => !above.Contains(type.Key)))
            above.UnionWith(type.Where(part => part.Floor != Lowest)
                .SelectMany(part => Member().Matches(part.Code)).Select(member => $"{type.Key}.{member.Groups[1].Value}"));

        foreach ((_, string file, string code) in sources.Where(source => source.Floor == Lowest))
        {
            // The first type declared in the file. Without one the group is empty and the third
            // candidate below starts with a dot, which matches nothing.
            string own = Declaration().Match(code).Groups[1].Value;
            // Each name is tried in three ways. In GameNetMgr a bare UpdateChatClient becomes
            // "GameNetMgr.UpdateChatClient", which finds members that the class has in an upper
            // part. For PlayerModel.Gold both the whole and "PlayerModel" are tried, so a class is
            // found through any of its members.
            IEnumerable<string> named = Name().Matches(code).SelectMany(name => (string[])[name.Value, name.Value.Split('.')[0], $"{own}.{name.Value}"]);
            foreach (string name in named.Where(above.Contains).Distinct().Order(StringComparer.Ordinal)) yield return $"{file}: {name}";
        }
    }

    static string FromRoot(params ReadOnlySpan<string> path) => Path.Combine([Root(), .. path]);

    /// <summary>
    /// The compiler fills in the path of this file, and two steps up from its folder lead to the
    /// root. Call it without an argument, and adjust the steps if the file moves to another depth.
    /// The tests need the sources at the place where they were compiled.
    /// </summary>
    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));

    static IEnumerable<(string Floor, string File, string Code)> Sources()
    {
        // Files are sorted by ordinal comparison, so failure messages come in the same order on
        // each system.
        foreach (string floor in (string[])[Lowest, "Boards", "Features", "Top"])
            foreach (string path in Directory.EnumerateFiles(FromRoot("src", "Game", floor), "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                yield return (floor, Path.GetFileNameWithoutExtension(path), NoCode().Replace(File.ReadAllText(path), ""));
    }

    /// <summary>Comments, plain texts, and what stands in an enumeration.</summary>
    [GeneratedRegex("""//[^\n]*|(?<!\$)"(?:\\.|[^"\\\n])*"|(?<=\benum \w+[^{;]*)\{[^}]*\}""")]
    private static partial Regex NoCode();

    /// <summary>
    /// Anchored to the start of a line, so nested, indented types are not seen.
    /// </summary>
    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|enum|interface|record|delegate [\w<>?\[\]]+) ([A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>
    /// Takes members indented by exactly four spaces that begin with one of the listed modifiers.
    /// One that begins with "private" or with no modifier is passed over. The name is the last word
    /// before a bracket, arrow, brace, equals sign, semicolon or line end.
    /// </summary>
    [GeneratedRegex(@"^    (?:(?:public|internal|static|readonly|const|async|event) )+[\w<>\[\]?,.() ]*?\b(\w+)(?=\(|<\w+>\(| =>| \{| =|;|$)",
        RegexOptions.Multiline)]
    private static partial Regex Member();

    /// <summary>A class, perhaps with a member. What is assigned to is no class.</summary>
    [GeneratedRegex(@"(?<![\w.])[A-Za-z]\w*(?:\.\w+)?\b(?! =[^=>])")]
    private static partial Regex Name();

    [GeneratedRegex(@"[SG]etText\([23]\d{8}")]
    private static partial Regex BareText();

    /// <summary>
    /// Expects a row on one line with the id first and the note last. Rows whose note begins with
    /// "Nothing reads it" are left out and so must not stand in the enum with a comment either.
    /// </summary>
    [GeneratedRegex("""{"id": (\d+), .*"note": "(?!Nothing reads it)(.*)"}""")]
    private static partial Regex ConstantInTable();

    /// <summary>
    /// Needs exactly two spaces before the comment; a constant written otherwise is missed and
    /// shows up as "only in the table".
    /// </summary>
    [GeneratedRegex(@"= (\d+);  // (.*)")]
    private static partial Regex ConstantInSchema();
}
