using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>Through the launch screen, which asks a newcomer to agree and lets all others pass, to the first board.</summary>
    [Command("enter")]
    IEnumerable<string> Enter()
    {
        const float patience = 120;
        bool Arrived() => LaunchMgr.CurrentProgress == LaunchProgress.LaunchCompleted && MapMgr.MapEnabled && !IsOpen("GameSceneLoadingUI");
        bool Asked() => Find("LaunchUI/startGameButton") is { } button && PointerRouter.PointOf(button) is not null;

        foreach (string moment in WaitUntil(() => Arrived() || Asked(), patience, "the game did not start")) yield return moment;
        if (!Arrived())
        {
            if (Find("LaunchUI/privacyAgreementToggle")?.Get<Toggle>() is { IsOn: false })
                foreach (string moment in Click("LaunchUI/privacyAgreementToggle")) yield return moment;
            foreach (string moment in Click("LaunchUI/startGameButton")) yield return moment;
        }

        foreach (string moment in WaitUntil(Arrived, patience, "no board came").Concat(Pass(2))) yield return moment;
    }

    /// <summary>For windows that no button leads to. Words become the window's argument, whole numbers as numbers.</summary>
    [Command("open")]
    internal IEnumerable<string> Open(string window, string[] words)
    {
        Type controller = ShownWindows.Classes.FirstOrDefault(type => type.Name.Replace("Ctrl", "") == window)
            ?? throw new LineFailed($"there is no window {window}");
        object[] values = [.. words.Select(word => int.TryParse(word, out int number) ? (object)number : word)];
        Type[] signature = values.Length switch { 0 => [], 1 => [typeof(object)], _ => [typeof(object[])] };
        MethodInfo show = typeof(UIMgr).GetMethod(nameof(UIMgr.ShowUI), 1, signature)!.MakeGenericMethod(controller);
        if (Call(show, values.Length > 1 ? [values] : values) is null) throw new LineFailed($"{window} did not open");
        return Pass(0.5f);
    }

    [Subject("server")]
    static JsonNode ServerAddress() => Desktop.OwnServer.Address ?? throw new LineFailed("this game has no server of its own");

    /// <summary>Scripts are written in English; in another language whatever translates a text with these words will do.</summary>
    static Func<bool> Says(string words)
    {
        string[] written = words.Split('|');
        string[]? translated = null;
        return () =>
        {
            if (HasLanguage && !SpeaksEnglish) translated ??= [.. written, .. written.SelectMany(Translations)];
            return ShownTexts().Any(text => (translated ?? written).Any(text.Contains));
        };
    }

    /// <summary>Not before the launch or the editor has begun, nor in the gallery, which shows both.</summary>
    static bool HasLanguage => LaunchMgr.CurrentProgress != default || TerrainEditor.Instance.Alive();

    /// <summary>Of "English|中文" the half that suits the game.</summary>
    static string InOwnLanguage(string words) => words.Split('|') is [var english, var chinese] ? SpeaksEnglish ? english : chinese : words;

    static bool SpeaksEnglish => HasLanguage && SettingModel.CurrentLanguage.id == TableDataMgr.LanGuageID_EN;

    static IEnumerable<string> Translations(string words) =>
        from row in TextTableMgr.GetAllTextTableData().Select(row => row.dataDic).Concat(TextTableMgr.GetAllLiteralTableData().Select(row => row.dataDic))
        where row["English"].Contains(words) || FixedPieces(row["English"]).Any(piece => piece.Length > 3 && words.Contains(piece))
        select FixedPieces(row[SettingModel.CurrentLanguage.name]).MaxBy(piece => piece.Length) into piece
        where piece.Length > 0
        select piece;

    static IEnumerable<string> FixedPieces(string text) => Regex.Split(Markup().Replace(text, ""), @"\{[^}]*\}").Select(piece => piece.Trim());
}
