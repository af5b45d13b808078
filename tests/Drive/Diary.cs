/*
 * Gathers what happened during a page of play and turns it into a text. Begin empties the page's
 * lists, but the known ids, kinds and button names, the last level and forest and the starting
 * time outlive it, so a discovery is told once and not on each page. Look compares the game's
 * state with that memory and passes what is new to Note. Begin or Arrive has to come first,
 * because Note counts its minutes from the start that they set.
 */
using System.Text;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>What a villager has done, seen for the first time and waited for.</summary>
sealed class Diary
{
    /// <summary>
    /// Deeds are grouped by Kind, failures keep their full wording.
    /// </summary>
    readonly Dictionary<string, int> deeds = [], failures = [];
    readonly Dictionary<string, float> waits = [];
    readonly HashSet<int> knownKinds = [], knownIds = [];
    readonly HashSet<string> knownButtons = [];
    readonly List<string> news = [];
    float? start;
    /// <summary>
    /// Both begin at 0, so the first look notes any other value.
    /// </summary>
    int level, forest;

    public static float Now => Clock.RealTime;

    /// <summary>A new page. The day goes on.</summary>
    public void Begin()
    {
        deeds.Clear();
        failures.Clear();
        waits.Clear();
        news.Clear();
        start ??= Now;
        Look();
    }

    public IReadOnlyDictionary<string, int> Deeds => deeds;

    /// <summary>A new page after a start of the game: what is there already is no news.</summary>
    public void Arrive()
    {
        Begin();
        // Cleared only after Begin has looked: the known sets are filled by then, and later looks
        // stay silent about these things.
        news.Clear();
    }

    public void Did(string deed) => deeds[Kind(deed)] = deeds.GetValueOrDefault(Kind(deed)) + 1;

    public void Failed(string deed) => failures[deed] = failures.GetValueOrDefault(deed) + 1;

    public void Waited(float seconds, string why) => waits[why] = waits.GetValueOrDefault(why) + seconds;

    /// <summary>Writes down what is new.</summary>
    public void Look()
    {
        PlayerGameData player = PlayerModel.GameData;
        // The new value is stored while the text is built, so the same level isn't noted again; a
        // drop is noted as well.
        if (player.Level != level) Note($"level {level = player.Level}");
        if (MergeSceneModel.ForestProgress != forest) Note($"forest {forest = MergeSceneModel.ForestProgress}");
        foreach (MapObject thing in MapMgr.EntityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsUnLocked)) Meet(thing.Data.Id);
        foreach (int creature in MergeSceneModel.MonsterDataDic.Where(ofOneId => ofOneId.Value.Count > 0).Select(ofOneId => ofOneId.Key)) Meet(creature);
        // Without the screen, its buttons wait for a later look. Activity is tested before Add, so
        // a hidden button stays unknown until it shows.
        if (UIMgr.GetUI<BaseCampUICtrl>(true) is { } screen)
            foreach (Button button in screen.Object.AllBelow<Button>())
                if (button.Object.ActiveInHierarchy && knownButtons.Add(button.Name)) Note($"button {button.Name}");
    }

    /// <summary>
    /// Leaves the page as it is; only Begin and Arrive empty it.
    /// </summary>
    public string Tell()
    {
        StringBuilder text = new();
        text.Append(string.Join('\n', news));
        foreach ((string deed, int times) in deeds.OrderByDescending(deed => deed.Value)) text.Append($"\n  {deed}: {times}");
        foreach ((string why, float seconds) in waits.OrderByDescending(wait => wait.Value)) text.Append($"\n  waited {seconds / 60:0.0} min: {why}");
        foreach ((string deed, int times) in failures) text.Append($"\n  in vain: {deed}, {times} times");
        return text.ToString();
    }

    void Meet(int id)
    {
        if (!knownIds.Add(id)) return;
        string name = TableDataMgr.GetSingleMapObjectTableData(id)?.standbyName ?? $"{id}";
        // Ids that share their hundreds are one kind: after 1203, id 1204 is "new" but no "new
        // kind".
        if (knownKinds.Add(id / 100)) Note($"new kind: {name}");
        else Note($"new: {name}");
    }

    void Note(string what)
    {
        float minutes = (Now - start!.Value) / 60;
        PlayerGameData player = PlayerModel.GameData;
        news.Add(
            $"{minutes,6:0.0} min  {what}  (level {player.Level}, {player.Exp} exp, stamina {player.ActionPower}, "
            + $"gold {player.Gold}, power {MyMonsterModel.monsterPower}, room {MapMgr.currentSceneMapLoad.emptyGridList.Count})");
    }

    /// <summary>"merge 3 × Twig" is one kind of deed with all other merges of three.</summary>
    static string Kind(string deed) => deed.Split(' ') is ["merge", var size, ..] ? $"merge {size}" : deed;
}
