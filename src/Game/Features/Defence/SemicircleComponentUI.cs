namespace Ravok.Game;

/// <summary>What can be done with an object of the defence base; each is a button.</summary>
[Flags]
public enum SemicircleComponentType
{
    None = 0,
    Detail = 1,
    RequestAssistance = 2,
    RecruitDetail = 4,
    LineUp = 8,
    EnterGuild = 16,
    Upgrade = 32,
    RepairRuins = 64,
    RedeployOne = 128,
    RedeployAll = 256,
}

/// <summary>A half circle of buttons around an object.</summary>
public sealed partial class SemicircleComponentUI : BindableComponent
{
    public void Init(MapObject mapObject, SemicircleComponentType type) { }

    public void Hide() { }
}
