namespace Ravok.Game;

/// <summary>A flat ring on a cell or below an object: it tells what a touch does there, or how far a defence reaches.</summary>
public sealed class MapObjectOutline : BindableComponent
{
    public const string SELECT_OUTLINE_CIRCLE = "select_outline_circle",
        SELECT_OUTLINE_SQUARE = "select_outline_square", SELECT_OUTLINE_SQUARE_1 = "select_outline_square_1";
    public const string SELECT_ATTACK_RANGE = "select_attack_range", SELECT_ATTACK_RANGE2 = "select_attack_range2";

    const string Atlas = "Share";
    const float BreathTime = 1, LeastBreath = 0.3f;

    public static readonly Color CAN_MOVE_CAN_MERGE = new(232 / 255f, 1, 74 / 255f), CAN_MOVE_NO_MERGE = new(71 / 255f, 70 / 255f, 87 / 255f);
    public static readonly Color NO_MOVE_NO_MERGE = new(91 / 255f, 58 / 255f, 33 / 255f), NO_PLACE = new(1, 40 / 255f, 40 / 255f);
    public static readonly Color FLY = new(122 / 255f, 1, 50 / 255f), TIP = new(29 / 255f, 58 / 255f, 232 / 255f);
    public static readonly Color BATTLE_YELLOW = CAN_MOVE_CAN_MERGE, BATTLE_RED = NO_PLACE, BATTLE_PATROL = CAN_MOVE_NO_MERGE;

    /// <summary>A range of one unit: the board is seen from the side, so it is half as high as wide.</summary>
    static readonly Vector2 unitRange = new(1, 0.5f);

    /// <summary>The outline itself, and the inner ring of what has two ranges.</summary>
    [Authored] public SpriteRenderer range1 = null!, range2 = null!;

    /// <summary>The object that it belongs to, by which it is found again.</summary>
    public MapObject? parentMapObject;

    Tween? sequence;
    int hideTimer, cells = 1;

    /// <summary>On a cell.</summary>
    public void Init(MapGridState state)
    {
        SetSprite(SELECT_OUTLINE_SQUARE);
        Reset(state == MapGridState.Unlocked ? Color.Green : range1.Color);
    }

    /// <summary>One frame around all the cells of a square footprint.</summary>
    public void Widen(int cells)
    {
        this.cells = cells;
        range1.Transform.LocalScale = new(cells, cells, 1);
    }

    /// <param name="strong">Marked, not just outlined. Wide frames have strong lines anyway.</param>
    public void Mark(bool strong) => SetSprite(strong && cells == 1 ? SELECT_OUTLINE_SQUARE : SELECT_OUTLINE_SQUARE_1);

    /// <summary>Below something that stands on no cell.</summary>
    public void InitNoPostion(MapGridState state)
    {
        SetSprite(SELECT_OUTLINE_CIRCLE);
        Reset(state switch { MapGridState.Unlocked => Color.Red, MapGridState.Locked => Color.Green, _ => range1.Color });
    }

    public void InitMergeTipRange()
    {
        SetSprite(SELECT_OUTLINE_SQUARE);
        Reset(CAN_MOVE_CAN_MERGE);
    }

    public void InitMonsterSelected()
    {
        SetSprite(SELECT_OUTLINE_CIRCLE);
        Reset(Color.Green);
    }

    // Ranges: each reaches as far as it says from the edge of whoever stands in the middle.

    public void InitMonsterBattleRange(float selfRange, float warningRange, float attackRange) =>
        ShowRanges(selfRange + warningRange, BATTLE_YELLOW, SELECT_ATTACK_RANGE, selfRange + attackRange);

    public void InitPatrolRange(float selfRange, float patrolRange) => ShowRanges(selfRange + patrolRange, BATTLE_PATROL, SELECT_ATTACK_RANGE);

    public void InitTowerRange(float selfRange, float attackRange, string spriteName) =>
        ShowRanges(selfRange + attackRange, BATTLE_RED, spriteName.Length > 0 ? spriteName : SELECT_ATTACK_RANGE);

    public void InitTrapRange(float selfRange, float triggerRange, float damageRange) =>
        ShowRanges(selfRange + triggerRange, BATTLE_YELLOW, SELECT_ATTACK_RANGE, selfRange + damageRange);

    public void SetSpriteColor(Color color, int orderLayer = 0)
    {
        range1.Color = color;
        range1.SortingOrder = orderLayer;
    }

    public void SetSprite(string spriteName)
    {
        range1.Sprite = CanvasSpriteAtlasMgr.LoadSprite(spriteName, Atlas);
        range1.DrawMode = SpriteDrawMode.Simple;
    }

    public void PlayBreathAnimation()
    {
        KillBreathAnimation();
        range1.Color = CAN_MOVE_CAN_MERGE;
        sequence = Tweens.Sequence().Append(range1.FadeTo(LeastBreath, BreathTime)).Append(range1.FadeTo(1, BreathTime)).SetLoops(-1);
    }

    /// <summary>Fades twice within the time.</summary>
    public void PlayFadeAnimation(float seconds)
    {
        KillBreathAnimation();
        sequence = range1.FadeTo(0, seconds / 2).SetLoops(2);
    }

    public void KillBreathAnimation()
    {
        sequence?.Kill();
        sequence = null;
    }

    /// <summary>Hides it after so many seconds, unless it has been given back by then.</summary>
    public void DelayHide(float delayTime)
    {
        TimerMgr.Close(hideTimer);
        hideTimer = TimerMgr.StartTimerWithTimeInterval(delayTime, TimerCallBack);
    }

    /// <summary>Whoever shows it next finds it as new.</summary>
    protected override void OnDisabled()
    {
        KillBreathAnimation();
        range1.Color = range1.Color with { A = 1 };
        TimerMgr.Close(hideTimer);
        hideTimer = 0;
    }

    void TimerCallBack(object? paraml) => Object.Active = false;

    void Reset(Color color)
    {
        Transform.LocalScale = range1.Transform.LocalScale = range2.Transform.LocalScale = Vector3.One;
        range2.Object.Active = false;
        cells = 1;
        SetSpriteColor(color);
    }

    void ShowRanges(float radius, Color color, string spriteName, float? inner = null)
    {
        ShowRange(range1, radius, color, spriteName);
        range2.Object.Active = inner is not null;
        if (inner is { } second) ShowRange(range2, second, BATTLE_RED, spriteName);
    }

    static void ShowRange(SpriteRenderer ring, float radius, Color color, string spriteName)
    {
        ring.Sprite = CanvasSpriteAtlasMgr.LoadSprite(spriteName, Atlas);
        ring.Color = color;
        (ring.DrawMode, ring.Size) = (SpriteDrawMode.Sliced, unitRange);
        ring.Transform.LocalScale = new(2 * radius, 2 * radius, 1);
    }
}
