using System.Runtime.CompilerServices;

namespace Ravok.Game;

/// <summary>A message with one button; opened with (title's text id, message, button's text id, what the button does or null).</summary>
public class UnionCommonDialogCtrl : UnionCommonFrameUIBase
{
    const int TextWelcomeTitle = 214000061, TextWelcome = 214000063;

    Action? m_OkBtnHandler;

    /// <summary>The player has just joined: from the lobby to the guild, with a greeting.</summary>
    public static void Welcome() => ShowOverGuild(TextWelcomeTitle, GuildTexts.Format(TextWelcome, PlayerModel.AccountData.nickName));

    public static void ShowOverGuild(int titleId, string content)
    {
        UIMgr.HideUI<UnionCreateCtrl>();
        UIMgr.ShowUI<UnionInfoPreviewCtrl>(UnionModel.UnionData);
        UIMgr.ShowUI<UnionCommonDialogCtrl>((titleId, content, GuildTexts.Ok, (Action?)null));
    }

    public override void OnShow(object? param1)
    {
        var args = (ITuple)param1!;
        Show((int)args[0]!, (string)args[1]!, (int)args[2]!, (Action?)args[3]);
    }

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("OkBtn", OnOkBtnClick);
    }

    protected void Show(int titleId, string content, int okTextId, Action? ok)
    {
        m_OkBtnHandler = ok;
        Object.Part<Label>("Title").SetText(titleId);
        Object.Part<Label>("ContentText").Text = content;
        Object.Caption("OkBtn").SetText(okTextId);
        ShowContent();
    }

    void OnOkBtnClick()
    {
        OnCloseBtnClick();
        m_OkBtnHandler?.Invoke();
    }
}
