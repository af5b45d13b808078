/*
 * Gives the record rows and the attack summary their shared colours, result texts and signed
 * numbers. Of and ResultText both go by IsVictory, so colour and wording can't disagree.
 */
namespace Ravok.Game;

/// <summary>The colours of a row that tells of a victory or a defeat.</summary>
sealed record RecordLook(Color Background, Color BattleResultBg, Color BattleResultText, Color Time, Color Line)
{
    const int TextAttackWon = 209000004, TextAttackLost = 209000005, TextDefenceHeld = 209000006, TextDefenceLost = 209000007;

    static readonly RecordLook Victory = new(Hex("CFBEA4"), Hex("C0AB8D"), Hex("7F5729"), Hex("906F49"), Hex("BBA586"));
    static readonly RecordLook Defeat = new(Hex("D8AE97"), Hex("DD6D59"), Hex("631F11"), Hex("7F4839"), Hex("BB9686"));
    static readonly Color Loss = Hex("FF7777"), Gain = Hex("FFFFFF");

    public static RecordLook Of(CombatRecordItemData record) => record.IsVictory ? Victory : Defeat;

    /// <summary>
    /// Victory means that trophies were gained, so an attack that changed nothing reads as lost.
    /// </summary>
    public static int ResultText(CombatRecordItemData record) =>
        record.IsAttacker ? record.IsVictory ? TextAttackWon : TextAttackLost : record.IsVictory ? TextDefenceHeld : TextDefenceLost;

    /// <summary>
    /// A negative number brings its own minus, so only the gain gets a sign: -12 stays -12, 12
    /// becomes +12.
    /// </summary>
    public static void ShowChange(Label label, int change, bool isLoss) => (label.Text, label.Color) = isLoss ? ($"{change}", Loss) : ($"+{change}", Gain);

    /// <summary>
    /// Expects the loss as a positive amount.
    /// </summary>
    public static void ShowLoss(Label label, long gold) => (label.Text, label.Color) = ($"-{gold}", Loss);

    static Color Hex(string hex) => ColorUtil.ParseHexString(hex);
}
