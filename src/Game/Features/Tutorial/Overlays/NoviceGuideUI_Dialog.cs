namespace Ravok.Game;

/// <summary>The guide says the step's words: in the lower left corner, or in another one where he would cover his target.</summary>
public sealed class NoviceGuideUI_Dialog : NoviceGuideUI
{
    public const float LeavingTime = 0.7f;
    const float BelowTheBars = 260, AboveTheArmy = 170;

    /// <summary>The pictures of guide and bubble end so far within their box, and may reach into the rim of the light.</summary>
    const float Air = 12 + GuideOverlay.Rim;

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
        Rect hand = NoviceGuideUI_Hand.Area(hole, screen, Overlay.IsOnBoard);
        Rect.AnchoredPosition = corners.MinBy(at =>
        {
            Rect words = new(screen.X + at.X + Air, screen.Y + at.Y + Air, Rect.Width - 2 * Air, Rect.Height - 2 * Air);
            return Overlap(words, lit) + Overlap(words, hand);
        });
    }

    static float Overlap(Rect words, Rect other)
    {
        float wide = MathF.Min(words.XMax, other.XMax) - MathF.Max(words.X, other.X), high = MathF.Min(words.YMax, other.YMax) - MathF.Max(words.Y, other.Y);
        return MathF.Max(0, wide) * MathF.Max(0, high);
    }

    protected override void Update()
    {
        if (seenFor < stays && IsSeen && (seenFor += Clock.Delta) >= stays) Hide();
    }
}
