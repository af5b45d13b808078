namespace Ravok.Game;

/// <summary>A flat ring on a cell or below an object: it tells what a touch does there.</summary>
public sealed class MapObjectOutline : BindableComponent
{
    public const string SELECT_OUTLINE_CIRCLE = "select_outline_circle", SELECT_OUTLINE_SQUARE = "select_outline_square", SELECT_OUTLINE_SQUARE_1 = "select_outline_square_1";

    const string Atlas = "Share";
    const float BreathTime = 1, LeastBreath = 0.3f;

    public static readonly Color CAN_MOVE_CAN_MERGE = new(232 / 255f, 1, 74 / 255f), CAN_MOVE_NO_MERGE = new(71 / 255f, 70 / 255f, 87 / 255f);
    public static readonly Color NO_MOVE_NO_MERGE = Color.Black, NO_PLACE = new(1, 40 / 255f, 40 / 255f);

    [Authored] public SpriteRenderer range1 = null!;

    /// <summary>The object that it belongs to, by which it is found again.</summary>
    public MapObject? parentMapObject;

    Sequence? breath;

    /// <summary>On a cell.</summary>
    public void Init(MapGridState state)
    {
        SetSprite(SELECT_OUTLINE_SQUARE);
        Reset(state == MapGridState.Unlocked ? Color.Green : range1.Color);
    }

    /// <summary>Below something that stands on no cell.</summary>
    public void InitNoPostion()
    {
        SetSprite(SELECT_OUTLINE_CIRCLE);
        Reset(Color.Green);
    }

    public void InitMergeTipRange()
    {
        SetSprite(SELECT_OUTLINE_SQUARE);
        Reset(CAN_MOVE_CAN_MERGE);
    }

    public void SetSpriteColor(Color color, int orderLayer = 0)
    {
        range1.Color = color;
        range1.SortingOrder = orderLayer;
    }

    public void SetSprite(string spriteName) => range1.Sprite = CanvasSpriteAtlasMgr.LoadSprite(spriteName, Atlas);

    public void PlayBreathAnimation()
    {
        KillBreathAnimation();
        range1.Color = CAN_MOVE_CAN_MERGE;
        breath = Tweens.Sequence().Append(range1.FadeTo(LeastBreath, BreathTime)).Append(range1.FadeTo(1, BreathTime));
        breath.SetLoops(-1);
    }

    public void KillBreathAnimation()
    {
        breath?.Kill();
        breath = null;
    }

    /// <summary>Whoever shows it next finds it as new.</summary>
    protected override void OnDisabled() => KillBreathAnimation();

    void Reset(Color color)
    {
        Transform.LocalScale = Vector3.One;
        SetSpriteColor(color);
    }
}
