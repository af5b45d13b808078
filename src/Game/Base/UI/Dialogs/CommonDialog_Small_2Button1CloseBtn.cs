namespace Ravok.Game;

/// <summary>A question that can also be left open.</summary>
public sealed class CommonDialog_Small_2Button1CloseBtn : CommonDialog_Small_2Button
{
    [Authored] public Button closeButton = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        closeButton.Clicked += () => UIMgr.HideUI(this);
    }
}
