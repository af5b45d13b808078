/*
 * Adds a second button to the one-button dialog: OnShow sets up that button from a ShowArgs and
 * leaves the rest, appearing included, to the inherited Show.
 */
namespace Ravok.Game;

/// <summary>A question with two buttons.</summary>
public sealed class UnionCommonDialogSelectOptCtrl : UnionCommonDialogCtrl
{
    Action? m_NoBtnHandler;

    /// <summary>What the dialog is opened with.</summary>
    public sealed record ShowArgs(int TitleId, string ContentStr, int OkBtnTextId, Action? OkBtnCb, int NoBtnTextId, Action? NoBtnCb);

    public override void OnShow(object? param1)
    {
        var args = (ShowArgs)param1!;
        m_NoBtnHandler = args.NoBtnCb;
        Object.Caption("NoBtn").SetText(args.NoBtnTextId);
        Show(args.TitleId, args.ContentStr, args.OkBtnTextId, args.OkBtnCb);
    }

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("NoBtn", () =>
        {
            // The handler runs before the window closes, while the inherited OK button closes
            // first.
            m_NoBtnHandler?.Invoke();
            OnCloseBtnClick();
        });
    }
}
