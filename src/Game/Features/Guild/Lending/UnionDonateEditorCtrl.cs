/*
 * Collects a kind of creature and a text, then sends both as a request. The choice changes through
 * OnSelectHeroCb: opening the window clears it, the select window calls back with a row, and the
 * remove button passes null. A request goes straight to UnionModel, or through
 * UnionDonateOverrideSendCtrl while a borrowed creature is still unused. Either way ApplyDonateOk
 * closes this window.
 */
namespace Ravok.Game;

/// <summary>Writes the player's request for a creature.</summary>
public sealed class UnionDonateEditorCtrl : UnionCommonFrameUIBase
{
    InputField m_InfoInputText = null!;
    HeroInfoBorderCom m_HeroInfoCom = null!;

    /// <summary>Null for any kind.</summary>
    MapObjectTableData? m_SelectHeroTableData;

    protected override void BindUI()
    {
        base.BindUI();
        m_InfoInputText = Object.Part<InputField>("DesInput");
        m_InfoInputText.CharacterLimit = GuildRules.LongestRequest;
        m_HeroInfoCom = Object.Part<HeroInfoBorderCom>("HeroInfoBorder");
        Object.OnClick("InfoBtn", () => UIMgr.ShowUI<UnionDonateIntroductionCtrl>());
        Object.OnClick("AddBtn", () => UIMgr.ShowUI<UnionReqDonateHeroSelectCtrl>(((Action<MapObjectTableData>)OnSelectHeroCb, m_SelectHeroTableData)));
        Object.OnClick("RemoveBtn", () => OnSelectHeroCb(null));
        Object.OnClick("SendBtn", OnSendBtnClick);
    }

    protected override void ShowContent()
    {
        OnSelectHeroCb(null);
        base.ShowContent();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.ApplyDonateOk) OnCloseBtnClick();
    }

    void OnSelectHeroCb(MapObjectTableData? row)
    {
        m_SelectHeroTableData = row;
        m_HeroInfoCom.Object.Active = row is not null;
        Object.Part("AnyKind").Active = row is null;
        if (row is not null) m_HeroInfoCom.InitCom(row.id);
    }

    void OnSendBtnClick()
    {
        // The last two digits of the id are dropped: row 10102 gives type 101. No row gives 0,
        // which UnionDonateHeroCtrl reads as any kind.
        uint heroType = (uint)(m_SelectHeroTableData?.id ?? 0) / 100;
        m_InfoInputText.Text = m_InfoInputText.Text.Trim();
        // Trimming comes first, so a text of mere spaces also falls back to the placeholder. The
        // toast appears when that is empty too.
        string text = m_InfoInputText.Text != "" ? m_InfoInputText.Text : m_InfoInputText.Placeholder?.Text ?? "";
        if (text == "") Toast.Say(GuildTexts.NothingWritten);
        else if (!GuildTexts.AreDecent(text)) return;
        else if (UnionModel.HasUnUsedDonateHero) UIMgr.ShowUI<UnionDonateOverrideSendCtrl>((heroType, text));
        else UnionModel.ReqApplyDonate(heroType, text);
    }
}

/// <summary>Explains borrowing and lending.</summary>
public sealed class UnionDonateIntroductionCtrl : UnionCommonFrameUIBase;
