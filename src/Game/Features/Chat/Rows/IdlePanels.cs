namespace Ravok.Game;

/// <summary>The card of a call for help. No message leads to it, and its button asks nobody.</summary>
public sealed class ChatRequestAssistancePanel : BindableComponent
{
    [Authored] public Button assistanceButton = null!;

    public SingleChatMessage? data;

    public void Init(SingleChatMessage data)
    {
        this.data = data;
        assistanceButton.Interactable = true;
    }
}

/// <summary>The bubble of a message from the system, which sends none.</summary>
[Authored]
public sealed class ChatSystemMsgView : BindableComponent
{
    public Label msgText = null!;
    public Image dialogImage = null!;
}
