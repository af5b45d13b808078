namespace Ravok.Game;

/// <summary>Sits on a button while a step waits for its click. The button's own action comes first.</summary>
public sealed class NoviceGuideComponent_Button : Component
{
    int sectionId, guideId;
    Button targetButton = null!;

    public void AddEvent(int sectionId, int guideId)
    {
        (this.sectionId, this.guideId, targetButton) = (sectionId, guideId, Get<Button>()!);
        targetButton.Clicked += OnClick;
    }

    public void RemoveEvent() => targetButton.Clicked -= OnClick;

    void OnClick()
    {
        if (NoviceGuideSystem.BaseInstance.IsAsked(guideId)) NoviceGuideSystem.BaseInstance.Forward(sectionId);
    }
}
