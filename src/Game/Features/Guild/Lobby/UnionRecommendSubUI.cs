/*
 * Walks through a fetched list three guilds at a time and asks the server again when fewer than
 * three are left or a fetch is forced. The list and the position in it outlive closing the page,
 * so OnShow fetches just while there is no list.
 */
namespace Ravok.Game;

/// <summary>The guilds that the server suggests for a language, three at a time.</summary>
public sealed class UnionRecommendSubUI : UnionListSubUI
{
    const int SHOW_COUNT = 3, RefreshSeconds = 10;

    LanguageTableData m_Language = null!;
    List<UnionData>? m_RecommendData;
    int m_StartShowIndex;

    protected override string ButtonName => "RefreshBtn";

    public override void BindUI()
    {
        base.BindUI();
        Object.OnClick("LaunguageOption", () => UIMgr.ShowUI<UnionLanguageCtrl>((m_Language, (Action<LanguageTableData>)ChangeLanguage)));
        Object.OnClick(ButtonName, () =>
        {
            StartCd(RefreshSeconds);
            RefreshRecommendList(false);
        });
    }

    public override void OnShow()
    {
        base.OnShow();
        ShowLanguage(PreferredLanguage);
        if (m_RecommendData is null) RefreshRecommendList(true);
    }

    void ShowLanguage(LanguageTableData language) => Object.Caption("LaunguageOption").SetText((m_Language = language).nameID);

    void ChangeLanguage(LanguageTableData language)
    {
        if (language.id == m_Language.id) return;
        ShowLanguage(language);
        PlayerProfile.SaveGuildCommendCountry(language.id);
        // A new language is fetched even during the rest, but a rest that is running is not
        // prolonged.
        if (!IsResting) StartCd(RefreshSeconds);
        RefreshRecommendList(true);
    }

    void RefreshRecommendList(bool force)
    {
        // m_StartShowIndex is where the next three begin. With 7 guilds, those from 0 and from 3
        // are shown; at 6, 7 >= 9 fails and a new list is requested. A list still null fails the
        // comparison too.
        if (!force && m_RecommendData?.Count >= m_StartShowIndex + SHOW_COUNT) ShowItem(m_RecommendData);
        else UnionModel.ReqUnionRecommendData(m_Language.id, guilds =>
        {
            m_StartShowIndex = 0;
            ShowItem(m_RecommendData = guilds);
        });
    }

    void ShowItem(List<UnionData> guilds)
    {
        Show([.. guilds.Skip(m_StartShowIndex).Take(SHOW_COUNT)]);
        m_StartShowIndex += SHOW_COUNT;
    }
}
