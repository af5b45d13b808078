namespace Ravok.Rules;

/// <summary>Id = skill id (type * 100 + level).</summary>
public sealed class SkillTableData : TableDataBase
{
    /// <summary>Enters only the battle check value, if at all.</summary>
    public int skillTargeType;

    /// <summary>Reach of the effect in cells.</summary>
    public double skillRange;

    /// <summary>Names its class: 7 is <see cref="LogicSkill_7"/>.</summary>
    public int skillEffect;

    /// <summary>Sound when the skill starts; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int delaySound;

    /// <summary>Sound when it is released; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int releaseSound;

    /// <summary>Length of the release phase, seconds; 0 one effect only.</summary>
    public double skillDuration;

    /// <summary>Seconds between effects while releasing.</summary>
    public double interval;

    /// <summary>Seconds between start and release.</summary>
    public double skillDelayTime;

    /// <summary>Length of the fading phase, seconds.</summary>
    public double disappearTime;

    /// <summary>Trigger: 1 owner dies, 2 is hit, 3 strikes, 4 its bullet lands.</summary>
    public int triggerTime;

    /// <summary>Parameters of the effect; their meaning depends on skillEffect.</summary>
    public List<double> skillValue;

    /// <summary>May trigger again after the owner released any skill.</summary>
    public bool canRepeatTrigger;

    /// <summary>Ends at once when its owner dies.</summary>
    public bool disappearControl;

    /// <summary>A running skill does not hold up the battle's end.</summary>
    public bool settlement;
}
