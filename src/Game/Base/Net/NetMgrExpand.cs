/*
 * Keeps two tables in memory, one for command descriptions and one for response codes, which
 * Initialize fills from text assets through Lines. Until then, and again after the registered
 * reset has cleared them, every lookup answers with the default texts.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>What commands and response codes are called in the log.</summary>
public static class NetMgrExpand
{
    const string DefaultDescription_Cmd = "未定义注释";
    const string DefaultContent_ResponseCode = "未定义错误";
    const string DefaultDescription_ReponseCode = "未定义注释";

    static readonly Dictionary<int, string> cmdDescriptionDic = [];
    static readonly Dictionary<int, (string content, string description)> codeDescriptionDic = [];

    static NetMgrExpand() => StaticState.OnReset(() =>
    {
        cmdDescriptionDic.Clear();
        codeDescriptionDic.Clear();
    });

    public static void Initialize()
    {
        // With TryAdd the first line of a duplicate id wins, and a repeated Initialize keeps the
        // entries already there.
        foreach ((int cmd, _, string description) in Lines("cmd_config")) cmdDescriptionDic.TryAdd(cmd, description);
        // The content is the code as written in the asset: "5|busy" gives ("5", "busy").
        foreach ((int code, string written, string description) in Lines("responseCode_config")) codeDescriptionDic.TryAdd(code, (written, description));
    }

    public static string GetCmdDescription(int cmd) => cmdDescriptionDic.GetValueOrDefault(cmd, DefaultDescription_Cmd);

    public static (string content, string description) GetRespondCodeDescription(int responseCode) =>
        codeDescriptionDic.GetValueOrDefault(responseCode, (DefaultContent_ResponseCode, DefaultDescription_ReponseCode));

    /// <summary>The lines id|text of a text asset; lines of another form are passed over.</summary>
    static IEnumerable<(int id, string written, string text)> Lines(string assetName)
    {
        // A missing asset reads as empty text, whose single empty line has one field and yields
        // nothing.
        string text = ResMgr.Load<TextAsset>(assetName)?.Text ?? "";
        foreach (string line in text.Split('\n'))
        {
            // Without the trim, files with Windows line ends would leave a carriage return in the
            // last field.
            string[] fields = line.TrimEnd('\r').Split('|');
            // Fields after the second are ignored: "12|a|b" yields 12, "12" and "a".
            if (fields.Length > 1 && int.TryParse(fields[0], CultureInfo.InvariantCulture, out int id)) yield return (id, fields[0], fields[1]);
        }
    }
}
