namespace Ravok.Game;

/// <summary>The guide says the step's words: in the lower left corner, or in another one where he would cover his target.</summary>
public sealed class NoviceGuideUI_Dialog : NoviceGuideUI
{
    public const float LeavingTime = 0.7f;
    const float BelowTheBars = 260;

    [Authored] public GuideSpeaker speaker = null!;

    public Label describe => speaker.describe;

    public override void Show(int guide)
    {
        base.Show(guide);
        speaker.Rest();
        Rect.AnchoredPosition = default;
        Object.Active = Step.describe != 0;
        if (!Object.Active) return;
        describe.SetText(Step.describe);
        speaker.npc.Sprite = SpriteAtlasUtil.LoadSprite(Step.npcId, AtlasDef.NoviceGuide);
    }

    public override void Enter() => speaker.Enter();

    public override void Hide() => speaker.Leave(base.Hide);

    public override void Close()
    {
        base.Close();
        speaker.Rest();
    }

    public override void Place(Rect hole, Rect lit, Rect screen)
    {
        Vector2[] corners = [default, new(screen.Width - Rect.Width, 0), new(0, screen.Height - BelowTheBars)];
        Rect.AnchoredPosition = corners.MinBy(at => GuideOverlay.Overlap(new(screen.X + at.X, screen.Y + at.Y, Rect.Width, Rect.Height), lit));
    }
}
