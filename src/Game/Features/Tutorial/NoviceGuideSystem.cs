namespace Ravok.Game;

public enum NoviceGuideState
{
    Locked = 0,
    Unlocked = 1,
    Completed = 2,
}

/// <summary>How far the player is in one section of the tutorial.</summary>
public sealed class NoviceGuideSectionData
{
    public NoviceGuideSection section;

    /// <summary>The step that runs; 0 before the first, -1 after the last.</summary>
    public int currentIndex;
    public NoviceGuideState state;
}

/// <summary>One step of a section.</summary>
public sealed class NoviceGuideSingleData
{
    public NoviceGuideState state;
}

/// <summary>The engine that leads the player through the steps of the tutorial's sections.</summary>
public class NoviceGuideSystem
{
    /// <summary>Switches the merge hints on or off.</summary>
    public static Action<bool>? Event_MergeTipSwitch;

    /// <summary>Section and step.</summary>
    public static Action<int, int>? Event_OnGuideUnlocked;

    /// <summary>Section and step, when the step is done for good and the next has not yet opened.</summary>
    public static Action<int, int>? Event_OnGuideWillFinished;

    /// <summary>Section and step, after the step's completion was handled.</summary>
    public static Action<int, int>? Event_OnGuideHaveFinished;

    protected readonly Dictionary<int, NoviceGuideSectionData> sections = [];

    protected readonly Dictionary<int, NoviceGuideSingleData> guides = [];

    static NoviceGuideSystem() => StaticState.OnReset(() =>
    {
        Event_MergeTipSwitch = null;
        Event_OnGuideUnlocked = Event_OnGuideWillFinished = Event_OnGuideHaveFinished = null;
        BaseInstance = null;
    });

    protected NoviceGuideSystem() => BaseInstance = this;

    public static NoviceGuideSystem? BaseInstance { get; private set; }

    public NoviceGuideSectionData? GetSection(int section) => sections.GetValueOrDefault(section);

    public NoviceGuideSingleData? GetGuide(int id) => guides.GetValueOrDefault(id);

    /// <summary>A section runs that leaves the player no choice.</summary>
    public bool FindIsInForcedGuide() => sections.Values.Any(s =>
        s.state == NoviceGuideState.Unlocked &&
        s.section is NoviceGuideSection.MergeEggGuide or NoviceGuideSection.BuyEggGuide or NoviceGuideSection.GameStart or NoviceGuideSection.UnlockForest or NoviceGuideSection.CollectGuide);

    public bool FindCurrentTimeHaveGuide() => sections.Values.Any(s => s.state == NoviceGuideState.Unlocked);

    public void FinishTheGuide(int step) => Event_OnGuideHaveFinished?.Invoke(step / 10_000, step);

    public void FinishTheSection(int section) { }

    public void UnlockTheGuide(int step) => Event_OnGuideUnlocked?.Invoke(step / 10_000, step);
}
