namespace Ravok.Rules;

/// <summary>The event that opens a main task.</summary>
public enum MainTaskTriggerType
{
    GuideEnd = 1,
    TaskComplete = 2,
    MapUnlock = 3,
    LevelUnlock = 4,
    HandbookUnlock = 5,
}
