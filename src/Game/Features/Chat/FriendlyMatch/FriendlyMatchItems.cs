namespace Ravok.Game;

/// <summary>The chat's card for a friendly match.</summary>
public sealed class FriendlyMatchImage : BindableComponent
{
    [Authored] public Button checkButton = null!, attackButton = null!;

    SingleChatMessage? data;

    public void Init(SingleChatMessage data) => this.data = data;

    protected override void OnCreated()
    {
        checkButton.Clicked += () => Answer(() => BattleModel.CheckCanCambat(_ => { }));
        attackButton.Clicked += () => Answer(null);
    }

    void Answer(Action? atHome)
    {
        if (data is not { IsSelf: false }) return;
        if (ChatUICtrl.IsAtHome) atHome?.Invoke();
        else Toast.Say(ChatUICtrl.TextOnlyAtHome);
    }
}

/// <summary>The row for the result of a friendly match. There never is one, so it takes no room.</summary>
public sealed class FriendlyMatchResultItem : BindableComponent
{
    public Vector2 InitData(SingleChatMessage data, bool showAvatar) => Vector2.Zero;
}

/// <summary>One of the two armies to choose from.</summary>
public sealed class FormationSwitchItem : BindableComponent
{
    [Authored] public Toggle toggle = null!;
}
