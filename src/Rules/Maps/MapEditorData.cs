namespace Ravok.Rules;

/// <summary>A decoration of the board.</summary>
public sealed class DecorateClassData
{
    public float local_x;
    public float local_y;
    public string layer = "Default";
    public int order;
    public int decorateIndex;
}

/// <summary>A monster on a sentry tower.</summary>
public sealed class SentryTowerClassData
{
    public int x;
    public int y;
    public int monsterId;
}

/// <summary>An entrance of the board.</summary>
public sealed class EntranceClassData
{
    public float x;
    public float y;
    public int entranceId;
}

/// <summary>A point that defenders hold.</summary>
public sealed class DefensiveClassData
{
    public float x;
    public float y;
    public int onlyId;
}
