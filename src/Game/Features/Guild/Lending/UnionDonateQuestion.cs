namespace Ravok.Game;

/// <summary>Shows the borrowed creature and asks before it is given up. It stays open until the server has agreed.</summary>
public abstract class UnionDonateQuestion : UnionCommonFrameUIBase
{
    protected abstract EUnionCode Done { get; }

    protected abstract void Send();

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("CancleBtn", OnCloseBtnClick);
        Object.OnClick("OkBtn", Send);
    }

    protected override void ShowContent()
    {
        // It may have fought since the window below was drawn.
        var card = Object.Part<HeroInfoBorderCom>("HeroInfoBorder");
        card.Object.Active = UnionModel.HasUnUsedDonateHero;
        if (card.Object.Active) card.InitCom(UnionModel.DonateHeroId);
        base.ShowContent();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == Done) OnCloseBtnClick();
    }
}

/// <summary>Before a new request replaces the borrowed creature; opened with (type, text) of the request.</summary>
public sealed class UnionDonateOverrideSendCtrl : UnionDonateQuestion
{
    uint m_HeroType;
    string m_InfoContent = "";

    protected override EUnionCode Done => EUnionCode.ApplyDonateOk;

    public override void OnShow(object? param1)
    {
        (m_HeroType, m_InfoContent) = ((uint, string))param1!;
        ShowContent();
    }

    protected override void Send() => UnionModel.ReqApplyDonate(m_HeroType, m_InfoContent);
}

/// <summary>Before the borrowed creature is sent home.</summary>
public sealed class UnionDonateRemoveCtrl : UnionDonateQuestion
{
    protected override EUnionCode Done => EUnionCode.DeleteDonateOk;

    protected override void Send() => UnionModel.ReqRemoveDonateHero();
}
