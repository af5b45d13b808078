namespace Ravok.Game;

/// <summary>What a widget can explain; the values are text ids.</summary>
public enum ShowType
{
    Crown = 101000006,
    ElfPower = 203000011,
    LifeValue = 203000012,
    UpperOfStrength = 203000013,
    MonsterDamagePersecond = 203000014,
    ExplosionDamage = 203000027,
    NumberOfsplits = 203000028,
    BloodVolume = 213000012,
    DamagePersecond = 213000013,
    ResourceoutputSpeed = 213000014,
    CurrentCapacity = 213000015,
    GoldCeiling = 213000129,
    Protect = 213000179,
    Charm = 213000180,
    Mockery = 213000181,
    EggCount = 228000007,
    EggTime = 228000008,
}

/// <summary>A tap on the widget explains it in a bubble.</summary>
public sealed class ClickShowDialogueWindow : Component
{
    const float Width = 200;

    [Authored] public ShowType type = ShowType.BloodVolume;

    /// <summary>Where the bubble stands, from the widget's place, in the world.</summary>
    [Authored] public Vector3 offsetPosition;

    protected override void OnStarted() => EventTriggerListener.Get(Object).onClick += _ =>
        PoolMgr_MessageDialogueWindow.GetDialogueWindow(Transform.Position + offsetPosition, 1, L10Mgr.GetText((int)type), Width, true);
}
