/*
 * Lists map objects by group or search text, adds the chosen one at the middle of the camera's
 * view, and clears objects or opens forests. The dropdown and the search field both end in Show,
 * which replaces currentArticleList and redraws the scroll view from it. Changes to the village
 * pass through WhileInVillage, which drops them when the player is elsewhere. Adding and unlocking
 * change the local map first and then queue a message that tells the server.
 */
namespace Ravok.Game;

/// <summary>The console's page that puts any object into the village, sweeps it and opens its forests.</summary>
public sealed class DebugUI_ObjectSubInterface : Component
{
    [Authored] public Button addArticleButton = null!, clearArticleButton = null!, clearMonsterButton = null!, unlockForestButton = null!, searchButton = null!;
    [Authored] public Toggle trapToggle = null!, rangeToggle = null!;
    [Authored] public APScrollView scrollView = null!;
    [Authored] public Dropdown typeSelectDropDown = null!;
    [Authored] public InputField inputField = null!;

    /// <summary>The groups of the filter, after "all".</summary>
    int[] groups = [];
    /// <summary>
    /// The rows on display. The scroll view asks for them by index, so this list must be replaced
    /// before a refresh.
    /// </summary>
    List<MapObjectTableData> currentArticleList = [];

    static bool InVillage => GameMgr.CurrentState == GameState.MergeScene && !MapMgr.IsBoardLeft;
    /// <summary>
    /// Evaluated anew at each use; objects of the defensive base are left out.
    /// </summary>
    static IEnumerable<MapObjectTableData> VillageRows => TableDataMgr.GetAllMapObjectTableData().Where(row => row.group != (int)MapobjectGroupEnum.Defensive);

    protected override void OnCreated()
    {
        addArticleButton.Clicked += () =>
        {
            // The button opens and closes the list; the rows are filled again either way.
            scrollView.Object.Active = !scrollView.Object.Active;
            OnTypeSelectValueChanged(typeSelectDropDown.Value);
        };
        clearArticleButton.Clicked += OnClearArticleButtonHandler;
        clearMonsterButton.Clicked += () => WhileInVillage(MapMgr.RemoveAllMonster);
        unlockForestButton.Clicked += () => WhileInVillage(UnlockForest);
        inputField.EditEnded += _ => SearchOneArticle();
        searchButton.Clicked += SearchOneArticle;
        typeSelectDropDown.Changed += OnTypeSelectValueChanged;
        rangeToggle.Changed += MapMgr.ShowOrHideAllAttackRangeOutLine;
        trapToggle.Changed += MapMgr.ShowOrHideAllTrap;
        // Subscribed once when a row is created, not at each refresh, so a reused row does not add
        // its object several times. The id comes with the click, whatever data the row shows by
        // then.
        scrollView.Event_OnCreateScrollViewItem += row => row.Get<AddArticleItem>()!.Event_OnSelectedButtonClick += id => WhileInVillage(
            () => AddOneArticle(id));
        scrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<AddArticleItem>()!.Data = currentArticleList[index];
        scrollView.Object.Active = false;
    }

    /// <summary>
    /// Takes the toggle's state from the map whenever the page is enabled, so the two agree.
    /// </summary>
    protected override void OnEnabled() => rangeToggle.IsOn = MapMgr.showAttackRange;

    static void WhileInVillage(Action change)
    {
        if (InVillage) change();
    }

    static string NameOf(MapobjectGroupEnum group) => group switch
    {
        MapobjectGroupEnum.Resources => Literal.Of("资源"),
        MapobjectGroupEnum.Miracle => Literal.Of("奇迹"),
        MapobjectGroupEnum.MiracleReleated => Literal.Of("奇迹相关"),
        MapobjectGroupEnum.Monster => Literal.Of("生物和蛋"),
        MapobjectGroupEnum.Sundries => Literal.Of("杂物"),
        _ => Literal.Of("其他"),
    };

    void OnTypeSelectValueChanged(int index)
    {
        // The options are built at the first call, one for each group in table order. Groups that
        // share the label for "other" still get separate entries, since the filter goes by
        // position and not by name.
        if (groups.Length == 0)
        {
            List<MapObjectTableData> firsts = [.. VillageRows.DistinctBy(row => row.group)];
            groups = [.. firsts.Select(row => row.group)];
            typeSelectDropDown.SetOptions([Literal.Of("所有"), .. firsts.Select(row => NameOf((MapobjectGroupEnum)row.group))]);
        }

        // Option 0 means all, so option 3 reads groups[2]. Testing for 0 first keeps the index
        // from becoming -1.
        Show(VillageRows.Where(row => AddArticleItem.IsPlaceable(row) && (index == 0 || row.group == groups[index - 1])));
    }

    void SearchOneArticle()
    {
        string text = inputField.Text;
        // An empty search returns to the dropdown's choice.
        if (text.Length == 0)
        {
            OnTypeSelectValueChanged(typeSelectDropDown.Value);
            return;
        }

        scrollView.Object.Active = true;
        // Matches any part of the id or of either name, so "1001" finds 100101. Unlike the
        // dropdown it searches the whole table, with no filter by group or placeability.
        Show(TableDataMgr.GetAllMapObjectTableData()
            .Where(row => $"{row.id}".Contains(text) || row.currentName?.Contains(text) == true || row.standbyName?.Contains(text) == true));
    }

    void Show(IEnumerable<MapObjectTableData> rows)
    {
        // Copied into a list at once, because the count and the later row callbacks must see the
        // same rows.
        currentArticleList = [.. rows];
        // Initialized at first use, before the first refresh.
        if (!scrollView.IsInitailized) scrollView.Initialize(forceRefresh: true);
        scrollView.Refresh(currentArticleList.Count, forceUpdateData: true);
    }

    static void AddOneArticle(int id)
    {
        Vector3 middle = new(ScreenGestureTool.MapCameraPos, 0);
        MapObjectTableData row = TableDataMgr.Tables.Need<MapObjectTableData>(id);
        List<MapGrid> room = [];
        // Objects detached from the grid need no free cell. Of these, just creatures are reported
        // to the server.
        if (row.detachGrid)
        {
            if (MapMgr.AddOneMapObject_Floating(id, middle) is { Data.IsMonster: true } creature) Report(creature, middle);
        }
        else if (MapMgr.GetCanBePlaceGrids(MapMgr.GetPoint(middle), row, room) && MapMgr.AddEntity(room[0], id) is { } thing)
        {
            GameNetMgr.CacheSend(
                (int)Cmd.GameSerCmd.DebugAddObject,
                new Network.DebugAddObjectEvent { Type = Network.DebugAddObjectType.Debug, ObjectList = { ComUtil.ConverMapObjectToObjectInfo(thing) } });
        }
        else
        {
            Debug.LogError("放不下");
        }
    }

    /// <summary>
    /// Tells the server of the new creature, then adds the stamina it brings to the local supplies,
    /// with the ceiling check turned off, and plays the gain from the creature's place.
    /// </summary>
    static void Report(MapObject creature, Vector3 place)
    {
        Data.AddSingleMonster added = ComUtil.ConverMapObjectToSingleMonsterItem(creature);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.AddMonster, new Network.AddMonsterEvent { Type = Network.AddMonsterType.Debug, Add = { added } });
        Article stamina = new((int)Data.Variable.Ap, (int)added.AddAp);
        ComUtil.ModifySupplies(stamina, ceilingJudge: false);
        AnimMgr.PlayMapToUISuppliesFlyAnim(stamina, place, showNumber: true);
    }

    /// <summary>
    /// The village is checked twice: when the dialog opens and again on confirmation, since the
    /// player may have left in between.
    /// </summary>
    static void OnClearArticleButtonHandler() => WhileInVillage(() => UIMgr.ShowUIWithSortingLayer<ConfirmUICtrl>("Quit")
        ?.SetOkAndCancelButtonText(Literal.Of("确定清除"), Literal.Of("取消"))
        .RefreshUI(Literal.Of("清除物体"), Literal.Of("确定清除所有物体吗？\n该行为不可恢复，请谨慎使用。"), () => WhileInVillage(MapMgr.RemoveAllEntity), null));

    /// <summary>The trees only: clouds over the block stay.</summary>
    static void UnlockForest()
    {
        // One click opens one block, the one that is currently next; when none is left there is
        // just a log line.
        if (!TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.GetCurrentLockedForest(), out MapUnlockTableData? block))
        {
            Debug.Log("当前无可以解锁的地形");
            return;
        }

        // Building the message already fells the trees, and what FellAtOnce returns becomes its
        // list. The block is marked as unlocked afterwards, and the tip is refreshed last so that
        // it reflects the new state.
        Network.DebugUnlockTerrainEvent unlock = new() { Id = (uint)block.id, List = { MapMgr.FellAtOnce(block) } };
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugUnlockTerrain, unlock);
        MergeSceneModel.UnlockTheForest(block.id);
        MapMgr.RefreshForestTip();
    }
}
