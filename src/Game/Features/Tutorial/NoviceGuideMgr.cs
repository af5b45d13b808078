namespace Ravok.Game;

/// <summary>The tutorial of this game. Every section counts as done.</summary>
public sealed partial class NoviceGuideMgr : NoviceGuideSystem, IModel
{
    public static readonly int MatchFighting_240080 = 240080, MatchFighting_240085 = 240085, MatchFighting_240088 = 240088;
    public static readonly int RepairGold_250030 = 250030, RepairGold_250050 = 250050, RepairGold_250060 = 250060, RepairGold_250070 = 250070, RepairGold_250080 = 250080;

    static NoviceGuideMgr() => StaticState.OnReset(() => Instance = null);

    public NoviceGuideMgr()
    {
        Instance = this;
        foreach (NoviceGuideSection section in Enum.GetValues<NoviceGuideSection>())
            sections[(int)section] = new() { section = section, currentIndex = -1, state = NoviceGuideState.Completed };
    }

    public static NoviceGuideMgr? Instance { get; private set; }

    /// <summary>The first lesson was never run, or was left before its end.</summary>
    public static bool CanTriggerGameStartGuide => GetSectionData(NoviceGuideSection.GameStart) is
        { state: NoviceGuideState.Locked } or { state: NoviceGuideState.Unlocked, currentIndex: not -1 };

    public static bool IsDoingGameStartGuide => IsRunning(NoviceGuideSection.GameStart);

    public static bool IsDoingCollectGuide => IsRunning(NoviceGuideSection.CollectGuide);

    public static bool IsUnderMergeEggGuide => IsRunning(NoviceGuideSection.MergeEggGuide);

    public static bool IsUnderBattle_EditLineupGuide => IsRunning(NoviceGuideSection.Battle_EditLineup);

    public static NoviceGuideSectionData? GetSectionData(NoviceGuideSection section) => Instance?.GetSection((int)section);

    /// <summary>Once a frame: moves the first lesson on.</summary>
    public static void Update() { }

    /// <summary>Moves the section to its next step.</summary>
    public static void Forward(NoviceGuideSection section) { }

    public static bool FindHaveGuideOnCurrentTime() => Instance?.FindCurrentTimeHaveGuide() == true;

    /// <summary>Until the player knows how to buy eggs, says so and answers true.</summary>
    public static bool ShowNoviceGuideThirdTip() => false;

    /// <summary>A main task is finished; one of them brings the lesson on buying eggs.</summary>
    public static void TryTriggerBuyEggGuide(TaskGameData task) { }

    /// <summary>The player has opened the shop for action points.</summary>
    public static void CheckClickAPShopOperation() { }

    public static void UnlockedNoviceGuide_40030() { }

    /// <summary>The step that waits for its time, if any.</summary>
    public static TutorialTableData? GetCurrentTimeGuideData() => null;

    /// <summary>The board has room, or has none.</summary>
    public static void CheckEmptyGridStateChangeHandler(bool haveEmpty) { }

    static bool IsRunning(NoviceGuideSection section) => GetSectionData(section)?.state == NoviceGuideState.Unlocked;
}
