/*
 * Sends the request to leave and closes on ExitOk, so the question stays open until the server has
 * agreed.
 */
namespace Ravok.Game;

/// <summary>Asks before the player leaves the guild.</summary>
public sealed class UnionExitDialogCtrl : UnionCommonFrameUIBase
{
    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("OkBtn", UnionModel.ReqExitUnion);
        Object.OnClick("NoBtn", OnCloseBtnClick);
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.ExitOk) OnCloseBtnClick();
    }
}
