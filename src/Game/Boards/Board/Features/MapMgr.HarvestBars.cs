/*
 * Limits the progress bars over places of harvest to a few. FindRuinToShowCollectProgressBar
 * clears the old bars, then fills currentShowProgressMapObjs with the open places that hold the
 * least, as many as a table constant allows; the scene handler runs it when the merge scene has
 * loaded. Event_PressObjectHandler shows a bar for the pressed object too, and reads the same list
 * so that a chosen place keeps its bar when the player presses elsewhere.
 */
namespace Ravok.Game;

// Bars over harvested objects that say how much they still hold. Only the emptiest show theirs, and the one that was touched last.
public sealed partial class MapMgr
{
    public static void BindMapMgrFinishedHandler(SceneLoaderBase loaderBase)
    {
        if (GameMgr.CurrentState == GameState.MergeScene) FindRuinToShowCollectProgressBar(null);
    }

    public static void FindRuinToShowCollectProgressBar(MapObject? mapObj)
    {
        foreach (MapObject place in msCollectEntityList)
            if (place.IsUnLocked == place.Data.CanCollect) place.HideMSCollectProgressBar();
        // Comes after the loop above, which may just have hidden this very bar.
        if (mapObj is { Data: not null } && mapObj == lastSelectedMapObject) mapObj.RefreshMsCollectRuinItem(false);

        currentShowProgressMapObjs.Clear();
        // Sorts by the amount itself, not by its share of the maximum: with a limit of one, 2 of 3
        // wins over 5 of 100. Full places drop out.
        currentShowProgressMapObjs.AddRange(msCollectEntityList
            .Where(place => place is { IsUnLocked: true, Data: { CanCollect: true, IsMiracle: false } }
                && place.Data.collectCurrentMount < place.Data.CollectMaxMount)
            .OrderBy(place => place.Data.collectCurrentMount)
            .Take(TableDataMgr.GetConstById(Config.Define.ObjectMessage4002)));
        foreach (MapObject place in currentShowProgressMapObjs) place.RefreshMsCollectRuinItem(false);
    }

    public static void Event_PressObjectHandler(Vector2 pos, MapObject? pressedMapObject)
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        if (lastSelectedMapObject is { Data: not null } last && last != pressedMapObject && !currentShowProgressMapObjs.Contains(last))
            last.HideMSCollectProgressBar();
        if (pressedMapObject is not { Data: not null }) return;
        pressedMapObject.RefreshMsCollectRuinItem(false);
        // Reached only with a real object, so a press on nothing hides the last bar but keeps the
        // last object remembered.
        lastSelectedMapObject = pressedMapObject;
    }

    /// <summary>Clicks change no bar.</summary>
    public static void Event_ClickObjectHandler(Vector2 pos, MapObject? clickMapObject) { }

    public static bool IsThereCanCollectRuins() =>
        msCollectEntityList.Exists(place => place is { Data: { IsMergeSceneRuins: true, CanCollect: true }, IsUnLocked: true, IsPurified: true });
}
