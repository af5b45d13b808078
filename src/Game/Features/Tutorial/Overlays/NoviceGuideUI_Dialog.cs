namespace Ravok.Game;

/// <summary>The guide says the step's words: in the lower left corner, or in another one where he would cover his target.</summary>
public sealed class NoviceGuideUI_Dialog : NoviceGuideUI
{
    public const float LeavingTime = 0.7f;
    const float BelowTheBars = 260, AboveTheArmy = 170;

    [Authored] public GuideSpeaker speaker = null!;

    /// <summary>Shows that a tap goes on.</summary>
    [Authored] public SceneObject goOnMark = null!;

    /// <summary>Seconds after which he leaves a player alone who need not follow; with 0 he stays.</summary>
    [Authored] public float stays;

    float seenFor;

    public Label describe => speaker.describe;

    public override void Show(int guide)
    {
        base.Show(guide);
        speaker.Rest();
        Rect.AnchoredPosition = default;
        Object.Active = Step.describe != 0;
        if (!Object.Active) return;
        describe.SetText(Step.describe);
        goOnMark.Active = Step.completeType == NoviceGuideSystem.CompleteType_2;
        speaker.npc.Sprite = SpriteAtlasUtil.LoadSprite(Step.npcId, AtlasDef.NoviceGuide);
    }

    public override void Enter()
    {
        seenFor = 0;
        speaker.Enter();
    }

    public override void Hide() => speaker.Leave(base.Hide);

    public override void Close()
    {
        base.Close();
        speaker.Rest();
    }

    public override void Place(Rect hole, Rect lit, Rect screen)
    {
        float floor = GameMgr.CurrentState == GameState.FightingScene ? AboveTheArmy : 0;
        Vector2[] corners = [new(0, floor), new(screen.Width - Rect.Width, floor), new(0, screen.Height - BelowTheBars)];
        Rect.AnchoredPosition = corners.MinBy(at => GuideOverlay.Overlap(new(screen.X + at.X, screen.Y + at.Y, Rect.Width, Rect.Height), lit));
    }

    protected override void Update()
    {
        if (seenFor < stays && IsSeen && (seenFor += Clock.Delta) >= stays) Hide();
    }
}
