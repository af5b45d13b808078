namespace Ravok.Rules;

/// <summary>Id = tutorial step id.</summary>
public sealed class TutorialTableData : TableDataBase
{
    /// <summary>Lesson the step belongs to.</summary>
    [EnumValue(typeof(NoviceGuideSection))]
    public int section;

    /// <summary>Step to resume at after a restart; -1 lesson counts as done.</summary>
    public int correctId;

    /// <summary>Next step; -1 ends the lesson, 0 opens none.</summary>
    public int nextStepId;

    /// <summary>Lesson started after this step; 0 none.</summary>
    [EnumValue(typeof(NoviceGuideSection), Optional = true)]
    public int nextSectionId;

    /// <summary>Completion: 1 by script, 2 mask tap, 3 named button, 4 game action.</summary>
    public int nextStepUnlockType;

    /// <summary>Type 3: button path, root object name / child path.</summary>
    [AssetName("scenePath")]
    public string? nextStepUnlockCondition;

    /// <summary>Seconds the completion waits behind an input mask; 0 none.</summary>
    public float delayComplete;

    /// <summary>Unused; previous step.</summary>
    [RowId(typeof(TutorialTableData), Optional = true)]
    public int lastStepId;

    /// <summary>Overlay template path; empty none.</summary>
    [AssetName("template")]
    public string? uiName;

    /// <summary>Object path the overlay is placed under; empty guide layer.</summary>
    [AssetName("scenePath")]
    public string? uiAttachTo;

    /// <summary>Text of the dialog or arrow.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Kept, shown nowhere.</summary>
    [TextId(Optional = true)]
    public int tip;

    /// <summary>Kept as button label, shown nowhere.</summary>
    [TextId(Optional = true)]
    public int button;

    /// <summary>Speaking character.</summary>
    [AssetName("sprite", Atlas = "NoviceGuide")]
    public string? avatar;

    /// <summary>Free text for scripts; steps 400010-400070: object id.</summary>
    public string? extraData;

    /// <summary>Analytics event when the step starts; 0 none.</summary>
    [RowId(typeof(GameAnlysisTableData), Optional = true)]
    public int Start_GameAnlysisId;

    /// <summary>Analytics event when the step ends; 0 none.</summary>
    [RowId(typeof(GameAnlysisTableData), Optional = true)]
    public int Finish_GameAnlysisId;

    /// <summary>Analytics event on a tap outside the allowed area.</summary>
    [RowId(typeof(GameAnlysisTableData), Optional = true)]
    public int ErrorOperate_GameAnlysisId1;

    /// <summary>Second such event, sent with the touch position.</summary>
    [RowId(typeof(GameAnlysisTableData), Optional = true)]
    public int ErrorOperate_GameAnlysisId2;
}
