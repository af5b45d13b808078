namespace Ravok.Game;

/// <summary>Asks before diamonds are spent.</summary>
public sealed class UseGemTipUICtrl : UIBase
{
    const int TextQuestion = 201000062;

    [Authored] public Transform bgImage = null!;
    [Authored] public Label itemDesText = null!, buyButtonText = null!;
    [Authored] public Toggle toggle = null!;
    [Authored] public Button closeButton = null!, buyButton = null!;

    /// <summary>Whether the player has the diamonds, and what the caller passed. Raised once at most for each showing.</summary>
    public Action<bool, object?>? Event_InteractionComplete;

    Article cost = new();
    object? referenceParam;

    public override void OnCreate()
    {
        toggle.IsOn = false;
        toggle.Changed += on => ComUtil.USEGEM_TIP = on;
        closeButton.Clicked += () => this.Close(bgImage);
        buyButton.Clicked += () =>
        {
            this.Close(bgImage);
            Event_InteractionComplete?.Invoke(Till.Has(Till.Diamonds(cost.count)), referenceParam);
        };
    }

    /// <param name="param">The cost, and a value for the answer.</param>
    public override void OnShow(object?[] param)
    {
        Event_InteractionComplete = null;
        (cost, referenceParam) = ((Article)param[0]!, param[1]);
        itemDesText.SetText(TextQuestion, cost.count);
        TextColorMgr.RefreshText(buyButtonText, Data.Variable.Diamond, cost.count);
        bgImage.Appear();
        PointerRouter.HasRisen(Object);
    }
}
