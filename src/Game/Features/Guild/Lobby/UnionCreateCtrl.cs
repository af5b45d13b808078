/*
 * Switches between three pages, each tied to a toggle. A toggle that goes on leads to
 * SelectToogle, which activates its page, hides the others and then calls OnShow. Notifications
 * are handed to the hidden pages as well, so a page must not assume that it is visible when it
 * hears one.
 */
namespace Ravok.Game;

/// <summary>The lobby of a player without a guild: found one, see some, search one.</summary>
public sealed class UnionCreateCtrl : UnionCommonFrameUIBase
{
    readonly List<(Toggle Toggle, UnionSubBaseUI Page)> tabs = [];

    public override void OnHide()
    {
        base.OnHide();
        Object.Part<UnionSearchSubUI>("SearchPanel").RecoderInputUnionName = "";
    }

    protected override void BindUI()
    {
        base.BindUI();
        AddTab("Create", "CreatePanel");
        AddTab("SystemRecommend", "RecommendPanel");
        AddTab("Search", "SearchPanel");
    }

    protected override void ShowContent()
    {
        // The lobby opens on the first tab. A toggle that is already on has no change to report,
        // so its page is selected directly; otherwise turning it on does this through Changed.
        if (tabs[0].Toggle.IsOn) SelectToogle(tabs[0].Page);
        else tabs[0].Toggle.IsOn = true;
        base.ShowContent();
    }

    /// <summary>The pages hear through the lobby, so none of them acts while it is closed.</summary>
    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.JoinOk) UnionCommonDialogCtrl.Welcome();
        foreach ((_, UnionSubBaseUI page) in tabs) page.OnReciveNotify(code, payload);
    }

    void AddTab(string toggleName, string pageName)
    {
        var toggle = Object.Part<Toggle>("Top", toggleName);
        var page = Object.Part<UnionSubBaseUI>(pageName);
        page.BindUI();
        tabs.Add((toggle, page));
        toggle.Changed += on =>
        {
            if (on) SelectToogle(page);
        };
    }

    void SelectToogle(UnionSubBaseUI chosen)
    {
        foreach ((_, UnionSubBaseUI page) in tabs) page.Object.Active = page == chosen;
        chosen.OnShow();
    }
}
