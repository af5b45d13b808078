namespace Ravok.Game;

/// <summary>Warns that a trap material is of no use without the trap shop; opened with the material's id.</summary>
public sealed class BranchProductionTipsUICtrl : MiracleDialog
{
    const int TextNoShopYet = 268000011;

    [Authored] public Transform outline = null!;
    [Authored] public Button closeBtn = null!, cancelBtn = null!, continueBtn = null!;
    [Authored] public Label contentText = null!;

    /// <summary>Set by whoever opened the window.</summary>
    public Action? ContinueBtnClickHandler;

    protected override Transform Frame => outline;

    public override void OnCreate()
    {
        closeBtn.Clicked += Close;
        cancelBtn.Clicked += Close;
        continueBtn.Clicked += () =>
        {
            Close();
            ContinueBtnClickHandler?.Invoke();
        };
    }

    public override void OnShow(object? param1)
    {
        Appear();
        ContinueBtnClickHandler = null;
        contentText.SetText(TextNoShopYet, MixedTextUtil.GetMixTextString_Supplies((Data.Variable)(int)param1!));
    }
}
